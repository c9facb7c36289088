using Game.Ui;

namespace Game.App;

public sealed partial class PopupController
{
    private const float OverlaySeconds = 0.1f;
    private const float CustomPopupSeconds = 0.1f;
    private const float BlurSeconds = 1f;
    private const float NoBlur = 1f;
    private const float FullBlur = 300f;

    private Node? _customPopup;
    private Node? _customOverlay;
    private Tween? _overlayFade;

    /// <summary>Darkens and blurs everything behind the popups. While a custom popup is open, this is not switched off.</summary>
    public void PopupOverlayEnable(bool enable)
    {
        if (enable || !isShowCustomPopup)
            PopupOverlayEnable(enable, enable);
    }

    public void PopupOverlayEnable(bool overlay, bool blur)
    {
        if (overlay && !imgPopupOverlay.Node.Active)
        {
            imgPopupOverlay.Node.Active = true;
            imgPopupOverlay.Color = Color.Clear;
        }
        _overlayFade?.Kill();                           // otherwise it would hide what is shown now
        _overlayFade = imgPopupOverlay.FadeTo(overlay ? 1f : 0f, OverlaySeconds).OnDone(() =>
        {
            imgPopupOverlay.Node.Active = overlay;
            LiftOverlay(false);
        });
        LiftOverlay(!overlay && imgPopupOverlay.Node.Active);
        Blur(blur);
    }

    public void PopupOverlayDisble()
    {
        if (isShowCustomPopup)
            return;
        _overlayFade?.Kill();
        imgPopupOverlay.Node.Active = false;
        LiftOverlay(false);
        CamEfMng.instance?.BlurOff(CamEfMng.enumTgLay.Main, false, FullBlur, NoBlur, BlurSeconds);
    }

    /// <summary>Shows a feature's own screen on top of everything, outside the stack.</summary>
    public Node ShowCustomPopup(string path, bool playSound = true) => ShowCustomPopup(Template.Of(path), playSound);

    public Node ShowCustomPopup(Template template, bool playSound = true)
    {
        isShowCustomPopup = true;
        Node popup = _customPopup = template.Create(goCanvasPopup);
        if (goCanvasPopup.Get<Group>() is { } layer)
            layer.Alpha = 1f;
        PopupOverlayEnable(overlay: true, blur: true);
        popup.Fade(0f, 1f, CustomPopupSeconds);
        if (playSound)
            AudioManager.PlaySound("open");
        return popup;
    }

    public void CloseCustomPopup(ref Node? popup)
    {
        if (popup.Exists())
            popup.Destroy();
        popup = null;
        CustomPopup_OverlayDestroy();
    }

    /// <summary>Must be called when a custom popup has closed itself.</summary>
    public void CustomPopup_OverlayDestroy()
    {
        isShowCustomPopup = false;
        if (_customOverlay.Exists())
            _customOverlay.Destroy();
        _customOverlay = null;
        PopupOverlayEnable(overlay: false, blur: false);
    }

    /// <summary>
    /// While the overlay fades out, it is in front of the scene's interface, which is no longer in the main picture. Otherwise the buttons would be bright at
    /// once, and the room later.
    /// </summary>
    private void LiftOverlay(bool isLifted)
    {
        goCanvasPopup_Back.Get<Canvas>()!.Picture = isLifted ? ScreenPicture.UI : ScreenPicture.Main;
        imgPopupOverlay.CatchesTaps = !isLifted;
    }

    /// <summary>Only the main picture can be blurred, so the scene's interface and the header are moved into it and back.</summary>
    private static void Blur(bool blur)
    {
        Camera? camera = blur ? AppScene.Camera?.CameraMain : AppScene.Camera?.CameraUI;
        if (camera is not null && Tree.Find("CanvasUI")?.Get<Canvas>() is { } interfaceCanvas)
            interfaceCanvas.Picture = camera.Picture;
        AppScene.HeaderMng?.ChangeRenderingMode(blur ? HeaderRenderingMode.UI : HeaderRenderingMode.PopupFront);
        if (blur)
            CamEfMng.instance?.BlurOn(CamEfMng.enumTgLay.Main, false, NoBlur, FullBlur, BlurSeconds);
        else
            CamEfMng.instance?.BlurOff(CamEfMng.enumTgLay.Main, false, FullBlur, NoBlur, BlurSeconds);
    }
}
