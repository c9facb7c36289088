using Game.App;

namespace Game.Home;

public sealed class CSVRead_Home : CSVReadBase<SM_Home>
{
    protected override (string Tag, string Sheet)[] CachesCSVData() =>
    [
        ("home", "Home_Guide"),
    ];
}
