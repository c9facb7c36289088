namespace Game.Framework;

/// <summary>
/// The one instance of a component that lives from its first creation to the end of the run. The first stays across all scenes, later ones
/// destroy themselves.
/// </summary>
public sealed class Only<T> where T : Component
{
    private readonly PerWorld<T?> _instance = new();

    public T? Instance => _instance.Value.Exists() ? _instance.Value : null;

    /// <summary>Called when the component is created; false tells that there is one already and this one goes.</summary>
    public bool Claim(T component)
    {
        if (_instance.Value.Exists())
        {
            component.Node.Destroy();
            return false;
        }
        _instance.Value = component;
        component.Node.KeepAcrossScenes();
        return true;
    }
}
