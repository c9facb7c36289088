namespace Game.Player;

/// <summary>The ids of all items that the player can have.</summary>
public static class AppItemKey
{
    public const string appitem_coin = "appitem_coin";
    public const string appitem_gingerale_candy = "appitem_gingerale_candy";
    public const string appitem_gingerale_drink = "appitem_gingerale_drink";
    public const string appitem_storykey = "appitem_storykey";
    public const string appitem_piece = "appitem_piece";
    public const string appitem_bell_gold = "appitem_bell_gold";
    public const string appitem_bell_silver = "appitem_bell_silver";
    public const string appitem_fever_ex = "appitem_fever_ex";
    public const string appitem_fever_normal = "appitem_fever_normal";
    public const string appitem_adskip = "appitem_adskip";
    public const string appitem_gachaticket = "appitem_gachaticket";
}
