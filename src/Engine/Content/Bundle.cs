namespace Engine;

/// <summary>One file of built content. What it holds is asked for by name; the built-in resources are simply the bundle that is always open.</summary>
public sealed class Bundle : IDisposable
{
    public static Bundle Open(string path) => throw new NotImplementedException(path);

    public bool Exists(string name) => throw new NotImplementedException(name);

    public string? Text(string name) => throw new NotImplementedException(name);

    public byte[]? Bytes(string name) => throw new NotImplementedException(name);

    public Sprite? Sprite(string name) => throw new NotImplementedException(name);

    public Template? Template(string name) => throw new NotImplementedException(name);

    public void Dispose()
    {
    }
}
