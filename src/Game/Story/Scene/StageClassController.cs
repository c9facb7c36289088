using Game.Framework;

namespace Game.Story;

/// <summary>Adds the component that belongs to one stage only, and has its name.</summary>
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
