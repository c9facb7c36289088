namespace Engine;

/// <summary>The two typefaces of the game.</summary>
public enum Font
{
    /// <summary>For all that is read.</summary>
    Sans,

    /// <summary>For names and titles; always bold.</summary>
    Serif,
}
