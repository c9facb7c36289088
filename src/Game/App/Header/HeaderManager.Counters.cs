using System.Globalization;
using System.Numerics;

namespace Game.App;

public sealed partial class HeaderManager
{
    private const float FlightSeconds = 1f;
    private const float FlightStep = 0.05f;

    public Exp_Reward GetComponent_Exp_Reward => Node.Part<Exp_Reward>("Exp_Reward");

    private Coin_Reward CoinFlight => Node.Part<Coin_Reward>("Coin_Reward");

    /// <summary>Formats an amount as in the header.</summary>
    public static string Amount(int value) => value.ToString("#,0", CultureInfo.InvariantCulture);

    // First change the stores, then refresh their counters here. An amount above 0 floats over the counter after the delay.

    public void RefreshHeader_UserRank(bool isHomeMode, int animationAddExpValue, float delayTime)
    {
        if (isHomeMode)
            Common_LvHome.Get<Header_UserRank>()!.RefreshUserRank(null, 0, 0f);
        else
            Common_LvMini.Get<Header_UserRank>()!.RefreshUserRank(null, animationAddExpValue, delayTime);
    }

    public void RefreshHeader_Coin(int animationAddCoinValue, float delayTime) =>
        Common_Coin.Get<Header_Coin>()!.RefreshCoin(animationAddCoinValue, delayTime);

    public void RefreshHeader_StoryKey() => Common_StoryKey.Get<Header_StoryKey>()!.RefreshViewStoryKey();

    /// <summary>Updates coins and story keys, after something was paid or given.</summary>
    public void RefreshHeader_Stores()
    {
        RefreshHeader_Coin(0, 0f);
        RefreshHeader_StoryKey();
    }

    /// <summary>Every player has the special pass.</summary>
    public void RefreshHeader_Specialpass()
    {
        foreach (Node rank in (Node[])[Common_LvHome, Common_LvMini])
        {
            rank.Part("icon_vip").Active = true;
            rank.Part("icon").Active = false;
        }
    }

    /// <summary>Shows the number of coins without animation.</summary>
    public void Refresh_Coin() => Common_Coin.Part<Text>("text_Value").Value = Amount(CoinManager.GetCoinSumValue + CoinManager.TempCoinValue);

    /// <summary>Lets coins fly from a position on the screen to their counter. This does not change the counter.</summary>
    public void Animation_MoveCoin(Vector2 targetPosition, int coinCount)
    {
        if (coinCount > 0)
            CoinFlight.startCoinEffect(coinCount, targetPosition, Common_Coin.Part("icon").WorldPosition, FlightSeconds, FlightStep, isFever: false);
    }

    public void Animation_MoveExp(Vector2 targetPosition, int expCount)
    {
        if (expCount > 0)
            GetComponent_Exp_Reward.startExpEffect(expCount, targetPosition, Common_LvMini.Part("icon").WorldPosition, FlightSeconds, FlightStep,
                isFever: false);
    }

    /// <summary>Removes all coins and experience that are still flying.</summary>
    public void Animation_MoveCoinDestroy()
    {
        CoinFlight.DestroyCoinEffect();
        GetComponent_Exp_Reward.DestroyExpEffect();
    }

    public void Animation_AddTextDestroy()
    {
        Common_LvMini.Get<Header_UserRank>()!.AnimationComplete();
        Common_Coin.Get<Header_Coin>()!.AnimationComplete();
    }
}
