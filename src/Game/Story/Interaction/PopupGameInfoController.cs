using System.Numerics;
using Game.App;
using Game.Framework;
using Game.Framework.Util;
using Game.Ui;

namespace Game.Story;

/// <summary>Her notebook: the people of the stage, and the items found. If somebody asks for something, a button shows him the selected one.</summary>
public sealed class PopupGameInfoController : ExtendedBehaviour<SM_StoryGame>
{
    private const float SlideSeconds = 0.25f;
    private const float SlideWay = 600f;
    private const float DetailSeconds = 0.2f;
    private const float DetailRise = 30f;

    /// <summary>The answer of a player who has to answer, but has nothing to show.</summary>
    private const string Nothing = "nothing";

    /// <summary>The narrow question leaves room for the lamp oil on 16:9, and for the face of the person who asks on higher screens.</summary>
    private const float NarrowQuestion = 1090f;
    private const float FullQuestion = 1478f;

    /// <summary>Scale of the notebook on 16:9, to make room for the person who asks. On higher screens he looks over it.</summary>
    private const float BesideHim = 0.84f;

    // Set by the template
    public Node Parrent = null!;
    public EvidenceGrid Grid = null!;
    public EvidenceGrid GridChara = null!;
    public Toggle goTapItem = null!;
    public Toggle goTapChar = null!;
    public Node goHint = null!;
    public Node goLog = null!;
    public Node Suspect = null!;
    public Node SuspectSide = null!;

    private Tween? _slide;
    private string _chosenId = "";
    private bool _isPresenting;
    private bool _mustAnswer;
    private Node? _healthBar;
    private Node? _healthBarHome;

    /// <summary>Called when the player has closed the notebook.</summary>
    public Action? OnClose { get; set; }

    /// <summary>Called with the id of the item or person that the player shows.</summary>
    public Action<string>? OnTeizi { get; set; }

    private Node ItemView => Parrent.Part("ItemView");

    private Node CharacterView => Parrent.Part("CharacterView");

    /// <summary>Fills the notebook. Can be called again while it is open.</summary>
    public void SetupView(bool isPresenting, bool showsItems, bool showsPeople)
    {
        _isPresenting = isPresenting;
        Open();
        _mustAnswer = SceneManager.MainController.bZinmonPart && !SceneManager.SearchUIController_.bButtonClickInfoMenu;
        Parrent.SetActive("btn_back", !_mustAnswer);
        goHint.Active = _mustAnswer && GameMainController.chkHintActiveStage(GlobalGameSetting.Current_Stage);
        goLog.Active = _mustAnswer;
        if (_mustAnswer)
            HoldHealthBar();
        goTapItem.Node.Active = showsItems;
        goTapChar.Node.Active = showsPeople;
        if (showsItems)
            ListItems();
        if (showsPeople)
            ListPeople();
        Turn(toItems: showsItems && (goTapItem.IsOn || !showsPeople));
    }

    /// <summary>Shows a question above the notebook, in place of its tabs.</summary>
    public void SetupJinmonText(string text)
    {
        Node question = Parrent.Part("text_jinmon");
        question.Active = true;
        question.Part("Text").SetText(text);
        SceneManager.CharacterStandingController.Portray(Suspect);
        OnScreenChanged();
        Parrent.SetActive("TabList", false);
    }

    protected override void OnScreenChanged()
    {
        bool isWide = FlexibleUIController.isChangePanelSizeDelta;
        Node question = Parrent.Part("text_jinmon");
        question.SizeDelta = question.SizeDelta with { X = isWide ? FullQuestion - (Screen.FullWidth - Screen.Size.X) : NarrowQuestion };
        Parrent.Scale = new Vector2(question.Active && !isWide && !FlexibleUIController.isScreenTypeiPad ? BesideHim : 1f);
        SuspectSide.SizeDelta = SuspectSide.SizeDelta with { X = -Parrent.Size.X * Parrent.Scale.X };
    }

    public void ButtonBackClicked()
    {
        if (SceneManager.MainController.isMenuNoneMode || SceneManager.SearchUIController_.bButtonClickInfoMenu)
            PlaySound("close");
        _slide?.PlayBackwards();
        OnClose?.Invoke();
    }

    public void OnToggleItemValueChange(bool isOn) => Chosen(isOn, Grid);

    public void OnToggleCharacterValueChange(bool isOn) => Chosen(isOn, GridChara);

    protected override void OnDestroyed() => ReturnHealthBar();

    private static void SetButton(Node button, Action clicked) => button.Get<UIButton>()!.SetListener(clicked);

    private void Open()
    {
        if (_slide is not null)
            return;
        _slide = Parrent.ComeFrom(new Vector2(SlideWay, 0f), SlideSeconds).Keep();
        goTapItem.Changed += OnToggleItemValueChange;
        goTapChar.Changed += OnToggleCharacterValueChange;
        SetButton(Parrent.Part("btn_back"), ButtonBackClicked);
        SetButton(goHint, ShowHint);
        SetButton(goLog, ShowLog);
    }

    private void Chosen(bool isOn, EvidenceGrid grid)
    {
        if (!isOn)
            return;
        PlaySound("open");
        Turn(toItems: grid == Grid);
        if (grid.List.Content!.Children[0].Get<UIButton>() is { IsGreyedOut: false } first)
            first.Click();
    }

    private void Turn(bool toItems)
    {
        (toItems ? goTapItem : goTapChar).SetWithoutNotice(true);
        ItemView.Active = toItems;
        CharacterView.Active = !toItems;
    }

    private void ListItems()
    {
        List<GameItemData> items = SceneManager.ItemsController.ListCurrentItems;
        List(Grid, items.Count, "menu_item_nodata", (cell, index) =>
        {
            GameItemData item = items[index];
            EvidenceGrid.Fill(cell, item.ItemID, "img_item", ItemLook.Picture(item.ItemID), () =>
            {
                Node picture = ItemView.Part("DetailsImg");
                ItemLook.SetItemZoomAndReverseSetting(SceneManager, item.ItemID, picture.Part<Image>("Img"), picture.Part<UIButton>("btn_zoom"),
                    picture.Part<UIButton>("btn_reverse"));
                Choose(Grid, cell, item.ItemID, item.ItemName, item.ItemText);
            });
        });
    }

    private void ListPeople()
    {
        List<StoryCharacter> people = StoryCharacter.Of(SceneManager.MainController.StageIndex, TextLoader.Load("gamesetting", "Character"));
        List(GridChara, people.Count, "menu_character_nodata", (cell, index) =>
        {
            StoryCharacter person = people[index];
            Sprite? portrait = GlobalGameSetting.GetImage("story_character", $"story_character/charainfo_{person.c_ID}", skipError: true);
            EvidenceGrid.Fill(cell, person.c_ID, "img", portrait, () =>
            {
                Node picture = CharacterView.Part("DetailsImg/Img");
                picture.Get<Image>()!.Sprite = portrait;
                picture.Active = portrait is not null;
                Choose(GridChara, cell, person.c_ID, person.c_Name, person.c_Text);
            });
        });
    }

    private void List(EvidenceGrid grid, int count, string emptyText, Action<Node, int> fill)
    {
        Node view = grid.Node.Parent!;
        selectUIOFF(view, SceneManager.Get_UIText(count == 0 ? emptyText : "menu_choose"));
        Node present = view.Part("Details/btn_teizi");
        if (count == 0 && _isPresenting && _mustAnswer)
        {
            _chosenId = Nothing;                        // he cannot go back, so he needs an answer
            present.Active = true;
        }
        present.Part("Text").SetText(SceneManager.Get_UIText(
            present.Active ? "menu_btn_nothing" : SceneManager.MainController.bZinmonPart ? "menu_btn_teizimode" : "menu_btn_teizi"));
        present.Get<UIButton>()!.Interactable = true;
        SetButton(present, () => Present(view));
        grid.Show(count, fill);
    }

    private void selectUIOFF(Node view, string text)
    {
        _chosenId = "";
        view.SetActive("DetailsImg/Waiting", true);
        foreach (string part in (string[])["DetailsImg/Img", "DetailsImg/btn_zoom", "DetailsImg/btn_reverse", "Details/btn_teizi"])
            view.SetActive(part, false);
        view.Part("Details/Texts/text_Name").SetText("");
        view.Part("Details/Texts/text_Details").SetText(text);
    }

    private void Choose(EvidenceGrid grid, Node cell, string id, string name, string text)
    {
        Node view = grid.Node.Parent!;
        _chosenId = id;
        view.SetActive("Details/btn_teizi", _isPresenting);
        view.SetActive("DetailsImg/Waiting", false);
        grid.Mark(cell);
        Image picture = view.Part<Image>("DetailsImg/Img");
        picture.Alpha = 0.5f;
        picture.FadeTo(1f, DetailSeconds);
        Node texts = view.Part("Details/Texts");
        texts.Part("text_Name").SetText(name);
        texts.Part("text_Details").SetText(text);
        texts.AnchoredPosition = new Vector2(0f, -DetailRise);
        texts.MoveTo(Vector2.Zero, DetailSeconds);
        texts.Fade(0f, 1f, DetailSeconds);
    }

    private void Present(Node view)
    {
        if (OnTeizi is null || _chosenId == "")
            return;
        string shown = _chosenId;
        IDisposable taps = Taps.Block();
        Device.Current.Vibrate(SceneManager.MainController.bZinmonPart ? Haptic.HeavyImpact : Haptic.MediumImpact);
        Node button = view.Part("Details/btn_teizi");
        float press = MyExDOTween.DODuration(0.17f);
        new Sequence(button)
            .Append(button.ScaleTo(0.98f, press, Ease.OutCubic))
            .Interval(0.07f)
            .Append(button.ScaleTo(1f, press, Ease.OutCubic))
            .Interval(0.05f)
            .OnDone(() =>
            {
                ReturnHealthBar();
                _chosenId = "";                         // only the id: the picture stays until the popup has faded out
                OnTeizi(shown);
            })
            .OnKill(taps.Dispose);
    }

    private void ShowHint()
    {
        Node.Active = false;
        SceneManager.InGamePopupController.ShowHint(true);
    }

    private void ShowLog()
    {
        PlaySound("open");
        SceneManager.TextLogController.ButtonTextLog_Click(fromInfoMenu: true, playSound: false);
        if (SceneManager.InGamePopupController.Get(InGamePopupType.TextLog) is not { } log)
            return;                                     // nobody has said anything yet
        Node.Active = false;
        _healthBar?.Active = false;
        log.Part<Button>("btn_back").Clicked += () =>
        {
            Node.Active = true;
            _healthBar?.Active = true;
        };
    }

    /// <summary>Moves the lamp oil in front of the notebook, so that the player sees what a wrong answer costs.</summary>
    private void HoldHealthBar()
    {
        _healthBarHome = SceneManager.SceneObject.CanvasUI!.Find("JinmonUI");
        _healthBar = SceneManager.SceneObjects.goHealthBar.Node;
        _healthBar.SetParent(GC_PopupController.GetObject_CanvasPopup, keepWorldPlace: false);
    }

    private void ReturnHealthBar()
    {
        if (_healthBar.Exists())
        {
            if (_healthBarHome.Exists())
                _healthBar.SetParent(_healthBarHome, keepWorldPlace: false);
            else
                _healthBar.Destroy();
        }
        _healthBar = null;
    }
}
