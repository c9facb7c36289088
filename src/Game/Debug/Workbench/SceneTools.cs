using System.Collections;
using Game.App;
using Game.Engagement;
using Game.Framework;
using Game.Home;
using Game.MiniGame;
using Game.Story;
using Game.Title;

namespace Game.Debug;

// The tools of each scene. If you need another one for an afternoon, add a line here.

public sealed class SRDebug_Title : SRDebugBase
{
    protected override void StartAction()
    {
        SM_Title scene = Tree.First<SM_Title>()!;
        AddOptionMethod("播預告片", scene.Btn_Video_Click);
        AddOptionMethod("清除下載", scene.Btn_AssetbundleClearCache_Click);
        AddOptionMethod("加演終場", Tree.First<TitleAnimation>()!._DebugChangeShuttle);
    }
}

public sealed class SRDebug_Home : SRDebugBase
{
    protected override void StartAction()
    {
        AddOptionMethod("過一天", () => Workbench.Instance!.Do("clock +1d"));
        AddOptionMethod("收到禮物", () => Tree.First<PresentBoxManager>()!.CreatePresentRecord(enumPresentType.AppItem, AppItemKey.appitem_coin, 300, enumPresentReason.Trouble,
            _ => Tree.First<SM_Home>()?.ShowPresentBtn()));
    }
}

public sealed class SRDebug_StorySelect : SRDebugBase
{
    private static StageDataManager Stages => StageDataManager.Instance!;

    protected override void StartAction()
    {
        AddOptionMethod("全部演過", () => Change(() =>
        {
            foreach (StoryStatus stage in StageDataManager.SODB_StoryStatus.SODataBase)
                Stages.SetFlag_StageClear(stage.StoryNo, nextStage: null, lineAnimation: false, debug: false, sync: false);
            OpenChapters(true);
        }));
        AddOptionMethod("都沒演過", () => Change(() =>
        {
            Stages.ResetStageJson();
            OpenChapters(false);
        }));
        foreach (StoryChapterTitle story in StageDataManager.StorySelect_SpecialChapters)
            AddOptionMethod(story.Title, () => Tree.First<SM_StorySelect>()!.StorySelect_SpecialStageController.Debug_ClearConfirmation(story.StoryNo));
    }

    private static void OpenChapters(bool isOpen)
    {
        foreach (StoryChapterTitle chapter in StageDataManager.StorySelect_NormalChapters)
            Stages.Set_ChapterRelease(chapter.StoryNo, isOpen);
    }

    private static void Change(Action change)
    {
        PPManager.Together(change);
        SceneLoadManager.Instance!.RefreshThisScene();
    }
}

public sealed class SRDebug_GameScene : SRDebugBase
{
    protected override void StartAction()
    {
        SM_GameDebug writers = Tree.First<SM_GameDebug>()!;
        Run(FillBag(writers.SceneManager));
        AddOptionMethod("幕後", () => OpenAlone(writers.ShowSettingPanel));
        AddOptionMethod("旗標", () => OpenAlone(writers.ShowDebugLog));
        AddOptionMethod("看一個人", () => CharaAnimCheck.Open());
        AddOptionMethod("誰說什麼", () => DebugMenu.ShowDebugMenu(nameof(DebugMenu.DebugMenu_Game)));
    }

    /// <summary>Closes all popups first: the one to open may already be among them.</summary>
    private static void OpenAlone(Action open)
    {
        ExtendedBehaviour.GC_PopupController.PopupClose(isAll: true);
        open();
    }

    /// <summary>Adds the writer's items once the stage has started, because its bag is empty at first.</summary>
    private static IEnumerator FillBag(SM_StoryGame scene)
    {
        yield return Waits.Until(() => scene.IsPlaying);
        DebugFakeItemMenuController.GetItemFromPP(scene.ItemsController);
    }
}

public sealed class SRD_Minigame : SRDebugBase
{
    private const string Wages = "工錢";
    private const string NoWages = "先領工錢";

    private static readonly string[] Spots = ["餐廳", "廚房", "前廳", "酒吧"];
    private static readonly (string Name, string Pocket)[] Pockets = [("賺到銅錢", "Coin"), ("撿到小的", "Treasure_n"), ("撿到大的", "Treasure_r")];
    private static readonly (string Name, string Motion)[] Motions =
        [("蓋章", nameof(ResultIcon.PlayAnimation_Coin)), ("放箱子", nameof(ResultIcon.PlayAnimation_Treasure_View)), ("開箱子", nameof(ResultIcon.PlayAnimation_Treasure_Open))];

    protected override void StartAction()
    {
        SM_MiniGame scene = Tree.First<SM_MiniGame>()!;
        Template.Of("debug/HiddenRoom").Create(scene.SceneObject.CanvasUI, room =>
        {
            room.Name = "Panel_DebugMode";
            room.Active = false;
        });
        AddOptionVariable("飛快打掃", () => scene.TapJobGameMainMng.isBlackMode, _ => scene.TapJobGameMainMng.GC_CharacterMove.Btn_BlackMode_Click());
        AddOptionMethod("灰塵有多少", () => InCabin(ShowStates));
        AddOptionMethod("從頭教打掃", () => InCabin(cabin => cabin.Btn_TutorialStart_Click()));
        AddOptionMethod("請立秋來", () => InCabin(cabin => cabin.Create_HelpBell(isGold: true, addExp: 0, helpChara: 5)));
        AddOptionMethod("隱藏的房間", scene.Btn_DebugRoom_Click);
        foreach ((int number, string name) in Spots.Index())
            AddOptionMethod($"調整{name}", () => Change((JobSpot)number));
        AddWagesTools(scene.TimeJobGameMainMng.GC_Result);
        AddOptionVariable("點了就改收藏", () => TimeJobGame_Collection.isDebugChangeHaveMode, _ => TimeJobGame_Collection.Btn_DebugChangeHaveMode_Click(), Wages);
    }

    protected override void OnUpdate(float delta) => Tree.First<TapJobGame_CharacterMove>()?.CheckBlackMode();

    private static void InCabin(Action<TapJobGame_MainManager> act)
    {
        if (Tree.First<TapJobGame_MainManager>() is { IsLive: true } cabin)
            act(cabin);
        else
            AppScene.instance?.ShowOverflowNotice("先到打掃的房間");
    }

    /// <summary>Shows the figures of the dust, or hides them.</summary>
    private static void ShowStates(TapJobGame_MainManager cabin)
    {
        if (cabin.GC_MainUI.Node.Find("DebugMenu") is { } board)
            board.Destroy();
        else
            Template.Of("debug/CabinStates").Create(cabin.GC_MainUI.Node, made => made.Name = "DebugMenu");
        cabin.DebugVireStates();
    }

    /// <summary>Adds tools that replay the animations of work and wages.</summary>
    private void AddWagesTools(TimeJobGame_Result result)
    {
        foreach ((string name, string pocket) in Pockets)
            AddOptionMethod(name, () => With<TimeJobGame_AcquisitionStatus>("先去看誰在上工", pockets => pockets.Btn_AnimationTest_Click(pocket)), Wages);
        AddOptionMethod("再領一次", () => With<Result_Popup>(NoWages, _ => result.Debug_CreateResult()), Wages);
        AddOptionMethod("再漲一次", () => With<Result_Popup>(NoWages, _ => result.Debug_CreateResult_GageAnim()), Wages);
        foreach ((string name, string motion) in Motions)
            AddOptionMethod(name, () => With<Result_Popup>(NoWages, window => window.Content.GetAllBelow<ResultIcon>().ToList().ForEach(icon => icon.Btn_DebugEvent_Click(motion))), Wages);
        AddOptionVariable("幾倍快", () => Clock.Scale, Result_Popup.AnimationTime, Wages);
    }

    private static void With<T>(string whyNot, Action<T> act) where T : Component
    {
        if (Tree.First<T>() is { } found)
            act(found);
        else
            AppScene.instance?.ShowOverflowNotice(whyNot);
    }

    /// <summary>Opens the tool for a place. Its card must be on screen, because it shows the changes.</summary>
    private static void Change(JobSpot spot)
    {
        if (Tree.All<SpotController>().Find(card => card.ThisJobSpot == spot) is not { } card)
        {
            AppScene.instance?.ShowOverflowNotice("先到打工的地方");
            return;
        }
        SpotController_DebugMenu menu = null!;
        menu = ExtendedBehaviour.GC_PopupController.ShowPopupTemplate(Popup.L, "調整", Template.Of("debug/Spot"), "btn_close", (PopupCallback _) => menu.DisableDebugMenu(), PopupCloseMode.AutoAll)
            .TemplateObject!.Get<SpotController_DebugMenu>()!;
        menu.EnableDebugMenu(card);
    }
}

public sealed class SRDebug_Gacha : SRDebugBase
{
    protected override void StartAction() => AddOptionMethod("圖卡", () => DebugMenu.ShowDebugMenu(nameof(DebugMenu.DebugMenu_GachaCard)));
}

public sealed class SRDebug_Sample : SRDebugBase
{
    protected override void StartAction()
    {
        AddOptionMethod("試場", () => Scenes.Open("ExampleTest"));
        AddOptionMethod("畫面的樣子", () => Scenes.Open("Looks"));
    }
}
