using System.Collections;

namespace Game.MiniGame;

/// <summary>The gauge of the workplace. When it is full, it waits for a renovation.</summary>
public sealed class ResultGageAnimation_SpotLv : ResultGageAnimation
{
    public Image SpotLabel = null!;                     // set by the template
    public Node img_gagemax = null!;

    private json_TimeJob_SpotData _spot = new();
    private int _oldExp;

    public void InitUI(json_TimeJob_SpotData spot, int oldExp)
    {
        (_spot, _oldExp) = (spot, oldExp);
        img_gagemax.Active = false;
        InitUI(spot.Lv, oldExp, spot.Exp);
        Text_Value.Value = $"Lv.{spot.Lv}";
    }

    public void SetSpotLabel(string name, Sprite sprite)
    {
        SpotLabel.Sprite = sprite;
        SpotLabel.Node.Part<Text>("Text").Value = name;
    }

    public override IEnumerator PlayGageAnimation()
    {
        TextAddValueAnimation();
        if (_spot.Lv >= TimeJobGame_MainManager.MaxSpotLv)
            yield break;
        yield return GageAnimation(_spot.Exp);
        if (_spot.Exp < slider.Most)
            yield break;
        if (_spot.Exp > _oldExp)
            Game.Ui.AudioExtentions.Play("ui/coinget");
        img_gagemax.Active = true;
    }

    protected override void SetSliderRange(int level, int exp)
    {
        if (level >= TimeJobGame_MainManager.MaxSpotLv)
            Fill(0f, 1f, 1f);
        else
            Fill(level == 1 ? 0 : TimeJobGame_MainManager.DropDataList[level - 2].SpotRequiredExp, TimeJobGame_MainManager.DropDataList[level - 1].SpotRequiredExp, exp);
    }
}
