namespace Game.MiniGame;

/// <summary>Now and then the kitchen sends something down that makes her sweep faster.</summary>
public sealed class TapJobGame_FeverPresentBox : TapJobGameAbstract
{
    private static readonly PerWorld<bool> MayCount = new(() => true);

    /// <summary>The time to the next one passes.</summary>
    public static bool isFeverPresentBoxUpdate { get => MayCount.Value; set => MayCount.Value = value; }
}
