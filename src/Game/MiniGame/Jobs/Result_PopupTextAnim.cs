using System.Numerics;
using Game.App;
using Game.Ui;

namespace Game.MiniGame;

/// <summary>Drops "下班了！" into the picture, with rays of light behind it.</summary>
public sealed class Result_PopupTextAnim : ExtendedBehaviour
{
    private const float FallSeconds = 0.68f;
    private const float CrackAfterSeconds = 0.5f;
    private const float FlashSeconds = 1f;
    private const float TurnSeconds = 90f;

    // Set by the template
    public Image goMainTextImg = null!;
    public Image goTextImgWhite = null!;
    public Image goTextImgBg = null!;
    public Particles Bits = null!;
    public Curve aCurveTextScale = null!;
    public Curve aCurveTextBgScale = null!;

    public void textAnime()
    {
        goTextImgWhite.Node.Active = goTextImgBg.Node.Active = false;
        goMainTextImg.Node.ScaleTo(1f, FallSeconds).From(new Vector2(2f)).Ease(aCurveTextScale).OnDone(flashText);
        goMainTextImg.FadeTo(1f, FallSeconds, Ease.Linear).From(0f);
        Wait(CrackAfterSeconds, () =>
        {
            AudioExtentions.Play("ui/assist_cracker");
            Device.Current.Vibrate(Haptic.Failure);
            Bits.Play();
        });
    }

    private void flashText()
    {
        goTextImgWhite.Node.Active = goTextImgBg.Node.Active = true;
        goTextImgWhite.Node.ScaleTo(1.3f, FlashSeconds);
        goTextImgWhite.FadeTo(0f, FlashSeconds).From(0.43f).Ease(aCurveTextBgScale);
        goTextImgBg.Node.ScaleTo(1f, FlashSeconds).From(new Vector2(0.5f)).Ease(aCurveTextBgScale);
        goTextImgBg.Node.TurnTo(-360f, TurnSeconds, Ease.Linear).Loops(Tween.Forever);
    }
}
