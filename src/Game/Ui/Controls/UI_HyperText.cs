namespace Game.Ui;

/// <summary>Sets texts with links in a text component elsewhere.</summary>
public sealed class UI_HyperText : Component
{
    public UIText Hypertext = null!;                // set by the scene file

    [FromContent]
    public void SetText(string mainText) => SetText(mainText, null);

    public void SetText(string mainText, Color? linkColor) => Hypertext.SetHypertext(mainText, linkColor);
}
