using System.Globalization;

namespace Game.Story;

/// <summary>
/// How somebody enters or leaves: a name, a speed (f, s), a side (l, r) and a sound, as in "in-f-l" or "out-se*door". A fade can have its own duration:
/// "fadein*1.5".
/// </summary>
public readonly record struct CharaEffect(string Name, float Seconds = 1f, string Side = "", float? FadeSeconds = null, string Sound = "")
{
    internal const string SoundMark = "-se*";
    private const float FarAway = 2300f;
    private const float AStep = 100f;

    internal static readonly string[] Names = ["in", "fadein", "pyon", "buru", "out", "fadeout"];

    public bool IsExit => Name.Contains("out", StringComparison.Ordinal);

    /// <summary>The distance from his place in the scene to where he comes from or goes to; negative to the left.</summary>
    public float Way => (Name.Contains("fade", StringComparison.Ordinal) ? AStep : FarAway) * Side switch { "l" => -1f, "r" => 1f, _ => 0f };

    /// <summary>Returns what is wrong with a cell; null when it is valid.</summary>
    internal static string? MistakeIn(string cell)
    {
        int sound = cell.IndexOf(SoundMark, StringComparison.Ordinal);
        string[] parts = (sound < 0 ? cell : cell[..sound]).Split('-');
        string[] name = parts[0].Split('*');
        if (!Names.Contains(name[0]))
            return $"there is no effect \"{name[0]}\"; there are {string.Join(", ", Names)}";
        if (name.Length > 1 && (Parse(cell).FadeSeconds is null || !name[0].StartsWith("fade", StringComparison.Ordinal)))
            return $"\"{parts[0]}\" is not valid; write \"fadein*1.5\"";
        if (parts.Skip(1).FirstOrDefault(part => part is not ("f" or "s" or "l" or "r")) is { } unknown)
            return $"\"{unknown}\" is neither a speed (f, s) nor a side (l, r)";
        return name[0] == "in" && Parse(cell).Way == 0f ? "\"in\" needs a side to come from; write \"in-l\"" : null;
    }

    public static CharaEffect Parse(string cell)
    {
        int sound = cell.IndexOf(SoundMark, StringComparison.Ordinal);
        string[] parts = (sound < 0 ? cell : cell[..sound]).Split('-');
        string[] name = parts[0].Split('*');
        return new CharaEffect(
            name[0],
            parts.Contains("f") ? 0.5f : parts.Contains("s") ? 2f : 1f,
            parts.Skip(1).FirstOrDefault(part => part is "l" or "r", ""),
            name.Length > 1 && float.TryParse(name[1], NumberStyles.Float, CultureInfo.InvariantCulture, out float seconds) ? seconds : null,
            sound < 0 ? "" : cell[(cell.LastIndexOf(SoundMark, StringComparison.Ordinal) + SoundMark.Length)..]);
    }
}
