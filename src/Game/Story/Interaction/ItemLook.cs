using Game.Framework;
using Game.Ui;

namespace Game.Story;

/// <summary>The pictures of items: from the front, close up, from behind, and their shadows.</summary>
public static class ItemLook
{
    private const string Bundle = "story_item";
    private const float FadeSeconds = 0.2f;
    private const float ReadySeconds = 0.1f;

    /// <summary>A frame with its name when there is no picture.</summary>
    public static Sprite Picture(string itemID) => GlobalGameSetting.GetImage(Bundle, $"{Bundle}/{itemID}") ?? Assets.Frame(itemID);

    /// <param name="side">"_detail", "_reverse" or "_shadow". Not every item has them.</param>
    public static Sprite? Picture(string itemID, string side) => GlobalGameSetting.GetImage(Bundle, $"{Bundle}/{itemID}{side}", skipError: true);

    /// <summary>Shows an item, with buttons for its close-up and its back if it has them.</summary>
    public static void SetItemZoomAndReverseSetting(SM_StoryGame scene, string itemID, Image picture, UIButton zoom, UIButton reverse)
    {
        Sprite front = Picture(itemID);
        Sprite? back = Picture(itemID, "_reverse");
        Sprite? close = Picture(itemID, "_detail");
        picture.Sprite = front;
        picture.Node.Active = true;
        Offer(zoom, close is not null, () => LookClosely(scene, close!));
        Offer(reverse, back is not null, () => picture.Sprite = picture.Sprite == back ? front : back);
    }

    private static void Offer(UIButton button, bool isOffered, Action clicked)
    {
        button.SetListener(clicked);
        button.Node.Active = isOffered;
    }

    private static void LookClosely(SM_StoryGame scene, Sprite picture)
    {
        StoryPopupController popups = scene.InGamePopupController;
        if (popups.Show(InGamePopupType.Overlay) is not { } overlay)
            return;
        Node view = Template.Of("EmptySprite").Create(overlay);
        Image image = view.Part<Image>("Image");
        image.Sprite = picture;
        image.FitNative();
        Button back = view.Part<Button>("btn_back");
        back.Interactable = false;
        back.Clicked += () =>
        {
            back.Interactable = false;
            AudioManager.PlaySound("close");
            popups.Destroy(InGamePopupType.Overlay);
        };
        Tween.Call(view, FadeSeconds + ReadySeconds, () => back.Interactable = true).Unscaled();
    }
}
