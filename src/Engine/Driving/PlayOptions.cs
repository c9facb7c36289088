using System.Globalization;

namespace Engine;

/// <summary>The options from the command line.</summary>
public sealed record PlayOptions
{
    public const string Help = """
        ./play opens the game. Options:

          --drive FILE      runs the steps in a file; - reads them from standard input
          --headless        plays without a window, in simulated time; reads steps from standard input unless --drive names a file
          --data FOLDER     stores the player's data there; an empty folder means a new player
          --seed N          makes random numbers repeatable
          --show NAME       opens only this scene or template
          --size 1024x768   sets the size of the window
          --set NAME=VALUE  changes a setting for this run
        """;

    /// <summary>A file of steps, "-" for standard input; empty when the player plays.</summary>
    public string Drive { get; init; } = "";

    public bool Headless { get; init; }

    /// <summary>Empty: where this machine keeps such data; without a window, only in memory.</summary>
    public string Data { get; init; } = "";

    public int? Seed { get; init; }

    /// <summary>A scene or template; empty begins with the first scene.</summary>
    public string Show { get; init; } = "";

    public int Width { get; init; } = 1389;

    public int Height { get; init; } = 642;

    /// <summary>The size was given on the command line.</summary>
    public bool HasOwnSize { get; init; }

    public IReadOnlyDictionary<string, string> Settings { get; init; } = new Dictionary<string, string>();

    /// <exception cref="FormatException">Says what is wrong, for whoever typed it.</exception>
    public static PlayOptions Parse(IReadOnlyList<string> args)
    {
        var options = new PlayOptions();
        var settings = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
        for (int i = 0; i < args.Count; i++)
        {
            string name = args[i];
            string Value() => ++i < args.Count ? args[i] : throw new FormatException($"{name} needs a value.");

            options = name switch
            {
                "--drive" => options with { Drive = Value() },
                "--headless" => options with { Headless = true },
                "--data" => options with { Data = Value() },
                "--seed" => options with { Seed = Number(name, Value()) },
                "--show" => options with { Show = Value() },
                "--size" => options.WithSize(Value()),
                "--set" => options.WithSetting(settings, Value()),
                _ => throw new FormatException($"Unknown option: {name}\n\n{Help}"),
            };
        }
        if (options.Drive is not ("" or "-") && !File.Exists(options.Drive))
            throw new FormatException($"--drive: there is no file {options.Drive}.");
        return options.Headless && options.Drive == "" ? options with { Drive = "-" } : options;
    }

    private PlayOptions WithSize(string text) =>
        text.Split('x') is [var first, var second] && int.TryParse(first, out int width) && int.TryParse(second, out int height) && width > 0 && height > 0
            ? this with { Width = width, Height = height, HasOwnSize = true }
            : throw new FormatException("--size needs a value like 1024x768.");

    private PlayOptions WithSetting(Dictionary<string, string> settings, string text)
    {
        int end = text.IndexOf('=');
        if (end < 1)
            throw new FormatException("--set needs a value like NAME=VALUE.");
        settings[text[..end]] = text[(end + 1)..];
        return this with { Settings = settings };
    }

    private static int Number(string name, string text) => int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int number)
        ? number
        : throw new FormatException($"{name}: \"{text}\" is not a whole number.");
}
