namespace Game.Framework;

/// <summary>A component with a single instance for the whole run. The first one created stays across all scenes; later ones destroy themselves.</summary>
public sealed class Singleton<T> where T : Component
{
    private readonly PerWorld<T?> _instance = new();

    public T? Instance => _instance.Value.Exists() ? _instance.Value : null;

    /// <summary>Must be called when the component is created. Returns false if there already is an instance; this one is then destroyed.</summary>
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
