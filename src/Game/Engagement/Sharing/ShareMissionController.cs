using Game.App;
using Game.Framework;

namespace Game.Engagement;

/// <summary>Notifies when the player returns from sharing, or from any other window.</summary>
public sealed class ShareMissionController : ExtendedBehaviour
{
    /// <summary>Called when he returns. The code that sets it also removes it.</summary>
    public Action? MissionCompleteCallback { get; set; }

    /// <summary>The one of the open scene.</summary>
    public static ShareMissionController? OfScene => Tree.Tagged(GlobalData.Tag_SceneManager)?.GetOrAdd<ShareMissionController>();

    public void ShareMissionComplete() => MissionCompleteCallback?.Invoke();

    /// <summary>While the picture is still shown, he returns only to it.</summary>
    protected override void OnFocus(bool hasFocus)
    {
        if (hasFocus && Tree.First<ShareSheet>() is null)
            ShareMissionComplete();
    }
}
