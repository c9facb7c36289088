using System.Collections;
using Game.App;
using Game.Framework;

namespace Game.Story;

/// <summary>The popups of the story scene, each at most once. They are shown among the game's other popups, but are destroyed with the scene.</summary>
public sealed partial class StoryPopupController : ExtendedBehaviour<SM_StoryGame>
{
    private const float FadeSeconds = 0.25f;

    private static readonly Dictionary<InGamePopupType, string> Templates = new()
    {
        [InGamePopupType.ItemsMenu] = "StoryUI/Popup_Soubi",
        [InGamePopupType.ItemGet] = "Popup_StoryItemGet",
        [InGamePopupType.Map] = "StoryUI/Popup_Map",
        [InGamePopupType.TalkMenu] = "StoryUI/Popup_Talk",
        [InGamePopupType.GameInfoMenu] = "StoryUI/Popup_GameInfo",
        [InGamePopupType.Overlay] = "Popup/PopupOverlay",
        [InGamePopupType.TextLog] = "StoryUI/Popup_TextLog",
        [InGamePopupType.Option] = "Home/PopUp_HomeOption",
        [InGamePopupType.Hint] = "Popups/Popup_Answer",         // the body of a common popup, which ShowHint opens
    };

    /// <summary>In the order in which the back key closes them.</summary>
    private static readonly InGamePopupType[] ClosedByBackKey =
    [
        InGamePopupType.Overlay, InGamePopupType.GameInfoMenu, InGamePopupType.ItemsMenu, InGamePopupType.Map, InGamePopupType.TextLog,
        InGamePopupType.TalkMenu,
    ];

    private readonly Dictionary<InGamePopupType, Node> _open = [];
    private readonly Dictionary<Node, Tween> _fades = [];

    /// <summary>Popups that are hidden until they are needed again.</summary>
    private readonly HashSet<InGamePopupType> _hidden = [];

    private bool IsAnySeen => _open.Keys.Any(type => !_hidden.Contains(type));

    private static Node PopupCanvas => GC_PopupController.GetObject_CanvasPopup;

    /// <summary>Opens a popup. Returns null if it has no template, and for hints, which are common popups.</summary>
    public Node? Show(InGamePopupType type, float fadeSeconds = FadeSeconds, bool playsSound = true)
    {
        if (type == InGamePopupType.Hint)
        {
            ShowHint(Get(InGamePopupType.GameInfoMenu) is not null);
            return null;
        }
        if (AssetBundleLoader.ResourceLoad<Template>(Templates[type]) is not { } template)
            return null;
        Destroy(type);                                  // there is one of each
        Node popup = template.Create(PopupCanvas);
        popup.Stretch();
        popup.Add<BehindPopups>();
        _open[type] = popup;
        _hidden.Remove(type);
        Shade(true);
        popup.GetOrAdd<Group>().Alpha = 0f;
        Run(Appear(type, popup, fadeSeconds));
        if (playsSound)
            PlaySound("open");
        return popup;
    }

    public Node? Get(InGamePopupType type) => _open.GetValueOrDefault(type);

    /// <summary>Hides a popup, or shows it again as it was.</summary>
    public void Active(InGamePopupType type, bool isShown)
    {
        if (Get(type) is not { } popup)
            return;
        popup.Active |= isShown;
        _ = isShown ? _hidden.Remove(type) : _hidden.Add(type);
        popup.GetOrAdd<Group>().Interactable = isShown;
        Fade(popup, isShown ? 1f : 0f, FadeSeconds, () => popup.Active = isShown);
        Shade(isShown);
    }

    public void Destroy(InGamePopupType type, InGamePopupOverlay overlay = InGamePopupOverlay.Auto)
    {
        if (!_open.Remove(type, out Node? popup))
            return;
        Shade(overlay == InGamePopupOverlay.Show);
        popup.GetOrAdd<Group>().Interactable = false;
        Fade(popup, 0f, FadeSeconds, () =>
        {
            _fades.Remove(popup);
            popup.Destroy();
        });
    }

    /// <summary>Clicks "back" in the popup that is open, if that button can be used. Returns false if none is open.</summary>
    public bool CloseByBackKey()
    {
        foreach (InGamePopupType type in ClosedByBackKey)
        {
            if (Get(type) is not { Active: true } popup)
                continue;
            if (popup.Below().FirstOrDefault(node => node.Name == "btn_back")?.Get<Button>() is { IsInteractable: true } back)
                back.Click();
            return true;
        }
        return false;
    }

    protected override void OnDestroyed()
    {
        foreach (Node popup in _fades.Keys.Where(popup => popup.Exists()))
            popup.Destroy();
        if (_open.Count == 0 || !AppScene.Popup.Exists())
            return;
        AppScene.Popup.isShowCustomPopup = false;
        AppScene.Popup.PopupOverlayDisble();
    }

    /// <summary>Darkens everything behind the popups, while one is visible.</summary>
    private void Shade(bool isDark)
    {
        GC_PopupController.isShowCustomPopup = IsAnySeen;
        GC_PopupController.PopupOverlayEnable(isDark || GC_PopupController.isHavePopupShowing);
    }

    /// <summary>Fades a popup in once all its pictures are loaded: otherwise its text would appear before its frame.</summary>
    private IEnumerator Appear(InGamePopupType type, Node popup, float seconds)
    {
        yield return null;                              // the caller fills it first
        while (Get(type) == popup && !Assets.Prepare(popup))
            yield return null;
        if (Get(type) == popup && !_hidden.Contains(type))
            Fade(popup, 1f, seconds);
    }

    /// <summary>Cancels an earlier fade, at whose end the popup would disappear.</summary>
    private void Fade(Node popup, float alpha, float seconds, Action? then = null)
    {
        _fades.GetValueOrDefault(popup)?.Kill();
        _fades[popup] = popup.FadeTo(alpha, seconds).OnDone(then);
    }
}

public enum InGamePopupType
{
    None = 0,
    ItemsMenu = 1,
    ItemGet = 2,
    Map = 3,
    TalkMenu = 4,
    GameInfoMenu = 5,
    Overlay = 6,
    TextLog = 7,
    Option = 8,
    Hint = 9,
}

public enum InGamePopupOverlay
{
    /// <summary>Everything behind stays dark while another popup is open.</summary>
    Auto = 0,
    Show = 1,
    Hide = 2,
}
