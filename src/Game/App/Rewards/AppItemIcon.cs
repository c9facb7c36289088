using Game.Ui;

namespace Game.App;

/// <summary>A thing with its number: "×3".</summary>
public sealed class AppItemIcon : ExtendedBehaviour<SceneBaseManager>
{
    // Set by the template. One of the two texts is there; only the second one takes colours.
    public Node? Frame;
    public Image IconImage = null!;
    public Text? ValueText;
    public Text? ValueTextMeshUGUI;

    public void SetIcon(Sprite iconSprite, int value, bool isEnbaleFrame)
    {
        if (Frame is not null)
            Frame.Active = isEnbaleFrame;
        IconImage.Sprite = iconSprite;
        SetValue(value, isChangeTextColor: false);
    }

    public void SetValue(int value, bool isChangeTextColor)
    {
        if ((ValueText ?? ValueTextMeshUGUI) is { } text)
            text.Value = $"×{value}";
        if (ValueTextMeshUGUI is not null)
            ValueTextMeshUGUI.Color = isChangeTextColor ? GlobalColor.Yellow : GlobalColor.White;
    }
}
