using System.Collections;
using System.Globalization;
using Game.Ui;

namespace Game.MiniGame;

/// <summary>A gauge for experience: it fills up, and starts again at each new level.</summary>
public abstract class ResultGageAnimation : TimeJobGameAbstract
{
    private const float SlideWay = 300f;
    private const float Hop = 5f;

    // Set by the template
    public Slider slider = null!;
    public Text Text_Value = null!;
    public Text Text_AddValue = null!;

    /// <summary>Adds the experience from the job.</summary>
    public abstract IEnumerator PlayGageAnimation();

    protected void InitUI(int level, int exp, int newExp)
    {
        Text_Value.Value = Number(level);
        Text_AddValue.Value = $"+{Number(newExp - exp)}";
        Text_AddValue.Alpha = 0f;
        SetSliderRange(level, exp);
    }

    protected abstract void SetSliderRange(int level, int exp);

    /// <summary>The fuller it already is, the longer it takes.</summary>
    protected IEnumerator GageAnimation(float to)
    {
        float share = slider.Most > slider.Least ? (slider.Value - slider.Least) / (slider.Most - slider.Least) : 0f;
        yield return Tween.To(Node, () => slider.Value, slider.SetWithoutNotice, to, 1f + share, Ease.OutQuart);
    }

    protected void TextAddValueAnimation()
    {
        Node text = Text_AddValue.Node;
        float home = text.AnchoredPosition.X;
        Text_AddValue.FadeTo(1f, 0.2f);
        text.MoveXTo(home, 0.8f).From(home + SlideWay);
    }

    protected void LevelUpTextAnimation(int level)
    {
        AudioExtentions.Play("ui/coinget");
        Node text = Text_Value.Node;
        float home = text.AnchoredPosition.Y;
        new Sequence(text)
            .Append(text.MoveYTo(home + Hop, 0.2f))
            .Callback(() => Text_Value.Value = Number(level))
            .Append(text.MoveYTo(home, 0.2f));
    }

    protected void Fill(float least, float most, float value)
    {
        (slider.Least, slider.Most) = (least, most);
        slider.SetWithoutNotice(value);
    }

    private static string Number(int value) => value.ToString(CultureInfo.InvariantCulture);
}
