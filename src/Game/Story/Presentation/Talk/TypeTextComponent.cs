using System.Collections;
using System.Globalization;
using System.Text;
using Game.Framework;

namespace Game.Story;

/// <summary>
/// Types a text letter by letter, at the player's speed. "[speed=0.2]" changes the speed from there on. Tags like &lt;b> take no time, and a group like
/// "[abcdef]" appears at once.
/// </summary>
public sealed class TypeTextComponent : Component
{
    private const float UsualDelay = 0.05f;
    private const float ShortestDelay = 1 / 60f;
    private const string Speed = "[speed=";
    private const int GroupLength = 8;

    private readonly List<(int Letter, float Delay)> _speeds = [];
    private Routine? _typing;
    private Action? _onComplete;

    public Text Label => Node.Get<Text>()!;

    /// <summary>It is still typing.</summary>
    public bool IsSkippable => _typing is { IsOver: false };

    /// <summary>Saves the speed for all texts from now on.</summary>
    public static void setChangeSpeed(float seconds) => PPManager.SetFloat(PPKey.float_Option_fTextSpeed_Value, seconds);

    public void SetOnComplete(Action? callback) => _onComplete = callback;

    public void SetText(string text)
    {
        _typing?.Stop();
        _speeds.Clear();
        _speeds.Add((0, PPManager.GetFloat(PPKey.float_Option_fTextSpeed_Value)));
        Label.Value = WithoutSpeeds(text);
        Label.ShownLetters = 0;
        _typing = Run(Type(Label.Letters));
    }

    /// <summary>Shows the rest at once.</summary>
    public void SkipTypeText()
    {
        _typing?.Stop();
        End();
    }

    public void setLastText() => Label.ShownLetters = int.MaxValue;

    private void End()
    {
        _typing = null;
        setLastText();
        _onComplete?.Invoke();
    }

    private string WithoutSpeeds(string text)
    {
        if (!text.Contains(Speed, StringComparison.Ordinal))
            return text;
        var final = new StringBuilder(text.Length);
        for (int at = 0; at < text.Length;)
        {
            int begin = text.IndexOf(Speed, at, StringComparison.Ordinal);
            final.Append(text, at, (begin < 0 ? text.Length : begin) - at);
            if (begin < 0)
                break;
            int end = text.IndexOf(']', begin);
            string delay = text[(begin + Speed.Length)..(end < 0 ? text.Length : end)];
            Label.Value = final.ToString();             // so that the label counts the letters before this point
            bool isNumber = float.TryParse(delay, NumberStyles.Float, CultureInfo.InvariantCulture, out float seconds);
            _speeds.Add((Label.Letters.Length, isNumber ? seconds : UsualDelay));
            at = end < 0 ? text.Length : end + 1;
        }
        return final.ToString();
    }

    /// <summary>
    /// Shows each letter in the frame that is nearest to its moment, so that a line takes as long on every monitor. At a low frame rate, several letters of a fast
    /// text share a frame.
    /// </summary>
    private IEnumerator Type(string letters)
    {
        long firstFrame = Clock.Frame;
        int speed = 0;
        float left = 0f;                                // seconds until the next letter
        for (int shown = 0; shown < letters.Length;)
        {
            while (speed + 1 < _speeds.Count && _speeds[speed + 1].Letter <= shown)
                speed++;
            if (letters[shown] == '[' && shown + GroupLength <= letters.Length && letters[shown + GroupLength - 1] == ']')
            {
                shown += GroupLength;
                continue;
            }
            Label.ShownLetters = ++shown;
            left += MathF.Max(_speeds[speed].Delay, ShortestDelay);
            while (left > Clock.Delta / 2f)
            {
                yield return null;
                left -= Clock.Delta;
            }
        }
        if (letters != "" && Clock.Frame == firstFrame)
            yield return null;                          // the line's voice starts after this call, and auto mode waits for its end
        End();
    }
}

/// <summary>Types into any label.</summary>
public static partial class TypeTextComponentUtility
{
    public static void TypeText(Text label, string text, Action? onComplete = null)
    {
        TypeTextComponent typing = label.Node.GetOrAdd<TypeTextComponent>();
        typing.SetOnComplete(onComplete);
        typing.SetText(text);
    }

    public static bool IsSkippable(Text label) => label.Node.Get<TypeTextComponent>() is { IsSkippable: true };

    public static void SkipTypeText(Text label) => label.Node.GetOrAdd<TypeTextComponent>().SkipTypeText();

    public static void ChangeTypeTextSpeed(float seconds) => TypeTextComponent.setChangeSpeed(seconds);
}
