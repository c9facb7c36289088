using Game.App;
using Game.Framework;

namespace Game.Debug;

/// <summary>The tools that the workbench has in every scene.</summary>
internal static class ToolBox
{
    private const string Tools = "工具";
    private const string Ways = "去別處";

    private static readonly (string Name, string Scene)[] Rooms =
    [
        ("標題", "Title"), ("大廳", "Home"), ("故事", "StorySelect"), ("商店", "Shop"), ("影卡", "Gacha"), ("圖鑑", "Gallery"), ("任務", "Mission"), ("樣品", "Sample"),
    ];

    public static OptionContainer Pack(Workbench bench)
    {
        var box = new OptionContainer();
        box.AddAction("回報", () => DebugLogSendSystem.instance?.openMenu(), Tools, 0);
        AddWindow("看板", ShowBoard);
        AddWindow("整份存檔", () => DebugMenu.ShowDebugMenu(nameof(DebugMenu.DebugMenu_CommonApp)));
        AddWindow("內容從哪裡來", ShowSources);
        box.AddValue("記憶體", () => AllocMem.Instance is not null, ShowMemory, Tools, 0);
        foreach ((string name, string scene) in Rooms)
            box.AddAction(name, () => bench.Do($"go {scene}"), Ways, 0);
        box.AddAction("打掃", () => GoToWork(MiniGameMode.TapJob), Ways, 0);
        box.AddAction("打工", () => GoToWork(MiniGameMode.TimeJob), Ways, 0);
        return box;

        // Both jobs are in the same scene
        void GoToWork(MiniGameMode job)
        {
            GlobalData.MiniGame_Mode = job;
            if (Scenes.Active == nameof(SceneName.MiniGame))
                SceneLoadManager.Instance!.RefreshThisScene();
            else
                bench.Do("go MiniGame");
        }

        // A scene that was opened by itself has no popups
        void AddWindow(string name, Action open) => box.AddAction(name, () =>
        {
            if (AppScene.Popup is null)
                bench.ShowAnswer("這一場是單獨打開的，沒有視窗");
            else
                open();
        }, Tools, 0);
    }

    /// <summary>Opens the board, if it is not open yet. It belongs to the scene and is removed with it, because it stops the clock.</summary>
    private static void ShowBoard()
    {
        if (Tree.First<UIManager>() is null)
            Template.Of("debug/Board").Create(ExtendedBehaviour.GC_PopupController.PopupPanel);
    }

    private static void ShowSources()
    {
        if (Tree.First<AB_Selector_Manager>() is null)
            ExtendedBehaviour.GC_PopupController.ShowPopupTemplate(Popup.M, "內容從哪裡來", Template.Of("debug/Sources"), "btn_close");
    }

    private static void ShowMemory(bool isShown)
    {
        if (isShown)
            Template.Of("debug/Memory").Create();
        else
            AllocMem.Instance?.Node.Destroy();
    }
}
