// These members work, but the game itself does not call them.

namespace Game.Ui;

public sealed partial class CamEfMng
{
    public void BlurOnOff(enumTgLay layer, float start, float end, float duration) =>
        BlurOn(layer, true, start, end, duration, () => BlurOff(layer, true, end, start, duration));

    public void RedialBlurOnOff(enumTgLay layer, float start, float end, float duration) =>
        RedialBlurOn(layer, true, start, end, duration, () => RedialBlurOff(layer, true, end, start, duration));
}
