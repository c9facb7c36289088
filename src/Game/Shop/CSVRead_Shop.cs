using Game.App;

namespace Game.Shop;

public sealed class CSVRead_Shop : CSVReadBase<SM_Shop>
{
    protected override (string Tag, string Sheet)[] CachesCSVData() =>
    [
        ("shop", "Shop_UI"),
        ("home", "Zuv_Home_BGM"),
    ];
}
