using System.Collections;
using System.Globalization;
using Game.App;
using Game.Framework;
using Game.Framework.Util;
using Game.Ui;

namespace Game.Story;

/// <summary>The help pages of the story. They are opened by scripts, by found items and from the hints.</summary>
public sealed partial class Game_Tutorial : ExtendedBehaviour<SM_StoryGame>
{
    /// <summary>If there are more pages than this, the player can close them at any page.</summary>
    private const int MostToRead = 5;

    /// <summary>The lessons by their names in scripts.</summary>
    private static readonly Dictionary<string, Action<Game_Tutorial>> Lessons = new(StringComparer.Ordinal)
    {
        ["tansaku"] = pages => pages.StartTutorial_Tansaku(),
        ["siten"] = pages => pages.StartTutorial_Siten(),
        ["move"] = pages => pages.StartTutorial_Move(),
        ["light"] = pages => pages.Open("light"),
    };

    private Dictionary<string, string> _texts = [];
    private string[] _keys = [];

    private PopUp_Common? _window;

    /// <summary>The page that is shown, counted from 1.</summary>
    private int _page = 1;

    /// <summary>All pages were opened, not just those that explain one thing.</summary>
    private bool IsWholeGuide => _keys.Length > MostToRead;

    /// <summary>Opens a lesson. "move-1.5" opens it after 1.5 seconds, in which taps are off.</summary>
    public void ShowTutorial(string text)
    {
        string[] parts = text.Split('-');
        float delay = 0f;
        if (parts.Length > 1 && !float.TryParse(parts[1], NumberStyles.Float, CultureInfo.InvariantCulture, out delay))
        {
            Log.Content("showtutorial", $"\"{parts[1]}\" is not a number of seconds");
            return;
        }
        Run(ShowAfter(delay, parts[0]));
    }

    public void StartTutorial_Tansaku() => Open("tansaku*answer");

    public void StartTutorial_Siten() => Open("shiten");

    public void StartTutorial_Move() => Open("move");

    public void StartTutorial_ItemGet() => Open("item");

    public void StartTutorial_ItemGousei() => Open("gosei");

    public void StartTutorial_Soubi() => Open("item");

    public void StartTutorial_Gosei() => Open("gosei");

    public void StartTutorial_Talk() => Open("talk*teiji");

    /// <param name="pages">Keys of pages, joined by "*".</param>
    /// <param name="callback">Called for the buttons of a single page. Several pages have buttons of their own.</param>
    /// <param name="flag">The pages were opened from the notebook, which is shown again after they have been closed.</param>
    public void TutorialPopup(string pages, Action<PopupCallback>? callback, Action? afterClose = null, bool flag = false)
    {
        _keys = pages.Split('*');
        _page = 1;
        _texts = TextLoader.LoadToDictionary("gamesetting", "Tutorial_UI");
        PopUp_Common window = GC_PopupController.ShowPopupTemplate(Popup.M, GlobalText.Get_Common("Info_Title"), Template.Of("Tutorial/Popup_Details"), "btn_close",
            callback);
        _window = window;
        window.Node.Part<dotManager>("Fields/dotArea").InitDotOb(_keys.Length);
        window.DestroyPopupCallback = afterClose;
        if (_keys.Length > 1)
        {
            window.SetBtn_Enable(PopupBtnIndex.BtnClose, IsWholeGuide);
            window.SetBtn_Enable(PopupBtnIndex.ArrowRight, true);
            window.NewPopupCallBack((button, _) => TurnPage(button, flag), PopupCloseMode.Manual, skip: true);
        }
        ShowPage();
        window.Button_BackgroundCloseinteractable = false;
        PlaySound("open");
    }

    protected override void OnCreated()
    {
        if (StageDataManager.Instance is null)
            return;
        NotificationCenter.Instance?.AddObserver(nameof(showtutorial02), showtutorial02);
        NotificationCenter.Instance?.AddObserver(nameof(showtutorial_talk), showtutorial_talk);
    }

    protected override void OnDestroyed()
    {
        NotificationCenter.Instance?.RemoveObserver(nameof(showtutorial02), showtutorial02);
        NotificationCenter.Instance?.RemoveObserver(nameof(showtutorial_talk), showtutorial_talk);
    }

    private IEnumerator ShowAfter(float seconds, string lesson)
    {
        SceneManager.ShowOverlay(nameof(ShowTutorial));
        yield return Waits.UnscaledSeconds(seconds);
        yield return Waits.Until(() => Taps.Enabled);       // the change to looking around may take longer
        Lessons.GetValueOrDefault(lesson)?.Invoke(this);
        SceneManager.RemoveAllOverlay();
    }

    private void showtutorial02(object? data)
    {
        if (data is "iteminfo_hisyaku1")
            StartTutorial_Soubi();
        else if (data is "iteminfo_hisyaku2")
            StartTutorial_Gosei();
    }

    private void showtutorial_talk(object? data) => StartTutorial_Talk();

    private void Open(string pages) => TutorialPopup(pages, button =>
    {
        if (button == PopupCallback.ButtonClose)
            GC_PopupController.PopupClose();
    });

    private void TurnPage(PopupCallback button, bool isFromInfoMenu)
    {
        switch (button)
        {
            case PopupCallback.ButtonClose:
                SceneManager.InGamePopupController.CloseHint(isFromInfoMenu);
                break;
            case PopupCallback.ArrowRight or PopupCallback.ArrowLeft:
                _page += button == PopupCallback.ArrowRight ? 1 : -1;
                bool isLast = _page == _keys.Length;
                _window!.SetBtn_Enable(PopupBtnIndex.ArrowLeft, _page > 1);
                _window.SetBtn_Enable(PopupBtnIndex.ArrowRight, !isLast);
                if (isLast)
                    _window.SetBtn_Enable(PopupBtnIndex.BtnClose, true);
                _window.Node.Part<dotManager>("Fields/dotArea").changePage(_page);
                ShowPage();
                _window.TapReaction(true);
                break;
        }
    }

    private void ShowPage()
    {
        string key = _keys[_page - 1];
        _window!.SetText_Header(Words($"popup_title_{key}"));
        Node page = _window.TemplateObject!;
        page.Part<Image>("Image").Sprite = Assets.Sprite($"Tutorial/story_tutorial_phone_{key}");
        page.Part("Text").SetText(Words($"popup_details_{key}"));
    }

    private string Words(string key) => _texts.GetValueOrDefault(key, "").BreakLineReplacement();
}
