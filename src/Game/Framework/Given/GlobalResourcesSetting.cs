// These members work, but the game itself does not call them.

namespace Game.Framework;

public static partial class GlobalResourcesSetting
{
    public const string ItemCombine_Spine = "GameAnimation/combine/Popup_combine_Anim";
}
