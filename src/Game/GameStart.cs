namespace Game;

/// <summary>Makes the world in which the game runs and opens its first scene.</summary>
public static class GameStart
{
    private const string FirstScene = "InitApp";

    /// <summary>Below the folder in which this machine keeps what belongs to its user.</summary>
    private const string DataFolder = "WinterIsNotAboard";

    /// <exception cref="FormatException">A setting on the command line is wrong.</exception>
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
        try
        {
            Screen.Resize(play.Width, play.Height);
            RunSettings.Apply(play.Settings);
            SaveStep.AddTo(Steps.Current);
            PlaceStep.AddTo(Steps.Current);
            ReadStep.AddTo(Steps.Current);
            StageStep.AddTo(Steps.Current);
            Open(play.Show == "" ? FirstScene : play.Show);
            return world;
        }
        catch
        {
            world.Dispose();
            throw;
        }
    }

    private static void Open(string name)
    {
        if (!Assets.Exists(name + Template.Ending))
        {
            Scenes.Open(name);
            return;
        }
        var canvas = new Node("Canvas").AddToScene();
        canvas.Add<Canvas>();
        Template.Of(name).Create(canvas);
    }

    private static string OwnFolder() =>
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), DataFolder);
}
