// These members work, but the game itself does not call them.

using Game.Engagement;
using Game.Framework;
using Game.Framework.Util;

namespace Game.Story;

/// <summary>The animation of one of the story's endings, which can be shared. Its caller is told which ending it was.</summary>
public sealed class GA_End_Manager : StagePresentation
{
    private const int UsualAction = 3;

    private static readonly Dictionary<string, int> Actions = new(StringComparer.Ordinal) { ["ed6"] = 11, ["ed9"] = 12, ["ed12"] = 13, ["2_8"] = 2 };

    /// <summary>It closes without a tap; set by the template.</summary>
    public bool bEndroll;

    private Action? _then;

    protected override string ClosingSound => "effect_shine2";

    /// <summary>The clip of an ending: "end06" for the stage "ED6" of chapter 1.</summary>
    public static string MovementOf(int chapter, string stage) => chapter switch
    {
        1 => $"end{stage.ToLowerInvariant().Replace("ed", "", StringComparison.Ordinal).PadLeft(2, '0')}",
        _ => stage.StartsWith("2_7", StringComparison.Ordinal) ? "ura_end01" : "ura_end02",
    };

    public void PlayAnimation(int _ChapterNo, string _StageName, Action<int> action)
    {
        string playingStage = _StageName.ToLowerInvariant();
        _then = () =>
        {
            action(Actions.GetValueOrDefault(playingStage, UsualAction));
            Node.Destroy();
        };
        GameEnd_SNSShare(playingStage);
        if (!Play(MovementOf(_ChapterNo, _StageName)))
            _then();
    }

    [FromContent]
    public void btn_Action_Click() => Close(_then!);

    protected override void EndOfMovement()
    {
        if (bEndroll)
            btn_Action_Click();
        else
            base.EndOfMovement();
    }

    /// <summary>Shows the button for sharing if there is a text for this ending.</summary>
    private void GameEnd_SNSShare(string stage)
    {
        if (Node.Find("Buttons/Btn_Share") is not { } button)
            return;
        string? text = TextLoader.LoadToDictionary("storyselect", "StorySelect_ShareReward").GetValueOrDefault(stage);
        button.Find("Text")?.SetText(TextLoader.LoadToDictionary("gamesetting", "StageClearUI").GetValueOrDefault("Btn_Share", ""));
        button.Active = text is not null;
        if (text is not null)
            button.Get<Button>()!.Clicked += () => SocialManager.Instance?.call_SNS($"gameclearshare_{stage}", text);
    }
}
