using Game.App;

namespace Game.MiniGame;

public sealed class CSVRead_MiniGame : CSVReadBase<SM_MiniGame>
{
    protected override (string Tag, string Sheet)[] CachesCSVData() =>
    [
        ("minigame", "MiniGame_UI"),
        ("minigame", "MiniGame_ShareReward"),
        ("minigame", "TimeJobGame_CollectionData"),
        ("minigame", "TimeJobGame_ArchiveData"),
        ("minigame", "TimeJobGame_DropTable01"),
        ("minigame", "TimeJobGame_SpotRenovation"),         // this sheet and the next are empty: their data is in content/tables
        ("minigame", "MiniGame_UserInfoTable"),
        ("minigame", "MiniGame_RankUpReward"),
        ("minigame", "TapJobGame_SkinData"),
        ("minigame", "TapJobGame_RoomData"),
        ("minigame", nameof(TapJobGame_Talk)),
        ("tutorial", "Tutorial_TapGame"),
    ];
}
