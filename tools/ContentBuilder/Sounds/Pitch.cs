using System.Globalization;

namespace ContentBuilder;

/// <summary>Reads the pitch of a note: "A4", "Bb3", "C#5", a frequency in Hz, or semitones from the root of the score: "+3", "-2".</summary>
internal static class Pitch
{
    private const float HzOfA4 = 440f;
    private const string Letters = "C D EF G A B";

    public static float? Read(string text, float root)
    {
        if (text == "")
            return null;
        if (text[0] is '+' or '-')
            return Number(text) is { } steps ? root * Up(steps) : null;
        if (char.IsDigit(text[0]))
            return Number(text);
        int step = Letters.IndexOf(text[0]);
        if (step < 0 || text[0] == ' ')
            return null;
        int at = 1;
        for (; at < text.Length && text[at] is '#' or 'b'; at++)
            step += text[at] == '#' ? 1 : -1;
        return at == text.Length - 1 && char.IsDigit(text[at])
            ? HzOfA4 * Up(step - 9 + 12 * (text[at] - '0' - 4))
            : null;
    }

    private static float Up(float halfTones) => MathF.Pow(2f, halfTones / 12f);

    private static float? Number(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float number) ? number : null;
}
