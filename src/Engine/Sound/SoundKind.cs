namespace Engine;

/// <summary>What a sound is to the player, who sets how loud each kind is.</summary>
public enum SoundKind
{
    Effect,
    Music,
    Voice,
}
