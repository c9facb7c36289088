using Game.Framework;
using Game.Plays;

namespace Game;

/// <summary>Creates the world of this run, and opens the first scene.</summary>
public static class GameStart
{
    private const string FirstScene = "InitApp";

    /// <summary>The name of the player's folder, which is in the system's folder for the user's data.</summary>
    private const string DataFolder = "WinterIsNotAboard";

    /// <summary>Open while the game runs, so that no second game saves in the same folder.</summary>
    private static readonly PerWorld<FileStream?> Claim = new();

    /// <exception cref="FormatException">A setting on the command line is wrong, or nothing can be saved. The message is for the player.</exception>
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
            if (Assets.BuiltIn is null)
                throw new FormatException($"{Assets.Folder} does not contain the game. Build it with ./play.");
            if (world.Options.DataFolder is { Length: > 0 } folder)
                Claim.Value = ClaimFolder(folder);
            Screen.Resize(play.Width, play.Height);
            RunSettings.Apply(play.Settings);
            RunSettings.AddTo(Steps.Current);
            GameSteps.AddTo(Steps.Current);
            if (play.Headless || play.Drive != "")
                InitPrefs.InitPPKey(PPKey.int_AppFlg_RulesOnUse, 1);        // in a play the terms of use are already accepted
            Open(play.Show == "" ? FirstScene : play.Show);
            return world;
        }
        catch
        {
            world.Dispose();
            throw;
        }
    }

    private static FileStream ClaimFolder(string folder)
    {
        string mark = Path.Combine(folder, "open");
        try
        {
            if (OperatingSystem.IsWindows())
                Directory.CreateDirectory(folder);
            else                                            // other users of this machine must not read the player's id, which is enough to act as him
                Directory.CreateDirectory(folder, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
            return new FileStream(mark, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None, bufferSize: 0, FileOptions.DeleteOnClose);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            throw new FormatException(File.Exists(mark)
                ? "The game is already running. Use --data FOLDER to run another one."
                : $"The game cannot save in {folder}: {exception.Message}\nUse --data FOLDER to choose another folder.");
        }
    }

    private static void Open(string name)
    {
        if (!Assets.Exists(name + Template.Extension))
        {
            Scenes.Open(name);
            return;
        }
        var canvas = new Node("Canvas").AddToScene();
        canvas.Add<Canvas>();
        Template.Of(name).Create(canvas);
    }

    private static string OwnFolder() =>
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), DataFolder);
}
