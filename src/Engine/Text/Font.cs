namespace Engine;

/// <summary>The two hands in which the game is written.</summary>
public enum Font
{
    /// <summary>For all that is read.</summary>
    Sans,

    /// <summary>For names and titles; always bold.</summary>
    Serif,
}
