namespace Game.Debug;

/// <summary>What lies on the workbench in every scene.</summary>
internal static class ToolBox
{
    private const string Ways = "去別處";

    private static readonly (string Name, string Step)[] Rooms =
    [
        ("標題", "go Title"), ("大廳", "go Home"), ("劇目", "go StorySelect"), ("艙房", "go MiniGame"), ("攤子", "go Shop"), ("摸彩", "go Gacha"), ("畫廊", "go Gallery"),
        ("差事", "go Mission"), ("樣品", "go Sample"),
    ];

    public static OptionContainer Pack(Workbench bench)
    {
        var box = new OptionContainer();
        foreach ((string name, string step) in Rooms)
            box.AddAction(name, () => bench.Do(step), Ways, 0);
        return box;
    }
}
