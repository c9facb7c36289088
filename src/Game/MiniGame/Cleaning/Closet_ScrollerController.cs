using Game.App;

namespace Game.MiniGame;

/// <summary>The wardrobe: what 小滿 wears, and the rooms that are folded in it.</summary>
public sealed class Closet_ScrollerController : ExtendedBehaviour<SM_MiniGame>
{
    /// <summary>Comes when the player has chosen what she wears.</summary>
    public Action? SubmitSkinAction { get; set; }

    public Action? SubmitBackgroundAction { get; set; }
}
