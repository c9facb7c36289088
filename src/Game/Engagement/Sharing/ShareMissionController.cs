using Game.App;
using Game.Framework;

namespace Game.Engagement;

/// <summary>Knows when the player comes back from sharing, or from any other window.</summary>
public sealed class ShareMissionController : ExtendedBehaviour
{
    /// <summary>What waits for his return. Whoever sets it takes it away again.</summary>
    public Action? MissionCompleteCallback { get; set; }

    /// <summary>That of the open scene.</summary>
    public static ShareMissionController? OfScene => Tree.Tagged(GlobalData.Tag_SceneManager)?.GetOrAdd<ShareMissionController>();

    public void ShareMissionComplete() => MissionCompleteCallback?.Invoke();

    protected override void OnFocus(bool hasFocus)
    {
        if (hasFocus)
            ShareMissionComplete();
    }
}
