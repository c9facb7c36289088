// These members work, but the game itself does not call them.

namespace Game.Framework.Util;

public static class ExtendedLibrary_Skeleton
{
    /// <summary>True if a puppet plays this clip on any of its tracks.</summary>
    public static bool TargetAnimationIsPlaying(this Puppet puppet, string name) => puppet.IsPlaying(name);
}
