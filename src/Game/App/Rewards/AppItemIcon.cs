using Game.Ui;

namespace Game.App;

/// <summary>An item with its number: "×3".</summary>
public sealed class AppItemIcon : ExtendedBehaviour<SceneBaseManager>
{
    // Set by the template, which has one of the two texts. Only the second one can change its colour.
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
