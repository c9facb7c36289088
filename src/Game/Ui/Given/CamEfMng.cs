// Nothing in the game calls these: its classes offer them to whoever builds on them, and they work.

namespace Game.Ui;

public sealed partial class CamEfMng
{
    public void BlurOnOff(enumTgLay layer, float start, float end, float duration) =>
        BlurOn(layer, true, start, end, duration, () => BlurOff(layer, true, end, start, duration));

    public void RedialBlurOnOff(enumTgLay layer, float start, float end, float duration) =>
        RedialBlurOn(layer, true, start, end, duration, () => RedialBlurOff(layer, true, end, start, duration));
}
