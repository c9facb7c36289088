using System.Numerics;
using Game.App;

namespace Game.Story;

/// <summary>Darkens the screen except for one spot.</summary>
public sealed class PopUp_MaskOnShadow : ExtendedBehaviour
{
    private const float Shade = 0.7f;
    private const float Seconds = 0.3f;

    // Set by the template
    public SpriteMask MaskImage = null!;
    public Image Image_black = null!;

    /// <summary>Sets where the spot is on the screen, and its shape if one is given.</summary>
    public void InitSetting(Vector2 place, Sprite? shape = null)
    {
        MaskImage.Node.WorldPosition = place;
        if (shape is not null)
            MaskImage.Sprite = shape;
    }

    public void Start_ShadowAnimation_in()
    {
        Image_black.Alpha = 0f;
        Image_black.FadeTo(Shade, Seconds);
    }

    public void Start_ShadowAnimation_out(Action callback) => Image_black.FadeTo(0f, Seconds).OnDone(callback);

    /// <summary>Switches the popups' own dark overlay and blur off. The header stays in front until the next popup.</summary>
    protected override void OnStart()
    {
        GC_PopupController.PopupOverlayEnable(overlay: false, blur: false);
        if (AppScene.HeaderMng?.Get<Canvas>() is not { } header)
            return;
        header.Enabled = true;
        (header.SortingLayer, header.Order) = (SortingLayer.Popup, 1);
    }
}
