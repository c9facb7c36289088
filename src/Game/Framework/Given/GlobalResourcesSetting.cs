// Nothing in the game calls these: they belong to what was agreed for its classes, and work.

namespace Game.Framework;

public static partial class GlobalResourcesSetting
{
    public const string ItemCombine_Spine = "GameAnimation/combine/Popup_combine_Anim";
}
