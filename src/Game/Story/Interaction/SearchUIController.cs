using System.Collections;
using System.Numerics;
using Game.App;
using Game.Framework.Util;
using Game.Ui;

namespace Game.Story;

/// <summary>What the player can do while he looks around: use his items, read his notes, go elsewhere by the plan.</summary>
public sealed class SearchUIController : ExtendedBehaviour<SM_StoryGame>
{
    private const float PopupFadeSeconds = 0.6f;
    private const float FadeSeconds = 0.5f;

    // Set by the scene file
    public Image? ButtonItemMenuImage;
    public Node? ItemMenuText;
    public Node? ButtonMap;
    public Node? ButtonNotes;
    public Node? ButtonHand;

    /// <summary>The notes were opened by their own button, not by somebody's question.</summary>
    public bool bButtonClickInfoMenu { get; private set; }

    private StoryPopupController Popups => SceneManager.InGamePopupController;

    /// <summary>Shows the map's button if there is somewhere to go.</summary>
    public void SetupButtonMaps()
    {
        bool isShown = SceneManager.BackgroundController.IsShowButtonMap();
        ButtonMap?.Active = isShown;
    }

    /// <summary>Shows or hides the buttons of notes and bag.</summary>
    public void ShowTools(bool isShown)
    {
        ButtonNotes?.Active = isShown;
        ButtonHand?.Active = isShown;
    }

    [FromContent]
    public void ButtonItemMenuClicked()
    {
        if (Popups.Get(InGamePopupType.ItemsMenu) is not null
            || Popups.Show(InGamePopupType.ItemsMenu, PopupFadeSeconds, playsSound: false)?.Get<PopupItemsController>() is not { } items)
            return;
        items.OnPopupClose = () => Popups.Destroy(InGamePopupType.ItemsMenu);
        items.OnPopupHide = () => Popups.Active(InGamePopupType.ItemsMenu, false);
        items.OnChangedItem = EquipmentItem;
    }

    /// <summary>Puts an item into her hand, or empties it.</summary>
    public void EquipmentItem(Sprite? picture)
    {
        if (picture is null)
            SceneManager.ItemsController.SelectingItem = null;
        ButtonItemMenuImage?.Sprite = picture;
        ButtonItemMenuImage?.Node.Active = picture is not null;
        ItemMenuText?.Active = picture is null;
    }

    /// <summary>While no item of the bag is in her hand, the button names what the story has given her to carry, or says that there is nothing.</summary>
    public void NameHand()
    {
        string carried = SceneManager.SaveController.GetFlag(StoryFlag.Hand);
        ItemMenuText?.SetText(SceneManager.Get_UIText(carried == "" ? "soubi_menu_emptytext" : $"hand_{carried}"));
    }

    public void ClearEquippingItem() => EquipmentItem(null);

    [FromContent]
    public void ButtonMapClicked()
    {
        if (Popups.Get(InGamePopupType.Map) is not null || Popups.Show(InGamePopupType.Map)?.Get<PopupMapController>() is not { } map)
            return;
        map.OnPopupClose = () => Popups.Destroy(InGamePopupType.Map);
        map.OnMove = place => Run(MoveTo(place, map.SelectingMapName));
    }

    [FromContent]
    public void ButtonInfoMenuClicked()
    {
        if (Popups.Get(InGamePopupType.GameInfoMenu) is not null)
            return;
        SceneManager.setPauseAutoMode();
        SceneManager.CharacterStandingController.characterActiveHide(false);
        bButtonClickInfoMenu = true;
        ShowInfoMenu(false, null, null);
    }

    /// <summary>Opens the notes. If the player is to show something, <paramref name="onShown"/> gets its id.</summary>
    public void ShowInfoMenu(bool isTeijiMode, Action? onClose, Action<string>? onShown)
    {
        if (OpenNotes(playsSound: true) is not { } notes)
            return;
        SceneManager.cancelAutoMode(keep: false);
        notes.SetupView(isTeijiMode, showsItems: true, showsPeople: true);
        notes.OnClose = () =>
        {
            bButtonClickInfoMenu = false;
            DestroyInfoMenu();
            SceneManager.CharacterStandingController.characterActiveHide(true);
            onClose?.Invoke();
        };
        notes.OnTeizi = shown =>
        {
            Popups.Active(InGamePopupType.GameInfoMenu, false);
            SceneManager.replayAutoMode();
            onShown?.Invoke(shown);
        };
    }

    /// <summary>Asks a question that is answered by showing an item, or a person.</summary>
    public void ShowJinmonMenu(bool showsItems, string question, Action<string>? onShown)
    {
        if (OpenNotes(playsSound: false) is not { } notes)
            return;
        notes.SetupView(isPresenting: true, showsItems, !showsItems);
        notes.SetupJinmonText(question);
        notes.OnClose = () =>
        {
            DestroyInfoMenu();
            SceneManager.MainController.LeaveQuestion();
        };
        notes.OnTeizi = shown =>
        {
            Popups.Active(InGamePopupType.GameInfoMenu, false);
            onShown?.Invoke(shown);
        };
    }

    /// <summary>Shows the notes again after an answer.</summary>
    public void ActiveInfoMenu()
    {
        if (Popups.Get(InGamePopupType.GameInfoMenu)?.Get<PopupGameInfoController>() is not { } notes)
            return;
        Popups.Active(InGamePopupType.GameInfoMenu, true);
        notes.SetupView(isPresenting: true, showsItems: true, showsPeople: true);
    }

    public void DestroyInfoMenu()
    {
        if (SceneManager.MainController.CurrentGameUIMode == GameMainController.GameUIMode.TalkUI)
            SceneManager.replayAutoMode();
        Popups.Destroy(InGamePopupType.GameInfoMenu);
    }

    private IEnumerator MoveTo(GameBackgroundData place, string name)
    {
        using var taps = Taps.Block();
        AudioExtentions.Play("ui/move");
        GameBackgroundController places = SceneManager.BackgroundController;
        yield return Waits.For(done => GC_Fade.FadeWrapBlack(FadeSeconds, FadeSeconds, 0f, () =>
        {
            Popups.Get(InGamePopupType.Map)?.GetOrAdd<Group>().Alpha = 0f;     // else the plan is visible again during the fade-in
            Popups.Destroy(InGamePopupType.Map);
            places.CloseZoom_WhenMoveInMap();
            places.Load_Background(place);
            SceneManager.SaveController.SetFlag(StoryFlag.Background, place.BackgroundID);
        }, done));
        yield return Waits.For(done => setBgMap(name, done));
        SceneManager.MainController.CheckAutoTalk(GameMainController.AutoTalkCheckType.Background);
    }

    /// <summary>Shows the name of the place for a moment.</summary>
    public void setBgMap(string name, Action? onClose = null)
    {
        Node title = Template.Of("StoryUI/Bg_title").Create(SceneManager.SceneObject.Panel_UIFront);
        Node sign = title.Part("bundle");
        sign.Part("text").SetText(name);
        Vector2 place = sign.AnchoredPosition;
        sign.AnchoredPosition += new Vector2(-80f, 0f);
        new Sequence(title)
            .Append(sign.Fade(0f, 1f, 0.3f))
            .Join(sign.MoveTo(place, FadeSeconds, Ease.OutQuart))
            .Interval(1f)
            .Append(sign.MoveTo(place + new Vector2(80f, 0f), FadeSeconds, Ease.OutQuart))
            .Join(sign.FadeTo(0f, FadeSeconds))
            .OnDone(() =>
            {
                onClose?.Invoke();
                title.Destroy();
            });
    }

    private PopupGameInfoController? OpenNotes(bool playsSound) => Popups.Get(InGamePopupType.GameInfoMenu) is not null
        ? null
        : Popups.Show(InGamePopupType.GameInfoMenu, PopupFadeSeconds, playsSound)?.Get<PopupGameInfoController>();
}
