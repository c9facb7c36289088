namespace Engine;

/// <summary>
/// The scene that is open. A change happens between two frames: the old nodes are destroyed, <see cref="Unloaded"/> is raised, the new ones
/// are created, and <see cref="Loaded"/> is raised. They start in the frame that follows.
/// </summary>
public static class Scenes
{
    private static readonly PerWorld<State> Here = new(() => new State());

    public static event Action<string> Loaded { add => Here.Value.Loaded += value; remove => Here.Value.Loaded -= value; }

    public static event Action<string> Unloaded { add => Here.Value.Unloaded += value; remove => Here.Value.Unloaded -= value; }

    /// <summary>The name of the open scene; empty before the first.</summary>
    public static string Active => Here.Value.Active;

    public static void Open(string name) => Here.Value.Next = name;

    /// <summary>Whether there is a scene of this name.</summary>
    public static bool Exists(string name) => Assets.Exists(name + Template.SceneExtension);

    internal static State Current => Here.Value;

    internal sealed class State
    {
        public Action<string>? Loaded;
        public Action<string>? Unloaded;

        public string Active { get; set; } = "";

        public string? Next { get; set; }
    }
}
