using System.Collections;
using System.Numerics;
using Game.App;
using Game.Ui;

namespace Game.MiniGame;

/// <summary>The kitchen's lift: far above a lid is lifted, a box is tied up, and then it comes down and waits for a while.</summary>
public sealed class FeverModeChanceAnim : ExtendedBehaviour<SceneBaseManager>
{
    private const float PackSeconds = 1f;
    private const float MoveSeconds = 0.8f;

    // Set by the template
    public Node goBoxSet = null!;
    public UIButton Box_Btn = null!;

    /// <summary>How far it comes down.</summary>
    public float Way = 500f;

    /// <summary>How long it waits.</summary>
    public float fRemoveSpan = 10f;

    public void setPopUpAdConfirm() => Node.Destroy();

    protected override void OnStart() => Run(ComeAndGo());

    /// <summary>While hidden, its animation would stop and never finish, so it is removed.</summary>
    protected override void OnDisabled() => Node.Destroy();

    private IEnumerator ComeAndGo()
    {
        AudioExtentions.Play($"{TapJobGame_MainManager.Sounds}kiriko_pop");
        yield return Waits.Seconds(PackSeconds);
        AudioExtentions.Play($"{TapJobGame_MainManager.Sounds}kiriko_pop2");
        yield return Waits.Seconds(PackSeconds + 0.25f);
        AudioExtentions.Play($"{TapJobGame_MainManager.Sounds}kiriko_pop3");
        yield return goBoxSet.MoveTo(goBoxSet.AnchoredPosition - new Vector2(0f, Way), MoveSeconds, Ease.OutBack);
        yield return Waits.Seconds(fRemoveSpan);
        yield return goBoxSet.MoveTo(goBoxSet.AnchoredPosition + new Vector2(0f, Way), MoveSeconds, Ease.OutBack);
        Node.Destroy();
    }
}
