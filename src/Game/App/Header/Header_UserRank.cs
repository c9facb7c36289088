using System.Globalization;

namespace Game.App;

/// <summary>The player's rank, and his progress towards the next one.</summary>
public sealed class Header_UserRank : ExtendedBehaviour
{
    /// <summary>The delay between the label that floats over a counter and the change of the counter.</summary>
    private const float CountAfterSeconds = 0.15f;

    // Set by the template
    public Slider slider = null!;
    public Text text_rank = null!;
    public Text? text_Exp;
    public DOAnimation_Text TextAnimation = null!;

    public Json_UserInfo UserSaveData { get; set; } = new();

    public void RefreshUserRank(Json_UserInfo? userInfo, int animationAddExpValue, float delayTime)
    {
        UserSaveData = userInfo ?? UserInfoManager.GetUserInfo;
        int rank = UserSaveData.Lv;
        if (animationAddExpValue > 0 && rank < UserInfoManager.MaxUserRank)
            TextAnimation.PlayPlusAnimation(HeaderManager.Amount(animationAddExpValue), delayTime);
        CountAfter(Node, animationAddExpValue, delayTime, () => text_rank.Value = UserSaveData.Lv.ToString(CultureInfo.InvariantCulture));
        if (rank >= UserInfoManager.MaxUserRank)
        {
            SetSlider(0, 1, 1);
            ShowMissing("");
            return;
        }
        int needed = UserInfoManager.UserInfoTable[rank + 1].RankExp;
        CountAfter(Node, animationAddExpValue, delayTime, () => SetSlider(UserInfoManager.UserInfoTable[UserSaveData.Lv].RankExp, needed, UserSaveData.Exp));
        ShowMissing($"還有{needed - UserSaveData.Exp}");
    }

    public void AnimationComplete() => TextAnimation.AnimationComplete();

    /// <summary>Changes a counter after the label that floats over it; without one at once, or the header would appear with an empty or an old counter.</summary>
    internal static void CountAfter(Node counter, int added, float delayTime, Action change)
    {
        if (added > 0 || delayTime > 0f)
            Tween.Call(counter, delayTime + CountAfterSeconds, change);
        else
            change();
    }

    private void ShowMissing(string text)
    {
        if (text_Exp is null)
            return;
        text_Exp.Value = text;
        text_Exp.Node.Active = text != "";                  // without a text, the bar uses the full height
    }

    private void SetSlider(int least, int most, int value)
    {
        slider.Least = least;
        slider.Most = most;
        slider.Value = value;
    }
}
