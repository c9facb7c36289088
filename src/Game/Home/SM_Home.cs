using System.Collections;
using Game.App;
using Game.Engagement;
using Game.Framework;
using Game.MiniGame;
using Game.Story;
using Game.Ui;

namespace Game.Home;

/// <summary>
/// The lobby in the foyer of the ship. Somebody is there to talk, the player chooses the room and its music, and all other scenes are reached from here. During
/// the first lessons only the next step is available.
/// </summary>
public sealed partial class SM_Home : SceneBaseManager, IBackKeyScene
{
    private const float ShowSeconds = 0.3f;
    private const float LightSeconds = 0.8f;
    private const string MainButtons = "HomeModal/MainContents";

    /// <summary>The large pictures, and how long each of them takes to grow.</summary>
    private static readonly (string Name, float Seconds)[] Pictures =
        [("mainbtn_story", 0.53f), ("mainbtn_work", 0.5f), ("mainbtn_gacha", 0.5f), ("mainbtn_assist", 0.5f)];

    // Set by the scene file
    public UIButton Buttoninfo = null!;

    /// <summary>Called when the news are closed, or if they are not shown, to start the first dialogue.</summary>
    public Action? GetNewsCallback { get; private set; }

    public Dictionary<string, string> DicText_MainUI { get; private set; } = [];

    public Dictionary<string, string> DicText_Button { get; private set; } = [];

    public Dictionary<string, string> DicText_AppMenuUI { get; private set; } = [];

    private static HomeSettingManager Settings => HomeSettingManager.Instance!;

    private Node Interface => SceneObject.Panel_UI!;

    private Tutorial_StorySelect Lesson => Get<Tutorial_StorySelect>()!;

    /// <summary>Returns a sprite of this screen by its name.</summary>
    public static Sprite? AtlasHome(string name) => AssetBundleLoader.Load<Sprite>("home_atlas", $"Home/home_atlas/AtlasHome/{name}");

    public override void ActionAfterCSVLoadisComplete()
    {
        ShowNowLoadingView(0f);
        DicText_MainUI = TextLoader.LoadToDictionary("home", "Zuv_Home_UIText");
        DicText_Button = TextLoader.LoadToDictionary("home", "Zuv_Home_Button");
        DicText_AppMenuUI = TextLoader.LoadToDictionary("appmenu", "AppMenu_UIText");
        HomeBannerCheck();
        GetNewsCallback = () => CharacterSetting(isCommentStart: true, isReload: false);
        Settings.Init_Start();
        Settings.LoadHomeListData();
        StageDataManager.Instance?.Update_HomeSetOpen();
        Node.Add<ButtonAssetBundle>().AddLoadingAssetBundle(() => Open(ChosenRoom(), ChosenMusic()), ChosenBundles());
        Check_ShopAttention();
        GameDay.Begun += Check_ShopAttention;
        MissionManager.Instance?.InitStartManager();
        Run(ShowMissionAttention());
        Check_RouletteAttention();
    }

    /// <summary>Shows the news and then starts the first dialogue. Also updates the mark for presents.</summary>
    public IEnumerator GetNewsAndPresent()
    {
        ShowPresentBtn();
        return IEnumerator_GetNews();
    }

    protected override void OnCreated() => PPManager.isPauseEs3Save = true;

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        GameDay.Begun -= Check_ShopAttention;
    }

    protected override void OnStart()
    {
        Buttoninfo.Interactable = false;
        Group controls = Interface.GetOrAdd<Group>();
        (controls.Alpha, controls.Interactable) = (0f, false);
    }

    private void Open(Gallery.StillData room, BGMData music)
    {
        StartHeader();
        home_subbtn_share.Set_btnStatus(ShareBtnController.ViewMode.Home);
        LoadBackground(room.SysName, SceneObject.CanvasBg!, room.TemplateName);
        AudioExtentions.Play($"bgm/{music.SysName}");
        CharacterSetting(isCommentStart: false, isReload: false);
        Interface.FadeTo(1f, ShowSeconds);
        Interface.Get<Group>()!.Interactable = true;
        HideNowLoadingView(LightSeconds);
        MainButonAnimation(() =>
        {
            if (!ShowNextLesson())
                Run(GetNewsAndPresent());
        });
    }

    private void StartHeader()
    {
        if (AppScene.HeaderMng is not { } header)
            return;
        header.InitHeaderMode_Home();
        header.Menu_btn_menu.SetListener(btn_menu_click_Home);
        header.PlusButton.SetListener(Btn_StoryKey_Click);
    }

    /// <summary>Shows the next step of the first lessons; returns false if there is none. Meanwhile there are no news and no dialogue.</summary>
    private bool ShowNextLesson()
    {
        int index = Lesson.GetTutorialIndex();
        Tutorial_StorySelect.Tut_SS_Status status = Lesson.Get_Tutorial_StorySelectStatus();
        if (status is Tutorial_StorySelect.Tut_SS_Status.GotoTapGame or Tutorial_StorySelect.Tut_SS_Status.TapGameTutorialEnd && Tutorial_TapGame.IsOver)
            Lesson.TutorialStart_Index30(() => Run(GetNewsAndPresent()));
        else if (index is 0 or Tutorial_StorySelect.Over || status == Tutorial_StorySelect.Tut_SS_Status.HomeTutorialEnd)
            return false;
        else if (status is Tutorial_StorySelect.Tut_SS_Status.GotoTapGame || index == Tutorial_StorySelect.ToWork)
            Lesson.Story_2_3();
        else if (index == Tutorial_StorySelect.AfterChapter1)
            Lesson.TutorialStart_Index10();
        else
            Lesson.HomeTutorialMode();
        return true;
    }

    /// <summary>Lets the large pictures grow from nothing, and then updates their marks.</summary>
    private void MainButonAnimation(Action? endAction = null)
    {
        IDisposable taps = Taps.Block(this);
        var lights = new Sequence(Node);
        foreach ((string name, float seconds) in Pictures)
        {
            Node picture = Interface.Part($"{MainButtons}/{name}");
            picture.Scale = default;
            lights.Insert(0f, picture.ScaleTo(1f, seconds));
        }
        lights.OnDone(() =>
        {
            HomeButtonAttention marks = Interface.Part<HomeButtonAttention>("HomeModal");
            marks.Run(marks.NTPEvent());
            endAction?.Invoke();
        }).OnKill(taps.Dispose);
    }
}
