using System.Numerics;
using Game.App;
using Game.Framework;
using Game.Framework.Util;

namespace Game.Story;

/// <summary>
/// Guides a new player from the first chapter through the lobby into the second one, from there to the work on board, and back. A saved index says how far he
/// has come; the lobby and the chart read it and start the step that is due.
/// </summary>
public sealed class Tutorial_StorySelect : ExtendedBehaviour
{
    public const int InChapter1 = 1;
    public const int AfterChapter1 = 10;
    public const int ToChapter2 = 11;
    public const int BackHome = 22;
    public const int ToWork = 30;
    public const int AllExplained = 40;
    public const int Over = TutorialManager.TUTORIAL_END_INDEX;

    /// <summary>The first stage that costs a key.</summary>
    public const string FirstWithKey = "2_4";

    private const int KeysExplained = 21;
    private const string StoryButton = "Panel_UI/HomeModal/MainContents/mainbtn_story";
    private const string WorkButton = "Panel_UI/HomeModal/MainContents/mainbtn_work";
    private const string StageCell = $"Panel_UI/Panel_Story/StoryScroller/NormalStages/Viewport/Content/{FirstWithKey}";

    private static readonly Vector2 BelowStoryButton = new(0f, -324f);
    private static readonly Vector2 BelowWorkButton = new(0f, -264f);

    public Node CanvasUI = null!;                       // set by the scene file

    private Dictionary<string, string> _texts = [];

    public enum Tut_SS_Status
    {
        InitialStatus = 0,
        PlayingChapter1 = 1,
        PlayingChapter2 = 2,
        GotoTapGame = 3,
        TapGameTutorialEnd = 4,
        HomeTutorialEnd = 5,
        EndTutorial = 6,
    }

    /// <summary>The saved index when it was last read.</summary>
    public int TutorialIndex { get; private set; }

    public bool isTutorial => TutorialIndex > 0;

    public static TutorialNavi? tutorialNavi => TutorialManager.tutorialNavi;

    public static Tut_SS_Status StatusOf(int index) => index switch
    {
        > 0 and < 10 => Tut_SS_Status.PlayingChapter1,
        >= 10 and < 20 => Tut_SS_Status.PlayingChapter2,
        >= 20 and < 30 => Tut_SS_Status.GotoTapGame,
        >= 30 and < 40 => Tut_SS_Status.TapGameTutorialEnd,
        >= 40 and < 50 => Tut_SS_Status.HomeTutorialEnd,
        Over => Tut_SS_Status.EndTutorial,
        _ => Tut_SS_Status.InitialStatus,
    };

    public int GetTutorialIndex() => TutorialIndex = PPManager.GetInt(PPKey.int_Tutorial_StorySelect);

    public void SetTutorialIndex(int value) => PPManager.SetInt(PPKey.int_Tutorial_StorySelect, value, autoSave: true, autoSync: true);

    public Tut_SS_Status Get_Tutorial_StorySelectStatus() => StatusOf(PPManager.GetInt(PPKey.int_Tutorial_StorySelect));

    public void TutorialStart_Index10() => Start(Story_1);

    public void TutorialStart_Index20() => Start(Story_2_1);

    public void TutorialStart_Index30(Action end) => Start(() => Story_3_1(end));

    /// <summary>Points at the stories once more, without words.</summary>
    public void HomeTutorialMode() => PointAt(StoryButton, BelowStoryButton);

    /// <summary>Points at the work on board, without words.</summary>
    public void Story_2_3()
    {
        SetTutorialIndex(ToWork);
        PointAt(WorkButton, BelowWorkButton);
    }

    public void DestroyNaviPanle()
    {
        tutorialNavi?.SetActiveNaviPanle(false);
        tutorialNavi?.DestroyCreateItem();
        TutorialManager.DeleteTutorialNavi();
    }

    private void Start(Action step)
    {
        _texts = TextLoader.LoadToDictionary("tutorial", "Tutorial_TapGame");
        TutorialManager.CreateTutorialNavi();
        step();
    }

    private void Story_1()
    {
        SetTutorialIndex(ToChapter2);
        Lift(StoryButton, AnchorPresets.BottomRight, DestroyNaviPanle, BelowStoryButton);
        Explain(TutorialNavi.NaviPostion.Buttom, "t_1");
    }

    private void Story_2_1()
    {
        SetTutorialIndex(KeysExplained);
        Lift(StageCell, AnchorPresets.BottonCenter);
        Explain(TutorialNavi.NaviPostion.Center, "t_2", Story_2_2);
    }

    private void Story_2_2()
    {
        SetTutorialIndex(BackHome);
        tutorialNavi!.SetNaviTarget_HeaderReturnBtn(TutorialManager.DeleteTutorialNavi);
        Explain(TutorialNavi.NaviPostion.Top, "t_3");
    }

    private void Story_3_1(Action end)
    {
        Lift(StoryButton, AnchorPresets.BottomRight);
        Explain(TutorialNavi.NaviPostion.Buttom, "t_25", () => Story_3_2(end));
    }

    private void Story_3_2(Action end) => Explain(TutorialNavi.NaviPostion.Buttom, "t_26", () => Story_3_3(end));

    private void Story_3_3(Action end)
    {
        SetTutorialIndex(AllExplained);
        Explain(TutorialNavi.NaviPostion.Buttom, "t_27", () =>
        {
            DestroyNaviPanle();
            end();
        });
    }

    private void PointAt(string button, Vector2 arrow)
    {
        TutorialManager.CreateTutorialNavi();
        Lift(button, AnchorPresets.BottomRight, DestroyNaviPanle, arrow);
        tutorialNavi!.SetActiveNaviWindow(false);
    }

    private void Lift(string path, AnchorPresets place, Action? click = null, Vector2? arrow = null)
    {
        Node lifted = tutorialNavi!.SetNaviTarget(CanvasUI.Part(path), click, place);
        if (arrow is { } position)
            tutorialNavi.SetNaviArrow(lifted, TutorialNavi.ArrowDirection.Top).AnchoredPosition = position;
    }

    private void Explain(TutorialNavi.NaviPostion place, string key, Action? tapped = null)
    {
        tutorialNavi!.SetNaviPostion(place, _texts[key]);
        tutorialNavi.SetFullScreenTapEvent(tapped);
    }
}
