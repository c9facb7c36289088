using Game.Framework;

namespace Game.Story;

/// <summary>What the hand feels.</summary>
public sealed class GameVibrationController : ExtendedBehaviour<SM_StoryGame>
{
    private static readonly Dictionary<string, Haptic> Patterns = new(StringComparer.Ordinal)
    {
        ["selection"] = Haptic.Selection,
        ["success"] = Haptic.Success,
        ["warning"] = Haptic.Warning,
        ["failure"] = Haptic.Failure,
        ["lightimpact"] = Haptic.LightImpact,
        ["mediumimpact"] = Haptic.MediumImpact,
        ["heavyimpact"] = Haptic.HeavyImpact,
        ["rigid"] = Haptic.RigidImpact,
        ["soft"] = Haptic.SoftImpact,
    };

    private static readonly string[] Clips = ["dice", "drum", "gameover", "heartbeats", "laser", "poweroff", "reload", "teleport", "carillon"];

    public void PlayVibra(string tag)
    {
        if (Patterns.TryGetValue(tag, out Haptic pattern))
            Device.Current.Vibrate(pattern);
        else if (Clips.Contains(tag))
            Device.Current.Vibrate(tag);
    }
}
