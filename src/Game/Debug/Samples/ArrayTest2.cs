using Game.App;

namespace Game.Debug;

/// <summary>Groups a roster by club.</summary>
public sealed class ArrayTest2 : ExtendedBehaviour<SceneBaseManager>
{
    private static readonly NameList[] Roster =
    [
        new("サッカー部", "穀雨", 15), new("サッカー部", "白露", 16), new("サッカー部", "立秋", 15), new("サッカー部", "霜降", 18),
        new("バスケ部", "清明", 14), new("バスケ部", "小寒", 14),
        new("テニス部", "立冬", 20), new("テニス部", "夏至", 21), new("テニス部", "冬至", 14),
        new("帰宅部", "大寒", 56),
    ];

    public Text DebugLog = null!;                       // set by the scene file

    public List<List<NameList>> ListData_Club { get; private set; } = [];

    /// <summary>Shows all clubs but one.</summary>
    [FromContent]
    public void Btn_ShowClub_Click()
    {
        DebugLog.Value = string.Concat(Roster.Index().Select(entry => $"名簿 [Index:{entry.Index}] group:{entry.Item.Group} name:{entry.Item.Name} age:{entry.Item.Age}\n"));
        ListData_Club = [.. Roster.GroupBy(member => member.Group).Where(club => club.Key != "バスケ部").Select(club => club.ToList())];
    }

    public sealed record NameList(string Group, string Name, int Age);
}
