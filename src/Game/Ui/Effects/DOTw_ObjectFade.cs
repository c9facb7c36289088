namespace Game.Ui;

/// <summary>Fades its node in or out. Taps are blocked meanwhile, and unblocked at the end, even if the fade is stopped early.</summary>
public sealed partial class DOTw_ObjectFade : Component
{
    private const float DefaultFadeTime = 0.5f;

    private Tween? _fade;
    private Action? _then;

    /// <summary>Whether taps are blocked during a fade.</summary>
    public bool SetTapBlockAutoChange { private get; set; } = true;

    [FromContent]
    public void AlphaFadeIn() => AlphaFadeIn(null);

    public void AlphaFadeIn(Action? callback, float delay = 0f, float fadeTime = DefaultFadeTime)
    {
        _then = callback;
        AlphaFade(delay, 0f, 1f, fadeTime, callEventFlg: true, sequenceKillFlg: true);
    }

    /// <param name="sequenceKillFlg">Hides the node after it has faded out.</param>
    public void AlphaFade(float delay, float startvalue, float endvalue, float fadeTime, bool callEventFlg, bool sequenceKillFlg)
    {
        IDisposable? taps = SetTapBlockAutoChange ? Taps.Block(this) : null;
        Group group = Get<Group>()!;
        group.Alpha = startvalue;
        Node.Active = true;
        _fade = group.FadeTo(endvalue, fadeTime).Delay(delay).OnDone(() =>
        {
            if (callEventFlg)
                _then?.Invoke();
            if (sequenceKillFlg && endvalue == 0f)
                Node.Active = false;
        }).OnKill(() => taps?.Dispose());
    }

    /// <summary>Stops the fade where it is, without calling back.</summary>
    public void SequenceKill() => _fade?.Kill();

    protected override void OnDisabled() => SequenceKill();
}
