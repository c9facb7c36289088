using Game.App;
using Game.Framework;

namespace Game.Gacha;

/// <summary>The boxes of cards: the player draws pieces, and pictures become whole.</summary>
public sealed partial class SM_Gacha : SceneBaseManager
{
    private List<Gacha_CardData> _cards = [];

    public Node Panel_UI => SceneObject.Panel_UI!;

    /// <summary>All cards of all boxes.</summary>
    public IReadOnlyList<Gacha_CardData> Cards => _cards;

    public override void ActionAfterCSVLoadisComplete()
    {
        Set_UIText_Via_Tag("gacha", "Gacha_UI");
        _cards = TextLoader.Load<Gacha_CardData>("gacha", "Gacha_CardData");
        ShowHeader(HeaderManager.HeaderTitle.gacha);
    }
}
