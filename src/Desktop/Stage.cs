namespace Desktop;

/// <summary>What a play gets from the window.</summary>
internal sealed class Stage(GameWindow window, World world) : IStage
{
    public void Shot(string file) => window.Shot(world, file);

    public string Figures() => window.Figures.Take();
}
