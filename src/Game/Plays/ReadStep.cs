using System.Numerics;
using Game.Framework;
using Game.Story;

namespace Game.Plays;

/// <summary>Two steps of a play that continue a stage until somebody says a text: one reads each line, one taps as fast as a finger can.</summary>
internal static class ReadStep
{
    private static readonly Vector2 OnTheBox = new(300f, -480f);

    public static void AddTo(Steps steps)
    {
        steps.Add("read \"TEXT\"", line => Read(line, isPatient: true));
        steps.Add("rush \"TEXT\"", line => Read(line, isPatient: false));
    }

    private static IEnumerable<string?> Read(StepLine line, bool isPatient)
    {
        string text = line[0];
        while (true)
        {
            TalkUIController? box = Tree.Tagged(GlobalData.Tag_SceneManager)?.Get<SM_StoryGame>()?.MainController._TalkUI;
            string shown = box.Exists() && box.Node.ActiveInTree ? box.TextSerif.Letters.Replace("\n", "", StringComparison.Ordinal) : "";
            if (shown.Contains(text, StringComparison.Ordinal))
                yield break;
            if (!isPatient || Taps.Enabled && box is { bStartTalk: true })
            {
                Input.Press(0, OnTheBox);
                yield return null;
                Input.Release(0);
            }
            yield return shown == "" ? "nobody is speaking" : $"the current line is \"{shown}\"";
        }
    }
}
