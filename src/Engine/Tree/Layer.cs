namespace Engine;

/// <summary>The object layers, by the numbers that content and code use. They say in which picture a sprite is drawn.</summary>
public enum Layer
{
    Default = 0,
    Main = 3,
    UI = 5,
    UIFront = 6,
    Effect = 7,
}
