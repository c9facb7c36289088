using Game.App;
using Game.Engagement;
using Game.Framework;
using Game.Ui;

namespace Game.MiniGame;

/// <summary>Shows an outfit or a room that is new or has just been chosen. A tap closes it.</summary>
public sealed class SkinGetPopup : ExtendedBehaviour<SM_MiniGame>
{
    private const float FadeSeconds = 0.3f;
    private const float PictureSeconds = 0.4f;
    private const float PictureY = 130f;

    private const float PersonScale = 1.6f;
    private const float RoomScale = 0.78f;

    // Set by the template
    public Node goUI = null!;
    public Node goParticle = null!;
    public Node goTap = null!;
    public Node goEffectText = null!;
    public Node rtfCharactert = null!;
    public ShareBtnController Btn_Share = null!;

    public Action? CloseTapAction { get; set; }

    /// <param name="isSkinGet">True if it is new, false if it was only chosen.</param>
    /// <param name="skinId">For sharing the picture; empty for a room.</param>
    public void PlayAnimation(bool isSkinGet, Sprite? sprite, string title, string detail, float imageScale, string skinId)
    {
        goTap.Active = false;
        goEffectText.Part("skin_get").Active = isSkinGet;
        goEffectText.Part("skin_change").Active = !isSkinGet;
        Node.Fade(0.5f, 1f, FadeSeconds);
        goParticle.Fade(0f, 1f, FadeSeconds);
        goParticle.GetBelow<Icon_Particle>()?.carclePlay();
        goUI.Part<Text>("img_Title/Text_Title").Value = title.BreakLineReplacement();
        goUI.Part<Text>("Text_Detail").Value = detail.BreakLineReplacement();
        goUI.Part("Text_Detail").Active = detail != "";
        Image picture = rtfCharactert.Part<Image>("Image");
        picture.Sprite = sprite;
        picture.FitNative();
        picture.Node.Scale = new(imageScale);
        picture.Alpha = 0f;
        bool isRoom = skinId == "";
        rtfCharactert.Scale = new(isRoom ? RoomScale : PersonScale);
        Node frame = rtfCharactert.Part("Frame");
        frame.Active = isRoom;
        frame.Scale = new(imageScale);
        rtfCharactert.MoveYTo(PictureY, PictureSeconds, Ease.OutBack);
        picture.FadeTo(1f, PictureSeconds).OnDone(() => goTap.Active = true);
        Wait(FadeSeconds, () => AudioExtentions.Play("ui/levelup"));
        Btn_Share.Set_btnStatus(ShareBtnController.ViewMode.MiniGame, skinId: skinId);
    }

    [FromContent]
    public void Btn_CloseTap_Click()
    {
        PlaySound("cancel");
        Tween.KillAllOf(Node);
        CloseTapAction?.Invoke();
        if (Node.Exists())
            Node.Destroy();
    }
}
