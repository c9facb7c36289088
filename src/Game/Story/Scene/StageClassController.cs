using Game.Framework;

namespace Game.Story;

/// <summary>Holds what one stage has of its own: a component that bears the stage's name.</summary>
public sealed class StageClassController : Component
{
    private readonly List<Component> _own = [];

    public void ClearCustomizeClass()
    {
        _own.ForEach(component => component.Destroy());
        _own.Clear();
    }

    /// <summary>Most stages have none.</summary>
    public void AddClass(string name)
    {
        if (Node.AddByName(name) is { } component)
            _own.Add(component);
    }
}
