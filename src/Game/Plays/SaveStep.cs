using System.Globalization;
using Game.Framework;

namespace Game.Plays;

/// <summary>The step of a play that prints or sets a saved value.</summary>
internal static class SaveStep
{
    public static void AddTo(Steps steps) => steps.Add("save KEY [VALUE]", line =>
    {
        string key = line[0];
        if (PPManager.KindOf(key) is not { } kind)
            throw new StepException($"\"{key}\" is not the key of a saved value");
        if (line.Count > 1)
        {
            Set(key, kind, line.Rest(1));
            PPManager.RaiseReplaced();
        }
        else
        {
            line.Output.WriteLine($"{key} = {(PPManager.HasKey(key) ? PPManager.Get(key, kind) : "(nothing)")}");
        }
    });

    private static void Set(string key, SaveKind kind, string value)
    {
        if (kind == SaveKind.Text)
            PPManager.SetString(key, value);
        else if (!float.TryParse(value, NumberStyles.Float, CultureInfo.InvariantCulture, out float number))
            throw new StepException($"\"{value}\" should be a number");
        else if (kind == SaveKind.Float)
            PPManager.SetFloat(key, number);
        else
            PPManager.SetInt(key, (int)number);
    }
}
