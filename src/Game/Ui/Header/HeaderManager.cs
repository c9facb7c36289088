using Game.Framework;

namespace Game.Ui;

public enum HeaderRenderingMode
{
    UI = 0,
    PopupFront = 1,
    SceneGroupFront = 2,
    Gallery = 3,
}

/// <summary>The bar at the top of most screens.</summary>
public sealed class HeaderManager : ExtendedBehaviour
{
    private const float SoundVolume = 0.4f;

    /// <summary>What "back" does in this scene.</summary>
    public Action? AddBackAction { get; set; }

    /// <summary>The menu, while it is open.</summary>
    public Node? go_Popup_HomeMenu { get; set; }

    public Node MainUIGroup => Node.Find("MainUI")!;

    public Node SceneGroup => Node.Find("MainUI/Scene")!;

    /// <summary>Hides the bar at once, or shows it by a fade.</summary>
    public void SetHeaderEnable(bool enable, float fade = 0f)
    {
        MainUIGroup.Active = enable;
        if (enable && fade > 0f)
            MyExDOTween.DOFadeObj(Node, 0f, 1f, fade);
    }

    /// <summary>Behind a popup the bar is in the blurred picture, else in the sharp one.</summary>
    public void ChangeRenderingMode(HeaderRenderingMode mode)
    {
        if (Node.GetAbove<Canvas>() is { } canvas && mode != HeaderRenderingMode.Gallery)
            canvas.Picture = mode == HeaderRenderingMode.UI ? Picture.Main : Picture.UI;
    }

    [FromContent]
    public void Btn_back_Click()
    {
        AudioManager.AudioManagerInstance?.PlaySE("cancel", SoundVolume);
        AddBackAction?.Invoke();
    }

    protected override void OnCreated() => SetHeaderEnable(false);
}
