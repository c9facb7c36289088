using System.Collections;
using System.Numerics;
using Game.App;
using Game.Framework;
using Game.Ui;

namespace Game.Story;

/// <summary>The menu of topics. A topic that is new since the last visit appears after the others, and replaces an outdated one if there is any.</summary>
public sealed class GameTalkMenuController : ExtendedBehaviour<SM_StoryGame>
{
    private const float MoveSeconds = 0.3f;
    private const float Slot = 60f;
    private const float ReplacedSlot = 90f;
    private const float Step = 15f;
    private const float SlotDelay = 0.07f;
    private const float FirstDelay = 0.5f;
    private const string Bundle = "story_talkchara";

    /// <summary>Set after the menu has opened.</summary>
    public Action<TalkMenuDictionary>? OnTalkItemClicked;

    public Action? OnClose;
    public Action? OnTeiji;

    public Node? _goPopup_Talk;

    public void InitTalkMenu(GameTalkMenuData data)
    {
        AudioExtentions.Play(SceneManager.MainController.isTeijiMode ? "ui/close" : "ui/open");
        if (SceneManager.InGamePopupController.Show(InGamePopupType.TalkMenu, 0.25f, playsSound: false) is not { } popup)
            return;
        _goPopup_Talk = popup;
        Group group = popup.GetOrAdd<Group>();
        (group.Alpha, group.Interactable) = (1f, false);
        string picture = $"{Bundle}/talkchara_{data.CharacterID}";
        popup.Part<Image>("Character/Image").Sprite = AssetBundleLoader.Load<Sprite>(Bundle, picture) ?? Assets.Sprite(picture);
        AddTopics(popup.Part("TalkList"), data);
        popup.Part<Button>("btn_back").Clicked += ClosePopup;
        Node evidence = popup.Part("btn_teiji");
        evidence.Active = data.TeijiButtonCondition.Count == 0
            || data.TeijiButtonCondition.Any(flag => SceneManager.SaveController.GetBoolFlag(flag.Key) == flag.Value);
        evidence.Get<Button>()!.Clicked += () => Run(ShowEvidence());
        AmCreate_Method(popup).OnDone(() => group.Interactable = true).OnKill(() => group.Interactable = true).Play();
    }

    public void ClosePopup()
    {
        OnClose?.Invoke();
        ResetView();
    }

    public void ResetView()
    {
        SceneManager.InGamePopupController.Destroy(InGamePopupType.TalkMenu);
        _goPopup_Talk = null;
    }

    /// <summary>Returns the opening animation, for the caller to play: the background first, then the person and the buttons.</summary>
    public static Sequence AmCreate_Method(Node popup)
    {
        const float seconds = 0.2f;
        Image ground = popup.Part<Image>("img_base");
        Node person = popup.Part("Character");
        ground.Alpha = 0f;
        Sequence opening = MyExDOTween.MySequence(popup, autoKill: true).Interval(0.1f).Append(ground.FadeTo(1f, seconds, Ease.Linear));
        float second = MyExDOTween.DODuration(0.3f);
        foreach (Node part in (Node[])[person, popup.Part("btn_back"), popup.Part("btn_teiji")])
            opening.Insert(second, part.Fade(0f, 1f, seconds));
        Vector2 place = person.AnchoredPosition;
        person.AnchoredPosition -= new Vector2(10f, 0f);
        return opening.Insert(second, person.MoveTo(place, seconds, Ease.InSine));
    }

    private void AddTopics(Node list, GameTalkMenuData data)
    {
        foreach (TalkMenuDictionary topic in data.Values)
            topic.Decide(SceneManager.SaveController);
        TalkMenuDictionary? gone = data.Values.LastOrDefault(topic => topic.Anim_Type == TalkMenuDictionary.AnimationType.Out);
        int slot = 0;
        foreach (TalkMenuDictionary topic in data.Values)
        {
            if (topic.Anim_Type is not (TalkMenuDictionary.AnimationType.In_Normal or TalkMenuDictionary.AnimationType.In_Delay))
                continue;
            if (topic.Anim_Type == TalkMenuDictionary.AnimationType.In_Delay && gone is not null)
                topic.Anim_Type = TalkMenuDictionary.AnimationType.In_Replace;
            AddTopic(list, topic, ++slot, gone);
        }
    }

    private void AddTopic(Node list, TalkMenuDictionary topic, int slot, TalkMenuDictionary? gone)
    {
        Node made = Template.Of("StoryUI/TalkObj").Create(list);
        Node button = made.Part("Button");
        button.Part("img_check").Active = topic.isChecked;
        button.Part<Text>("Text").Value = topic.Text;
        button.Get<Button>()!.Clicked += () => Choose(button, topic);
        switch (topic.Anim_Type)
        {
            case TalkMenuDictionary.AnimationType.In_Replace:
                Replace(made, gone!, slot);
                SlideIn(button, slot, 1.2f, isHeard: true);
                break;
            case TalkMenuDictionary.AnimationType.In_Delay:
                SlideIn(button, slot, 0.4f, isHeard: false);
                break;
            default:
                SlideIn(button, slot, 0f, isHeard: false);
                break;
        }
    }

    private static void SlideIn(Node button, int slot, float delay, bool isHeard)
    {
        float wait = SlotDelay * slot + FirstDelay + delay;
        button.LocalPosition = button.LocalPosition with { X = Slot * slot + Step };
        button.MoveTo(button.AnchoredPosition - new Vector2(Step, 0f), MoveSeconds, Ease.OutQuad).Delay(wait).OnStart(() =>
        {
            if (isHeard)
                PlaySound("open");
        });
        button.Fade(0f, 1f, MoveSeconds).OnDone(() => button.Get<Group>()!.Interactable = true).Delay(wait);
        button.Get<Group>()!.Interactable = false;
    }

    /// <summary>Shows an outdated topic once more and lets it leave, where the new one will appear. Taps are off meanwhile.</summary>
    private void Replace(Node topic, TalkMenuDictionary gone, int slot)
    {
        Node back = _goPopup_Talk!.Part("btn_back");
        back.Active = false;
        IDisposable taps = Taps.Block();
        Node copy = Template.Of("StoryUI/TalkObj").Create(topic);
        Node button = copy.Part("Button");
        button.Part<Text>("Text").Value = gone.Text;
        button.LocalPosition = button.LocalPosition with { X = ReplacedSlot * slot + Step };
        Vector2 there = button.AnchoredPosition - new Vector2(Step, 0f);
        new Sequence(copy)
            .Interval(SlotDelay * slot + FirstDelay)
            .Append(button.MoveTo(there, MoveSeconds, Ease.OutQuad))
            .Join(button.Fade(0f, 1f, MoveSeconds))
            .Interval(FirstDelay)
            .Append(button.MoveTo(there - new Vector2(Step, 0f), MoveSeconds, Ease.OutQuad))
            .Join(button.FadeTo(0f, MoveSeconds))
            .OnDone(copy.Destroy)
            .OnKill(() =>
            {
                if (back.Exists())
                    back.Active = true;
                taps.Dispose();
            });
    }

    private void Choose(Node button, TalkMenuDictionary topic)
    {
        if (_goPopup_Talk?.Get<Group>() is not { Interactable: true } group)
            return;
        group.Interactable = false;
        PressEffect.Play(button, () =>
        {
            SceneManager.SaveController.SetFlag(topic.TalkIndex);
            ResetView();                                // first, since the block may open the next menu at once
            OnTalkItemClicked?.Invoke(topic);
        });
    }

    private IEnumerator ShowEvidence()
    {
        using (Taps.Block())
        {
            SceneManager.setPauseAutoMode();
            yield return Waits.UnscaledSeconds(0.05f);
        }
        ResetView();
        OnTeiji?.Invoke();
    }
}
