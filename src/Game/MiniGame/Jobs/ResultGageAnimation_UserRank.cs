using System.Collections;

namespace Game.MiniGame;

/// <summary>The gauge of the player's rank, which may rise by several at once.</summary>
public sealed class ResultGageAnimation_UserRank : ResultGageAnimation
{
    private Json_UserInfo _old = new();
    private int _newExp;

    public void InitUI(Json_UserInfo before, Json_UserInfo after)
    {
        (_old, _newExp) = (before, after.Exp);
        InitUI(before.Lv, before.Exp, after.Exp);
    }

    public override IEnumerator PlayGageAnimation()
    {
        TextAddValueAnimation();
        for (int rank = _old.Lv; rank < UserInfoManager.MaxUserRank; rank++)
        {
            yield return GageAnimation(MathF.Min(_newExp, slider.Most));
            if (_newExp < slider.Most)
                yield break;
            LevelUpTextAnimation(rank + 1);
            SetSliderRange(rank + 1, 0);
            if (_newExp == (int)slider.Least)
                yield break;
        }
    }

    protected override void SetSliderRange(int level, int exp)
    {
        if (level >= UserInfoManager.MaxUserRank)
            Fill(0f, 1f, 1f);
        else
            Fill(UserInfoManager.UserInfoTable[level].RankExp, UserInfoManager.UserInfoTable[level + 1].RankExp, exp);
    }
}
