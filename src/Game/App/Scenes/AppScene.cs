using Game.Framework;
using Game.Ui;

namespace Game.App;

/// <summary>The app object. It owns everything that survives a change of scene: popups, header, fades and loading view.</summary>
public sealed partial class AppScene : Component
{
    private const float RetrySeconds = 0.1f;

    private static readonly Singleton<AppScene> One = new();
    private static readonly PerWorld<IFeatures?> Above = new();

    // Set by the scene file
    public Canvas CanvasPopup_Back = null!;
    public Canvas CanvasPopup = null!;
    public Canvas CanvasEffect = null!;
    public Canvas CanvasHeader = null!;
    public Node goCanvasPopup = null!;
    public Node goCanvasEffect = null!;

    private FadeMng? _fade;
    private CircleWipeController? _circleWipe;
    private PopupController? _popup;
    private HeaderManager? _header;
    private CameraMng? _camera;

    public static AppScene? instance => One.Instance;

    /// <summary>Set by the features at the start of the game.</summary>
    public static IFeatures? Features { get => Above.Value; set => Above.Value = value; }

    public static CameraMng? Camera => instance?._camera;

    public static FadeMng? Fade => instance?._fade;

    public static PopupController? Popup => instance?._popup;

    public static HeaderManager? HeaderMng => instance?._header;

    /// <summary>Assigns the app's canvases to the scene's two pictures. If the scene has no cameras yet, this is repeated later.</summary>
    public void InitCanvasCamera()
    {
        if (Camera is not { CameraMain: { } main, CameraUI: { } ui })
        {
            Tween.Call(Node, RetrySeconds, InitCanvasCamera);
            return;
        }
        CanvasPopup_Back.Picture = main.Picture;
        CanvasPopup.Picture = ui.Picture;
        CanvasHeader.Picture = ui.Picture;
        CanvasEffect.Picture = ui.Picture;
    }

    protected override void OnCreated()
    {
        if (!One.Claim(this))
            return;
        _fade = Node.Find("CanvasEffect/FadeObject")?.Get<FadeMng>();
        _camera = Get<CameraMng>();
        _popup = Get<PopupController>();
        _header = Node.Find("CanvasHeader/HeaderMng")?.Get<HeaderManager>();
        _circleWipe = Node.Find("CameraS_AppScene/CameraAppFront")?.Get<CircleWipeController>();
    }
}
