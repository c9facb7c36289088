using Game.App;
using Game.Framework;

namespace Tests;

/// <summary>Starts at the title with a player of a given rank who has completed all lessons about the cabin, and is on his way there.</summary>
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
