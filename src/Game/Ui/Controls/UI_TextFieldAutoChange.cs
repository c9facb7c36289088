namespace Game.Ui;

/// <summary>Shows a text in a plain field if it fits there, and otherwise in one that scrolls.</summary>
public sealed partial class UI_TextFieldAutoChange : Component
{
    /// <summary>How much higher than the field a text may be and still count as fitting.</summary>
    private const float Tolerance = 20f;

    // Set by the template
    public Text? MainText;
    public Text? MainText_Scroll;
    public ScrollView? MainText_ScrollRect;
    public bool isScrollpositionAutoReset = true;

    public void TextFieldAutoChange(string text)
    {
        if (MainText is null || MainText_Scroll is null)
            return;
        MainText.Value = text;
        bool scrolls = MainText.PreferredHeight(MainText.Node.Size.X) > MainText.Node.Size.Y + Tolerance;
        MainText.Enabled = !scrolls;
        MainText_Scroll.Enabled = scrolls;
        MainText.Value = scrolls ? "" : text;
        MainText_Scroll.Value = scrolls ? text : "";
        if (!scrolls || MainText_ScrollRect is null)
            return;
        MainText_ScrollRect.Node.Active = true;
        if (isScrollpositionAutoReset)
            MainText_ScrollRect.Position = default;
    }
}
