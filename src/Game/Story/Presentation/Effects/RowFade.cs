using System.Globalization;

namespace Game.Story;

/// <summary>
/// The transition from one row to the next, as written in the sheet: "b1.0" fades to black and back in a second each; "b1.0-2.0-quake_start-se*name" has all
/// possible parts.
/// </summary>
public sealed record RowFade
{
    private const string Sound = "se*";
    private const int ShortestCommand = 5;
    private static readonly string[] Colours = ["b", "w", "r"];

    /// <summary>Effects on the whole picture that can start and end while it is dark.</summary>
    internal static readonly string[] Commands =
        ["kaisou_start", "kaisou_end", "quake_start", "quake_end", "gauss_start", "gauss_end", "bloom_start", "bloom_end"];

    /// <summary>The letter of the colour; null if the row only waits.</summary>
    public string? Colour { get; init; }

    public float In { get; init; }

    public float Out { get; init; }

    /// <summary>An effect that starts or ends while the screen is dark.</summary>
    public string Command { get; init; } = "";

    public string MoveSound { get; init; } = "";

    /// <summary>The pattern of the fade is turned round for the way back.</summary>
    public bool IsTurned { get; init; }

    public static RowFade Read(string value)
    {
        string? colour = Array.Find(Colours, letter => value.StartsWith(letter, StringComparison.Ordinal));
        string[] parts = value.Split('-');
        var fade = new RowFade { Colour = colour, IsTurned = parts[^1] is "l" or "r" };
        float first = Number(parts[0]);
        return parts switch
        {
            [_] => fade with { In = first, Out = first },
            [_, var second] when !second.Contains(Sound, StringComparison.Ordinal) && second.Length >= ShortestCommand =>
                fade with { In = first, Out = first, Command = second },
            [_, "l" or "r"] => fade with { In = first, Out = first },
            [_, var second] when second.Contains(Sound, StringComparison.Ordinal) => fade with { In = first, Out = first, MoveSound = After(second) },
            [_, var second] => fade with { In = first, Out = Number(second) },
            [_, var second, var command] => fade with { In = first, Out = Number(second), Command = command },
            [_, var second, var command, var sound] => fade with { In = first, Out = Number(second), Command = command, MoveSound = After(sound) },
            _ => fade,
        };

        float Number(string text) => float.TryParse(colour is null ? text : text.Replace(colour, "", StringComparison.Ordinal), NumberStyles.Float,
            CultureInfo.InvariantCulture, out float number) ? number : 0f;
    }

    /// <summary>Returns what is wrong with a transition; null when it is valid.</summary>
    internal static string? MistakeIn(string value)
    {
        if (value.Contains("nemuru", StringComparison.Ordinal))
            return null;
        string[] parts = value.Split('-');
        for (int i = 0; i < parts.Length; i++)
        {
            bool isTime = i == 0 || i == 1 && parts[1].Length < ShortestCommand && parts[1] is not ("l" or "r") && !parts[1].StartsWith(Sound, StringComparison.Ordinal);
            if (isTime && !float.TryParse(parts[i].AsSpan().TrimStart("bwr"), NumberStyles.Float, CultureInfo.InvariantCulture, out _))
                return $"\"{value}\" is not a transition; write \"b1.0\", or \"b1.0-2.0\"";
            bool isSound = parts[i].StartsWith(Sound, StringComparison.Ordinal) && i == parts.Length - 1 && i is 1 or 3;
            if (isSound && GameSoundController.MistakeInEffect(After(parts[i])) is { } mistake)
                return mistake;
            if (!isTime && !isSound && parts[i] is not ("" or "l" or "r") && !Commands.Contains(parts[i]))
                return $"there is no command \"{parts[i]}\"; there are {string.Join(", ", Commands)}";
        }
        return parts.Length > 4 ? $"\"{value}\" has too many parts" : null;
    }

    private static string After(string sound) => sound.Split('*', 2) is [_, var command] ? command : "";
}
