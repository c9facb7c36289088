// These members work, but the game itself does not call them.

using System.Text.RegularExpressions;
using Game.Framework;
using Game.Story;

namespace Game.Backend;

/// <summary>Repairs records of stages that an older version of the game has saved without the brackets of their lists.</summary>
internal static partial class StageRecord
{
    /// <summary>Adds the missing brackets. Returns an empty text if the result is not a record either. A text that has brackets is not changed.</summary>
    public static string Repair(string text)
    {
        if (!text.Contains('['))
        {
            text = FirstElement().Replace(text, "[$0");
            text = LastFrom().Replace(text, "$0]", 1);
            text = LastNext().Replace(text, "$0]", 1);
            text = text.Replace("\"FromStages\":,", "\"FromStages\":[],", StringComparison.Ordinal)
                .Replace("\"NextStages\":}", "\"NextStages\":[]}", StringComparison.Ordinal);
        }
        return JsonRecord.Read<StoryNormalStage_Json>(text) is null ? "" : text;
    }

    [GeneratedRegex("(?<=Stages\":)\\{\"(From|Next)StageNo\"")]
    private static partial Regex FirstElement();

    [GeneratedRegex("\"LineColor\":(true|false)}", RegexOptions.RightToLeft)]
    private static partial Regex LastFrom();

    [GeneratedRegex("\"Flag\":(true|false)}", RegexOptions.RightToLeft)]
    private static partial Regex LastNext();
}
