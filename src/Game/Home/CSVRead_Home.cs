using Game.App;

namespace Game.Home;

public sealed class CSVRead_Home : CSVReadBase<SM_Home>
{
    protected override (string Tag, string Sheet)[] CachesCSVData() =>
    [
        ("gallery", "Gallery_Profile"),
        ("home", "Zuv_Home_Character"),
        ("home", "Zuv_Home_UIText"),
        ("home", "Zuv_Home_Button"),
        ("home", "Zuv_Home_Background"),
        ("home", "Zuv_Home_Presentbox"),
        ("home", "Zuv_Home_ShareText"),
        ("home", "Zuv_Home_Banner"),
        ("home", "Zuv_Home_ShareReward"),
        ("hometalk", "Zuv_Home_Chara_Only"),
        ("hometalk", "Zuv_Home_Chara_Pair"),
        ("storyselect", "StorySelect_MissionData"),
        ("tutorial", "Tutorial_TapGame"),
        ("home", "Zuv_Home_Roulette"),
        ("home", "Zuv_Home_BGM"),
        ("mission", "AppMission_UI"),
        ("mission", "AppMission_Contents"),
        ("mission", "AppMission_Daily"),
        ("mission", "AppMission_Normal"),
        ("mission", "AppMission_Beginner"),
        ("appcommon", "AppCommon_Option"),
        ("home", "Home_Guide"),
    ];
}
