// These members work, but the game itself does not call them.

using System.Collections;
using Game.Ui;

namespace Game.Story;

/// <summary>An animation that opens or closes a stage. After its end the player's tap starts a light and a last fade, then the callback is called.</summary>
public abstract class StagePresentation : SpineBase
{
    private const float BeforeFadeSeconds = 1f;
    private const float FadeSeconds = 1.5f;

    // Set by the template
    public Node? goCircleAnim;
    public Node? goTap_Ok;
    public Node? goLastFade;

    private bool _isClosing;
    private IDisposable? _taps;

    protected virtual string ClosingSound => "effect_start";

    /// <summary>Returns false if there is no such animation, and nothing to wait for.</summary>
    protected bool Play(string clip)
    {
        goCircleAnim?.Active = false;
        goTap_Ok?.Active = false;
        if (!skanime.Has(clip) || skanime.Play(clip, loops: false, mixSeconds: 0f) is not { } movement)
            return false;
        SetTaps(false);
        movement.EventFired += OnSpineEvent;
        movement.Completed += _ => EndOfMovement();
        return true;
    }

    protected virtual void EndOfMovement()
    {
        goTap_Ok?.Active = true;
        SetTaps(true);
    }

    /// <summary>Only the first tap counts.</summary>
    protected void Close(Action then)
    {
        if (_isClosing)
            return;
        _isClosing = true;
        Run(lastEffectStart(then));
    }

    /// <summary>Switches taps off while the animation plays or closes, and on again afterwards, at the latest when it is removed.</summary>
    protected void SetTaps(bool isEnabled)
    {
        _taps?.Dispose();
        _taps = isEnabled ? null : Taps.Block(this);
    }

    protected override void OnSpineEvent(PuppetEntry entry, PuppetEvent fired)
    {
        if (fired.Name == "circle_effect")
            goCircleAnim?.Active = true;
        else if (fired.Sound != "")
            AudioExtentions.Play(fired.Sound);
    }

    private IEnumerator lastEffectStart(Action then)
    {
        SetTaps(false);
        AudioManager.PlaySound(ClosingSound);
        yield return Waits.Seconds(BeforeFadeSeconds);
        goLastFade?.Active = true;
        yield return Waits.Seconds(FadeSeconds);
        then();
    }
}
