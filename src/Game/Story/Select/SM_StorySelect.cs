using System.Collections;
using Game.App;
using Game.Backend;
using Game.Engagement;
using Game.Framework;
using Game.Ui;

namespace Game.Story;

/// <summary>
/// The chart on which the player chooses the next stage, chapter by chapter. A player who comes from a stage sees where it has led him. During the first
/// chapter this scene is not visible: it goes straight on to the next stage.
/// </summary>
public sealed partial class SM_StorySelect : SceneBaseManager, IBackKeyScene
{
    private const float SceneSeconds = 0.5f;
    private const float FadeSeconds = 0.6f;
    private const float BeforeStageEnd = 1f;
    private const string SecondChapter = "2_0";
    private const string Tutorial = "stage_tutorial";

    // Set by the scene file
    public StorySelect_NormalStageController StorySelect_NormalStageController = null!;
    public StorySelect_SpecialStageController StorySelect_SpecialStageController = null!;
    public Node goParentCellList = null!;
    public Node goParentChapterCell = null!;
    public Node Stageselect_footer = null!;
    public Node NormalStages = null!;
    public ChapterScrollView scrollView = null!;
    public UIButton prevCellButton = null!;
    public UIButton nextCellButton = null!;
    public Node EndFlagBtn = null!;
    public ShareBtnController shareBtn = null!;
    public Image Image_BlackScreen = null!;
    public Node ChapterTabButtonArrow = null!;
    public Node ChapterTab = null!;
    public Node StoryScroller = null!;
    public ChartShore Shore = null!;

    /// <summary>Keeps taps off until the chart shows the stage from which the player comes.</summary>
    private IDisposable _arrival = null!;

    /// <summary>The cells of the current chart, in the order of the table.</summary>
    public List<StoryCellView> displayingStoryCellViewsList { get; set; } = [];

    public string SelectChapter { get; private set; } = "1_0";

    private static StageDataManager Progress => StageDataManager.Instance!;

    /// <summary>The stage on which the chart opens: the last one that was finished, left or chosen.</summary>
    private static string Focus
    {
        get => PPManager.GetString(PPKey.string_FocusStoryNo);
        set => PPManager.SetString(PPKey.string_FocusStoryNo, value, autoSync: true);
    }

    private Tutorial_StorySelect Lesson => Get<Tutorial_StorySelect>()!;

    public void Load_StorySelectDictionary()
    {
        Set_UIText_Via_Tag("storyselect", "StorySelect_UI");
        Set_UIText_Via_Tag("storyselect", "StorySelect_PopupUI");
    }

    /// <summary>A picture of the chart.</summary>
    public static Sprite AtlasOf(string name) => Assets.Sprite($"Atlas_StorySelect/{name}");

    /// <summary>A picture that other scenes use, too.</summary>
    public static Sprite CommonAtlasOf(string name) => Assets.Sprite($"Atlas_UI/{name}");

    public override void ActionAfterCSVLoadisComplete()
    {
        Progress.Init_Start();
        string focus = Focus;
        int lesson = Lesson.GetTutorialIndex();
        StageDataManager.StageSelect_Status entry = Progress.Get_StageSelect_Status();
        bool opensChapter2 = lesson == Tutorial_StorySelect.ToChapter2 && focus == OpeningChapter.Last && entry == StageDataManager.StageSelect_Status.From_Home;
        if (entry != StageDataManager.StageSelect_Status.From_Game_End)
            Progress.NewChapters.Clear();               // the player has been in the lobby since
        if (opensChapter2)
            Progress.NewChapters.Add(SecondChapter);
        InitStart_StorySelect();
        if (LeadOn(focus))
            return;
        Image_BlackScreen.Alpha = Progress.isBlackScreen ? 1f : 0f;
        AudioExtentions.Play("bgm/stageselect");
        ShowHeader(HeaderManager.HeaderTitle.stageselect);
        StartHeader(lesson);
        EndLessons(lesson);
        GC_Fade.FadeInBlack(FadeSeconds);
        Run(Enter(entry, focus, opensChapter2));
        Progress.Set_StageSelect_Status_HOME();
    }

    public void StartNormalStory(string stage, float fadeOutSeconds = SceneSeconds)
    {
        GlobalGameSetting.Current_Stage = stage;
        SceneLoadManager.Instance?.LoadScene(SceneName.StoryGame, fadeOutSeconds, SceneSeconds);
    }

    public static void StorySelectInfo() => TutorialManager.TutorialPopup(Tutorial);

    protected override void OnCreated()
    {
        PPManager.isPauseEs3Save = true;
        _arrival = Taps.Block(this);
        StorySelect_SpecialStageController.goSpecialStoryContent.Active = false;
    }

    /// <summary>
    /// The first chapter is one long lesson: its stages follow each other, and after the last one the title shows a new picture. Returns false if the chart is
    /// to be shown.
    /// </summary>
    private bool LeadOn(string focus)
    {
        if (Lesson.Get_Tutorial_StorySelectStatus() is not (Tutorial_StorySelect.Tut_SS_Status.InitialStatus or Tutorial_StorySelect.Tut_SS_Status.PlayingChapter1))
            return false;
        string? next = OpeningChapter.Next(focus, Progress.GetStoryNormalStage_Json);
        if (next is not null && !StageBundles.IsWritten(next))
            return false;
        Run(Set_DB_Stage(focus));
        if (next is not null)
        {
            if (next == OpeningChapter.First)
                Lesson.SetTutorialIndex(Tutorial_StorySelect.InChapter1);
            StartNormalStory(next, 0f);                     // it is dark already
            return true;
        }
        Lesson.SetTutorialIndex(Tutorial_StorySelect.AfterChapter1);
        Progress.Set_StageSelect_Status_HOME();
        SceneLoadManager.Instance?.LoadScene(SceneName.Title);
        return true;
    }

    private void StartHeader(int lesson)
    {
        if (AppScene.HeaderMng is not { } header)
            return;
        header.Scene_header_tutorialbtn.SetListener(StorySelectInfo);
        header.SetHeaderEnable(!Progress.isBlackScreen, 0.1f);
        if (lesson is not (0 or Tutorial_StorySelect.AllExplained or Tutorial_StorySelect.Over))
            header.Mode_StorySelect_Tutorial();
    }

    /// <summary>Explains the chart once, after the last lesson in the lobby.</summary>
    private void EndLessons(int lesson)
    {
        if (lesson != Tutorial_StorySelect.AllExplained)
            return;
        Lesson.SetTutorialIndex(Tutorial_StorySelect.Over);
        StorySelectInfo();
    }

    /// <summary>Goes to the stage from which the player comes, and starts what follows from it.</summary>
    private IEnumerator Enter(StageDataManager.StageSelect_Status entry, string focus, bool opensChapter2)
    {
        Action? goOn = null;
        if (StageId.Of(focus).IsSpecial)
        {
            if (entry == StageDataManager.StageSelect_Status.From_Game_Interruption)
                Progress.Interruption_SpecialStory(focus);
        }
        else if (entry == StageDataManager.StageSelect_Status.From_Game_End)
        {
            goOn = () => Run(EndNormalStory(focus));
        }
        else if (entry == StageDataManager.StageSelect_Status.From_Game_Interruption)
        {
            Interruption_NormalStory(focus);
        }
        else if (opensChapter2)
        {
            ChapterOne_Clear();
            goOn = () => Run(NextChapterOpen());
        }
        else if (IsKeyToBeExplained(Focus = Progress.OpeningStage(focus)))
        {
            goOn = Lesson.TutorialStart_Index20;
        }
        using (_arrival)
        {
            yield return GoToSelectCell(isPlayAnimation: false);
            if (goOn is not null)
                yield return Waits.Seconds(BeforeStageEnd);
        }
        goOn?.Invoke();
    }

    private static IEnumerator Set_DB_Stage(string stage)
    {
        var id = StageId.Of(stage);
        int chapter = id.IsExtra ? AWS_APIManager.ExtraChapter : id.ChapterNumber;
        if (chapter > 0 && AWS_APIManager.AWS_APIManagerInstance is { } backend)
            yield return backend.SendChapterAllData(chapter, null);
    }
}
