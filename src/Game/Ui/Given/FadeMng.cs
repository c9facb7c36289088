// Nothing in the game calls these: its classes offer them to whoever builds on them, and they work.

namespace Game.Ui;

public sealed partial class FadeMng
{
    public void FadeWrapBlack_BlackToAlpha(float inSeconds, Action? betweenAction = null, Action? endAction = null, Ease inEase = Ease.Linear)
    {
        betweenAction?.Invoke();
        FadeInBlack(inSeconds, endAction, ease: inEase);
    }
}
