using Game.App;

namespace Game.Gacha;

public sealed class CSVRead_Gacha : CSVReadBase<SM_Gacha>
{
    protected override (string Tag, string Sheet)[] CachesCSVData() =>
    [
        ("gacha", "Gacha_UI"),
        ("gacha", "Gacha_DataA"),
        ("gacha", "Gacha_Explain"),
        ("gacha", "Gacha_CardData"),
        ("gallery", "Gallery_SPStill"),
    ];
}
