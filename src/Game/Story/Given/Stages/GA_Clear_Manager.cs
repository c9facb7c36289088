// These members work, but the game itself does not call them.

using Game.Framework;
using Game.Framework.Util;

namespace Game.Story;

/// <summary>The animation after a stage. Then the player chooses whether to go to the next stage, to the chart or to the title.</summary>
public sealed class GA_Clear_Manager : StagePresentation
{
    private const string Movement = "clear_2_1";
    private const float ButtonsAfter = 2.5f;
    private const float ButtonsSeconds = 1f;
    private const int ToTitle = 2;

    // Set by the template
    public Group cgButtonParent = null!;

    /// <summary>The story ends here: there is no next stage.</summary>
    public bool isGameEnding;

    private Action<int>? _chosen;

    public void PlayAnimation(bool _AnimationSkip, Action<int> action)
    {
        _chosen = action;
        if (!Play(Movement))
        {
            action(ToTitle);
            return;
        }
        if (_AnimationSkip)
            skanime.Current()!.Time = 1f;
        WriteButtons();
        cgButtonParent.Alpha = 0f;
        Tween.To(Node, () => cgButtonParent.Alpha, value => cgButtonParent.Alpha = value, 1f, ButtonsSeconds, Ease.Linear).Delay(ButtonsAfter);
    }

    [FromContent]
    public void btn_Action_Click(int button) => Close(() => _chosen?.Invoke(button));

    private void WriteButtons()
    {
        Dictionary<string, string> texts = TextLoader.LoadToDictionary("gamesetting", "StageClearUI");
        foreach (Node button in cgButtonParent.Node.Children)
            button.Find("Text")?.SetText(texts.GetValueOrDefault(button.Name, ""));
        cgButtonParent.Node.Part("Btn_NextStory").Active = !isGameEnding;
        cgButtonParent.Node.Active = true;
    }
}
