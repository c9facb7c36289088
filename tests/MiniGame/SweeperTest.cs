using Game.App;
using Game.Framework;

namespace Tests;

/// <summary>Begins at the title with somebody of a rank who has had all lessons about the cabin, and is on his way there.</summary>
public abstract class SweeperTest : GameOnServers
{
    protected SweeperTest(int rank)
    {
        NewPlayer();
        ReadAllNews();
        GoToTitle();
        PPManager.SetInt(PPKey.int_Tutorial_TapGame, TutorialManager.TUTORIAL_END_INDEX);
        PPManager.SetInt(PPKey.int_Tutorial_StorySelect, TutorialManager.TUTORIAL_END_INDEX);
        UserInfoManager.SetUserInfo(new Json_UserInfo { Lv = rank, Exp = UserInfoManager.UserInfoTable[rank].RankExp });
        GlobalData.MiniGame_Mode = MiniGameMode.TapJob;
    }
}
