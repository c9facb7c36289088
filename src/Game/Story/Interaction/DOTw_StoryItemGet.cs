using Game.App;
using Game.Framework;
using Game.Framework.Util;
using Game.Ui;

namespace Game.Story;

/// <summary>Shows an item that the player has found. The first tap completes the animation, the next one closes it.</summary>
public sealed partial class DOTw_StoryItemGet : ExtendedBehaviour
{
    private const float SoundAfter = 0.6f;
    private const float ReadyAfter = 1f;
    private const float FadeSeconds = 0.3f;

    /// <summary>The stage in which the player learns what items are good for, with the two that are found there.</summary>
    private const string LessonStage = "1_5";

    private static readonly string[] LessonThings = ["iteminfo_grabber_1", "iteminfo_grabber_2"];

    public Group cgThisPopup = null!;               // set by the template
    public UIButton uibScreenTap = null!;

    private Tween? _sound;
    private Tween? _ready;
    private bool _isWholeShown;
    private bool _isClosing;

    /// <summary>The id of the item; empty for a card of the gallery.</summary>
    public string strShowItemImageName { get; set; } = "";

    /// <summary>Called when the popup has faded out after the closing tap. The handler removes it.</summary>
    public Action? PopupCloseEvent { get; set; }

    public void ItemDescription(string name, Sprite? picture)
    {
        Node.Part<Text>("Description/item_info/text_itemname").Value = name;
        Node.Part<Image>("Description/img_item").Sprite = picture;
    }

    public void ShowItemGet()
    {
        uibScreenTap.SetListener(Tapped);
        _sound = Tween.Call(Node, SoundAfter, () =>
        {
            AudioExtentions.Play("ui/get");
            Device.Current.Vibrate(Haptic.Success);
        }).Unscaled();
        _ready = Tween.Call(Node, ReadyAfter, () =>
        {
            _isWholeShown = true;
            Node.SetActive("common_tap", true);
        }).Unscaled();
    }

    /// <summary>The first item explains how to take one in the hand, the second how to combine two.</summary>
    private static void ShowLesson()
    {
        if (Tree.Tagged(GlobalData.Tag_SceneManager)?.Get<SM_StoryGame>() is not { } scene || scene.Get<Game_Tutorial>() is not { } lessons)
            return;
        if (Array.TrueForAll(LessonThings, thing => scene.ItemsController.GetItemInfo(thing) is not null))
            lessons.StartTutorial_ItemGousei();
        else
            lessons.StartTutorial_ItemGet();
    }

    private void AddLesson()
    {
        if (GlobalGameSetting.Current_Stage == LessonStage && LessonThings.Contains(strShowItemImageName))
            PopupCloseEvent += ShowLesson;
    }

    private void Tapped()
    {
        if (!_isWholeShown)
        {
            _sound?.Complete();
            _ready?.Complete();
        }
        else if (!_isClosing)
        {
            _isClosing = true;
            AddLesson();
            PlaySound("close");
            cgThisPopup.Node.FadeTo(0f, FadeSeconds).OnDone(() => PopupCloseEvent?.Invoke());
        }
    }
}
