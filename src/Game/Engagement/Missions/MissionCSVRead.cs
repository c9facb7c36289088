using Game.App;

namespace Game.Engagement;

public sealed class MissionCSVRead : CSVReadBase<SM_Mission>
{
    protected override (string Tag, string Sheet)[] CachesCSVData() =>
    [
        ("mission", "AppMission_UI"),
        ("mission", "AppMission_Contents"),
        ("mission", "AppMission_Daily"),
        ("mission", "AppMission_Normal"),
        ("mission", "AppMission_Beginner"),
    ];
}
