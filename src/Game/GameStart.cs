namespace Game;

/// <summary>Makes the world in which the game runs and opens its first scene.</summary>
public static class GameStart
{
    private const string FirstScene = "InitApp";

    /// <summary>Below the folder in which this machine keeps what belongs to its user.</summary>
    private const string DataFolder = "WinterIsNotAboard";

    public static World Begin(PlayOptions play, Device? device = null)
    {
        var world = new World(new WorldOptions
        {
            Time = play.Headless ? new ManualTime() : new DeviceTime(),
            Seed = play.Seed ?? Environment.TickCount,
            DataFolder = play.Data == "" && !play.Headless ? OwnFolder() : play.Data,
            Device = device ?? new Device(),
            Registry = new Registry(typeof(GameStart).Assembly),
        });
        Screen.Resize(play.Width, play.Height);
        SaveStep.AddTo(Steps.Current);
        if (play.Show == "" || Assets.Exists(play.Show + Template.SceneEnding))
            Scenes.Open(play.Show == "" ? FirstScene : play.Show);
        else
            Show(Template.Of(play.Show));
        return world;
    }

    private static void Show(Template template)
    {
        var canvas = new Node("Canvas").AddToScene();
        canvas.Add<Canvas>();
        template.Create(canvas);
    }

    private static string OwnFolder() =>
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), DataFolder);
}
