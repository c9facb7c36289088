using Game.App;

namespace Game.MiniGame;

/// <summary>Tells of a new rank, or that a place is run better.</summary>
public sealed class StatusUP : ExtendedBehaviour<SM_MiniGame>
{
    public Action? CloseTapAction { get; set; }

    public void startNekoRankUPAnim(int oldRank, int newRank, string detail)
    {
    }

    /// <param name="animationName">Who works there: "atori_lvup", "ruri_lvup", "manager_lvup" or "menou_lvup".</param>
    public void startPlaceLvUPAnim(string animationName, int oldLevel, int newLevel, string detail)
    {
    }

    public void SetSpotLabel(string name, Sprite? sprite)
    {
    }

    [FromContent]
    public void Btn_CloseTap_Click()
    {
        CloseTapAction?.Invoke();
        Node.Destroy();
    }
}
