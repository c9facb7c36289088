// These members work, but the game itself does not call them.

namespace Game.Ui;

public sealed partial class FadeMng
{
    public void FadeWrapBlack_BlackToAlpha(float inSeconds, Action? betweenAction = null, Action? endAction = null, Ease inEase = Ease.Linear)
    {
        betweenAction?.Invoke();
        FadeInBlack(inSeconds, endAction, ease: inEase);
    }
}
