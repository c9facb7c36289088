using System.Collections;
using Game.Framework;
using Game.Story;
using Game.Ui;

namespace Game.Debug;

/// <summary>A still that plays once, and three buttons to go on from it, which here only log where they would lead.</summary>
public sealed class GA_TestStill_Manager : SpineBase
{
    private static readonly string[] Ways = ["Next Story!!", "Stage Sellect!!", "Title!!!"];

    // Set by the scene file
    public string Movement = "test";
    public Node goLastFade = null!;

    [FromContent]
    public void btnAction(int button) => Run(Leave(Ways[button]));

    protected override void OnStart()
    {
        goLastFade.Active = false;
        SetSpineAnimation(0, Movement, mloop: false);
    }

    protected override void OnSpineEvent(PuppetEntry entry, PuppetEvent fired)
    {
        if (fired.Sound != "")
            AudioExtentions.Play(fired.Sound);
    }

    private IEnumerator Leave(string way)
    {
        yield return Waits.Seconds(2f);
        goLastFade.Active = true;
        yield return Waits.Seconds(0.5f);
        DebugEx.Log(way);
        goLastFade.Active = false;
    }
}
