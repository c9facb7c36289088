using Game.Framework;

namespace Game.Story;

/// <summary>Adds the component of a stage that has one of its own. Its class is named after the stage, such as <see cref="Stage_4_43"/>.</summary>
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
