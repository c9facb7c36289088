using System.Numerics;
using Game.Framework;
using Game.Ui;

namespace Game.Story;

/// <summary>Shows the choices of a question, and takes one.</summary>
public sealed class GameQuestionController : ExtendedBehaviour<SM_StoryGame>
{
    private const float ShowSeconds = 0.5f;
    private const float HideSeconds = 0.3f;
    private const float SlideFrom = 100f;

    public Node SentakuList = null!;                // set by the scene file

    public Action<GameQuestionData>? OnAnswerClicked;

    private Group List => SentakuList.GetOrAdd<Group>();

    /// <summary>Whether there is anything to choose: all choices may be hidden by their conditions.</summary>
    public static bool HasChoice(IEnumerable<GameQuestionData> questions, GameAutoSaveController flags) => questions.Any(question => IsShown(question, flags));

    public void InitQuestionMenu(Dictionary<string, GameQuestionData> questions)
    {
        TapDisable();
        (List.Alpha, List.Interactable) = (0f, false);
        int shown = 0;
        foreach (GameQuestionData question in questions.Values.Where(question => IsShown(question, SceneManager.SaveController)))
            AddChoice(question, shown++ % 2 == 0 ? -SlideFrom : SlideFrom);
        AudioExtentions.Play("ui/open");
        Tween.To(Node, () => List.Alpha, alpha => List.Alpha = alpha, 1f, ShowSeconds).OnDone(() =>
        {
            List.Interactable = true;
            TapEnable();
        });
    }

    public void ResetView()
    {
        SentakuList.DestroyChildren();
        Node.Active = false;
    }

    private static bool IsShown(GameQuestionData question, GameAutoSaveController flags)
    {
        if (question.Condition == "")
            return true;
        (string flag, bool value) = GameAutoSaveController.SplitCondition(question.Condition, defaultValue: true);
        return flags.GetBoolFlag(flag) == value;
    }

    private void AddChoice(GameQuestionData question, float from)
    {
        Node choice = Template.Of("StoryUI/SentakuObj").Create(SentakuList);
        Node button = choice.Find("Button")!;
        button.Find("Text")!.Get<Text>()!.Value = question.Text;
        button.Find("img_check")!.Active = question.IsChecked;
        button.AnchoredPosition += new Vector2(from, 0f);
        button.MoveTo(button.AnchoredPosition - new Vector2(from, 0f), ShowSeconds);
        button.Get<Button>()!.Clicked += () => Choose(button, question);
    }

    private void Choose(Node button, GameQuestionData question)
    {
        if (!List.Interactable)
            return;
        List.Interactable = false;
        AudioExtentions.Play("ui/ok");
        PressEffect.Play(button, () => Tween.To(Node, () => List.Alpha, alpha => List.Alpha = alpha, 0f, HideSeconds, Ease.InSine).OnDone(() =>
        {
            question.IsChecked = true;
            SentakuList.DestroyChildren();              // first, for the answer may bring the next question at once
            OnAnswerClicked?.Invoke(question);
        }));
    }
}
