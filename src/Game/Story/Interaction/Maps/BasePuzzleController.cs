namespace Game.Story;

/// <summary>A puzzle with a class of its own, which a map names by "p_classname".</summary>
public abstract class BasePuzzleController : Component
{
    public Action? OnCorrect;
    public Action? OnIncorrect;
}
