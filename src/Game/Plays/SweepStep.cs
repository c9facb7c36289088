using System.Numerics;
using Game.App;
using Game.MiniGame;

namespace Game.Plays;

/// <summary>The step of a play in which a player only sweeps the cabin, and the results are printed.</summary>
internal static class SweepStep
{
    private const double TapSeconds = 0.35;
    private const int Finger = 0;

    public static void AddTo(Steps steps) => steps.Add("sweep SECONDS", Sweep);

    private static IEnumerable<string?> Sweep(StepLine line)
    {
        double begun = Clock.Time;
        double end = begun + line.Seconds(0);
        int rank = UserInfoManager.GetUserInfo.Lv;
        for (double next = begun; Clock.Time < end;)
        {
            yield return null;
            if (Clock.Time < next || !Taps.Enabled || Aim() is not { } aim)
                continue;
            next = Clock.Time + TapSeconds;
            Input.Press(Finger, aim);
            yield return null;
            Input.Release(Finger);
            if (UserInfoManager.GetUserInfo.Lv == rank)
                continue;
            rank = UserInfoManager.GetUserInfo.Lv;
            line.Output.WriteLine($"rank {rank} after {Clock.Time - begun:F0} s, {CoinManager.GetCoinSumValue} coins");
        }
        line.Output.WriteLine($"rank {rank}, {CoinManager.GetCoinSumValue} coins");
    }

    /// <summary>Returns the position of a piece of dirt, or any point when a popup has to be closed; null if there is nothing to sweep.</summary>
    private static Vector2? Aim()
    {
        if (AppScene.Popup!.isPopupShowing)
            return Vector2.Zero;
        if (Tree.First<TapJobGame_Trash>() is not { } trash)
            throw new StepException("the cabin is not open");
        return Array.Find([.. trash.GetParentPanel.Children], piece => piece.Get<TrashObject>() is { isTrashTap: true })?.WorldPosition;
    }
}
