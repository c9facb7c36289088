namespace Game.MiniGame;

/// <summary>The gauge for a workplace's experience on its current level.</summary>
public sealed class SpotLvGage : TimeJobGameAbstract
{
    private const float Width = 536f;
    private const float ShortWidth = 316f;

    // Set by the template
    public Slider slider = null!;
    public Image img_Gage = null!;

    /// <summary>Returns true if it is full. Then the workplace can be renovated, unless this is the last level.</summary>
    public bool SetSliderRange(int level, int exp)
    {
        if (level >= TimeJobGame_MainManager.MaxSpotLv)
        {
            (slider.Least, slider.Most) = (0f, 1f);
            slider.SetWithoutNotice(1f);
            ChangeGageUI(2);
            return true;
        }
        slider.Least = level == 1 ? 0 : TimeJobGame_MainManager.DropDataList[level - 2].SpotRequiredExp;
        slider.Most = TimeJobGame_MainManager.DropDataList[level - 1].SpotRequiredExp;
        slider.SetWithoutNotice(exp);
        bool isFull = exp >= slider.Most;
        ChangeGageUI(isFull ? 1 : 0);
        return isFull;
    }

    /// <summary>Shortens it for a button beside it, or restores it.</summary>
    public void FitBeside(bool hasButton) => Node.SizeDelta = Node.SizeDelta with { X = hasButton ? ShortWidth : Width };

    /// <param name="mode">0: filling; 1: full; 2: last level.</param>
    public void ChangeGageUI(int mode)
    {
        img_Gage.Sprite = Assets.Sprite(mode == 0 ? "Atlas_AssistCommon/gauge_fill" : "Atlas_AssistCommon/gauge_fill_full");
        Node.Part("img_gagemax").Active = mode == 1;
        Node.Part("img_lvmax").Active = mode == 2;
    }
}
