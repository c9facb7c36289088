namespace Game.Story;

/// <summary>A puzzle with its own class. A map names it by the property "p_classname".</summary>
public abstract class BasePuzzleController : Component
{
    public Action? OnCorrect;
    public Action? OnIncorrect;
}
