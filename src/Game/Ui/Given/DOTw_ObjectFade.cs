// These members work, but the game itself does not call them.

namespace Game.Ui;

public sealed partial class DOTw_ObjectFade
{
    [FromContent]
    public void AlphaFadeOut() => AlphaFadeOut(null);

    public void AlphaFadeOut(Action? callback, float delay = 0f, float fadeTime = DefaultFadeTime)
    {
        _then = callback;
        AlphaFade(delay, 1f, 0f, fadeTime, callEventFlg: true, sequenceKillFlg: true);
    }
}
