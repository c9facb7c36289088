namespace Engine;

/// <summary>The kinds of sounds. The player can set the volume of each.</summary>
public enum SoundKind
{
    Effect,
    Music,
    Voice,
}
