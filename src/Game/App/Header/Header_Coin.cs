namespace Game.App;

public sealed class Header_Coin : ExtendedBehaviour
{
    // Set by the template
    public Text text_Value = null!;
    public DOAnimation_Text TextAnimation = null!;

    public void RefreshCoin(int animationAddCoinValue, float delayTime)
    {
        int count = CoinManager.GetCoinSumValue + CoinManager.TempCoinValue;
        if (animationAddCoinValue > 0)
            TextAnimation.PlayPlusAnimation(HeaderManager.Amount(animationAddCoinValue), delayTime);
        Header_UserRank.CountAfter(Node, animationAddCoinValue, delayTime, () => text_Value.Value = HeaderManager.Amount(count));
    }

    public void AnimationComplete() => TextAnimation.AnimationComplete();
}
