// These members work, but the game itself does not call them.

using System.Collections;

namespace Game.Story;

public sealed partial class GA_chap8_endflag
{
    public Curve a_curve_back = null!;                  // set by the template

    /// <summary>Removes a lamp again.</summary>
    [FromContent]
    public void GetStampAnimation_back(Node star) => Run(TakeBack(star.Get<Image>()!));

    private IEnumerator TakeBack(Image star)
    {
        yield return Waits.Seconds(_DelayTimer);
        star.Node.ScaleTo(FirstScale, fStampSpan).Ease(a_curve_back);
        star.FadeTo(0f, fStampSpan).Ease(a_curve_back);
    }
}
