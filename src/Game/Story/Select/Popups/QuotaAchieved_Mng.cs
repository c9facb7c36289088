using Game.App;
using Game.Ui;

namespace Game.Story;

/// <summary>Celebrates a rank that unlocks a stage. A tap closes it, but only after the paper has flown.</summary>
public sealed class QuotaAchieved_Mng : ExtendedBehaviour
{
    // Set by the template
    public Puppet skaQuotaAchieved = null!;
    public Node goParticle = null!;
    public Node goTap = null!;

    private IDisposable _taps = null!;

    /// <summary>Called by the tap that closes it.</summary>
    public Action? CloseTapAction { get; set; }

    public void PlayAnimation(Action closeAction) => CloseTapAction = closeAction;

    [FromContent]
    public void Btn_CloseTap_Click()
    {
        CloseTapAction?.Invoke();
        Node.Destroy();
    }

    /// <summary>Closes it, but not before a tap could do so.</summary>
    public void CloseByBackKey()
    {
        if (goTap.Active)
            Btn_CloseTap_Click();
    }

    protected override void OnCreated() => _taps = Taps.Block(this);

    protected override void OnStart()
    {
        goParticle.Active = goTap.Active = false;
        skaQuotaAchieved.EventFired += (_, fired) =>
        {
            if (fired.Name == "se_levelup")
                AudioExtentions.Play("ui/levelup");
            else if (fired.Name == "se_cracker")
                Crack();
        };
        skaQuotaAchieved.Play("neko_achieving quota", loops: false, mixSeconds: 0f);        // it begins below the screen
    }

    private void Crack()
    {
        AudioExtentions.Play("ui/cracker");
        goParticle.Active = true;
        goParticle.Get<Icon_Particle>()?.carclePlay();
        goParticle.Fade(0f, 1f, 0.3f).OnDone(() =>
        {
            goTap.Active = true;
            _taps.Dispose();
        });
    }
}
