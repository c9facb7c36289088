using Game.App;

namespace Game.MiniGame;

/// <summary>Shows an outfit or a room that is new, or was chosen.</summary>
public sealed class SkinGetPopup : ExtendedBehaviour<SM_MiniGame>
{
    public Action? CloseTapAction { get; set; }

    public void PlayAnimation(bool isSkinGet, Sprite? sprite, string title, string detail, float imageScale, string skinId)
    {
    }

    [FromContent]
    public void Btn_CloseTap_Click()
    {
        CloseTapAction?.Invoke();
        Node.Destroy();
    }
}
