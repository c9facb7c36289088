using Game.App;
using Game.Framework;
using Game.Framework.Util;

namespace Game.MiniGame;

/// <summary>The jobs on board: somebody is sent to work, and goes on while the player is away.</summary>
public sealed partial class TimeJobGame_MainManager : ExtendedBehaviour<SM_MiniGame>
{
    public const int MaxSpotLv = 10;

    /// <summary>All pieces of a place.</summary>
    private const int WholeCollection = 9;

    private static readonly PerWorld<List<TimeJobGame_DropData>> _SODB_TimeJobGame_DropData =
        new(() => TableAsset.Load<SODB_TimeJobGame_DropData>("SODB_TimeJobGame_DropData")?.SODataBase ?? []);

    // Set by the scene file
    public TimeJobGame_Result GC_Result = null!;
    public TimeJobGame_CreateReward GC_CreateReward = null!;
    public Node Panel_TimeJob = null!;

    /// <summary>The levels of a place; level 1 stands first.</summary>
    public static IReadOnlyList<TimeJobGame_DropData> DropDataList => _SODB_TimeJobGame_DropData.Value;

    public TimeJobGame_PlayingSpot GC_PlayingSpot => Panel_TimeJob.Part<TimeJobGame_PlayingSpot>("UI_TimeJob");

    /// <summary>What the things that were found there save: two in a hundred each, and all nine of them twenty.</summary>
    /// <param name="_isShowData">In hundredths, to be read; else as a share.</param>
    public static float GetPercentageToShorten(json_TimeJob_SpotData spot, bool _isShowData)
    {
        int count = spot.Collection.Count(digit => digit == '1');
        float percentage = count == WholeCollection ? 20f : 2f * count;
        return _isShowData ? percentage : percentage / 100f;
    }

    /// <summary>How many seconds a job of so many minutes takes there.</summary>
    public static int GetConvertedSecondsJobTime(int _MinutesJobTime, json_TimeJob_SpotData spot)
    {
        int seconds = 60 * _MinutesJobTime;
        return seconds - (int)Math.Floor(seconds * (double)GetPercentageToShorten(spot, _isShowData: false));      // the share is as coarse as it was saved
    }

    public void ShowGame()
    {
        GlobalData.MiniGame_Mode = MiniGameMode.TimeJob;
        Panel_TimeJob.Active = true;
        HideNowLoadingView(0.8f);
    }

    public void HideGame() => Panel_TimeJob.Active = false;
}
