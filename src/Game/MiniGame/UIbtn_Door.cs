using Game.App;
using Game.Framework;

namespace Game.MiniGame;

/// <summary>The door between the two games. It tells how the jobs are doing.</summary>
public sealed class UIbtn_Door : ExtendedBehaviour<SM_MiniGame>
{
    /// <summary>The door is seen while the cabin is cleaned.</summary>
    [FromContent]
    public void OnEnableEvent_TapGame()
    {
    }

    /// <summary>The door is seen where the jobs are given out.</summary>
    [FromContent]
    public void OnEnableEvent_TimeGame()
    {
    }

    [FromContent]
    public void Btn_ModeChange_Click()
    {
        if (GlobalData.MiniGame_Mode == MiniGameMode.TapJob)
            SceneManager.SelectMiniGameMode(MiniGameMode.TimeJob);
        else if (GlobalData.MiniGame_Mode is MiniGameMode.TimeJob or MiniGameMode.TimeJobPlay)
            SceneManager.SelectMiniGameMode(MiniGameMode.TapJob);
    }
}
