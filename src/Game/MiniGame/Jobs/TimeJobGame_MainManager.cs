using Game.App;
using Game.Framework;

namespace Game.MiniGame;

/// <summary>The jobs on board: somebody is sent to work, and goes on while the player is away.</summary>
public sealed class TimeJobGame_MainManager : ExtendedBehaviour<SM_MiniGame>
{
    public const int MaxSpotLv = 10;

    // Set by the scene file
    public TimeJobGame_Result GC_Result = null!;
    public TimeJobGame_CreateReward GC_CreateReward = null!;
    public Node Panel_TimeJob = null!;

    public TimeJobGame_PlayingSpot GC_PlayingSpot => Panel_TimeJob.Part<TimeJobGame_PlayingSpot>("UI_TimeJob");

    public void ShowGame()
    {
        GlobalData.MiniGame_Mode = MiniGameMode.TimeJob;
        Panel_TimeJob.Active = true;
        HideNowLoadingView(0.8f);
    }

    public void HideGame() => Panel_TimeJob.Active = false;
}
