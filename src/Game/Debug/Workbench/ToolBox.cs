using Game.App;

namespace Game.Debug;

/// <summary>What lies on the workbench in every scene.</summary>
internal static class ToolBox
{
    private const string Tools = "工具";
    private const string Ways = "去別處";

    private static readonly (string Name, string Step)[] Rooms =
    [
        ("標題", "go Title"), ("大廳", "go Home"), ("劇目", "go StorySelect"), ("艙房", "go MiniGame"), ("攤子", "go Shop"), ("摸彩", "go Gacha"), ("畫廊", "go Gallery"),
        ("差事", "go Mission"), ("樣品", "go Sample"),
    ];

    public static OptionContainer Pack(Workbench bench)
    {
        var box = new OptionContainer();
        box.AddAction("回報", () => DebugLogSendSystem.instance?.openMenu(), Tools, 0);
        box.AddAction("看板", () => Template.Of("debug/Board").Create(bench.Node), Tools, 0);
        box.AddAction("整份存檔", () => DebugMenu.ShowDebugMenu(nameof(DebugMenu.DebugMenu_CommonApp)), Tools, 0);
        box.AddAction("內容從哪裡來", () => ExtendedBehaviour.GC_PopupController.ShowPopupTemplate(Popup.M, "內容從哪裡來", Template.Of("debug/Sources"), "btn_close"), Tools, 0);
        box.AddValue("記憶體", () => AllocMem.Instance is not null, ShowMemory, Tools, 0);
        foreach ((string name, string step) in Rooms)
            box.AddAction(name, () => bench.Do(step), Ways, 0);
        box.AddAction("試場", () => Scenes.Open("ExampleTest"), Ways, 0);
        return box;
    }

    private static void ShowMemory(bool isShown)
    {
        if (isShown)
            Template.Of("debug/Memory").Create();
        else
            AllocMem.Instance?.Node.Destroy();
    }
}
