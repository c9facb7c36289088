// Nothing in the game calls these: its classes offer them to whoever builds on them, and they work.

namespace Game.Framework.Util;

public static class ExtendedLibrary_Skeleton
{
    /// <summary>Whether a puppet plays this clip on any of its tracks.</summary>
    public static bool TargetAnimationIsPlaying(this Puppet puppet, string name) => puppet.IsPlaying(name);
}
