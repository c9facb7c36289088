using System.Numerics;

namespace Game.App;

/// <summary>Earned coins that fly to the counter, one by one, up to thirty.</summary>
public sealed class Coin_Reward : RewardFlight
{
    private const int Most = 30;

    /// <summary>Positions are in screen coordinates.</summary>
    public void startCoinEffect(int coinNo, Vector2 startPos, Vector2 endPos, float spanTime, float delayTime, bool isFever) =>
        Burst(Template.Of("coin_s"), Math.Min(coinNo, Most), startPos, delayTime, isFever, coin => Fly(coin, endPos, spanTime));

    public void DestroyCoinEffect() => Clear();
}
