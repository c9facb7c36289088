namespace Game.Story;

/// <summary>Holds what one stage has of its own.</summary>
public sealed class StageClassController : Component
{
    public void ClearCustomizeClass()
    {
    }

    public void AddClass(string name)
    {
    }
}
