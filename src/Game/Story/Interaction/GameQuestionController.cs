using System.Numerics;
using Game.App;
using Game.Framework.Util;
using Game.Ui;

namespace Game.Story;

/// <summary>Shows the answers of a question, and lets the player choose one.</summary>
public sealed class GameQuestionController : ExtendedBehaviour<SM_StoryGame>
{
    private const float ShowSeconds = 0.5f;
    private const float HideSeconds = 0.3f;
    private const float SlideFrom = 100f;

    public Node SentakuList = null!;                // set by the scene file

    public Action<GameQuestionData>? OnAnswerClicked;

    private Group List => SentakuList.GetOrAdd<Group>();

    public void InitQuestionMenu(Dictionary<string, GameQuestionData> questions)
    {
        IDisposable block = Taps.Block();
        List.Interactable = false;
        int shown = 0;
        foreach (GameQuestionData question in questions.Values.Where(question => question.IsOffered(SceneManager.SaveController)))
            AddChoice(question, shown++ % 2 == 0 ? -SlideFrom : SlideFrom);
        AudioExtentions.Play("ui/open");
        SentakuList.Fade(0f, 1f, ShowSeconds).OnDone(() => List.Interactable = true).OnKill(block.Dispose);
    }

    public void ResetView()
    {
        SentakuList.DestroyChildren();
        Node.Active = false;
    }

    private void AddChoice(GameQuestionData question, float from)
    {
        Node choice = Template.Of("StoryUI/SentakuObj").Create(SentakuList);
        Node button = choice.Part("Button");
        button.Part<Text>("Text").Value = question.Text;
        button.Part("img_check").Active = question.IsChecked;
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
        PressEffect.Play(button, () => SentakuList.FadeTo(0f, HideSeconds).OnDone(() =>
        {
            question.IsChecked = true;
            SentakuList.DestroyChildren();              // first, since the answer may open the next question at once
            OnAnswerClicked?.Invoke(question);
        }));
    }
}
