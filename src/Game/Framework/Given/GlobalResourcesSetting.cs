// Nothing in the game calls these: its classes offer them to whoever builds on them, and they work.

namespace Game.Framework;

public static partial class GlobalResourcesSetting
{
    public const string ItemCombine_Spine = "GameAnimation/combine/Popup_combine_Anim";
}
