using System.Collections;

namespace Game.Framework;

/// <summary>Runs what belongs to no scene: a change of scene does not stop it.</summary>
public static class Background
{
    private static readonly PerWorld<Runner> Here = new(MakeRunner);

    public static Routine Run(IEnumerator steps) => Here.Value.Run(steps);

    private static Runner MakeRunner()
    {
        var node = new Node(nameof(Background));
        node.KeepAcrossScenes();
        return node.Add<Runner>();
    }

    private sealed class Runner : Component;
}
