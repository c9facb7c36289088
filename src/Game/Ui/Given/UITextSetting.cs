// These members work, but the game itself does not call them.

namespace Game.Ui;

/// <summary>Gives the <see cref="UIText"/> of its node a ready-made look.</summary>
public sealed class UITextSetting : Component
{
    private const int ButtonSize = 46;
    private const float UsualOutline = 3f;
    private static readonly Color UsualOutlineColor = new(77 / 255f, 33 / 255f, 65 / 255f);

    public enum enumTextTemplate
    {
        None = 0,
        ButtonYes = 1,
        ButtonNo = 2,
    }

    public UIText GetUIText => Node.GetOrAdd<UIText>();

    public void Set_TextTemplate(enumTextTemplate look)
    {
        if (look == enumTextTemplate.None)
            return;
        Set_TextSize(ButtonSize);
        Set_TextColor(look == enumTextTemplate.ButtonYes ? GlobalColor.Black : GlobalColor.White);
        GetUIText.CatchesTaps = false;
    }

    public void Set_TextSize(int fontSize) => GetUIText.Set_TextSize(fontSize);

    public void Set_TextColor(Color textColor) => GetUIText.Set_TextColor(textColor);

    public void Set_TextLineSpacingPxSize(int pixels) => GetUIText.Set_TextLineSpacingPxSize(pixels);

    public void Set_EmojiMode(bool enable) => GetUIText.EmojiMode = enable;

    /// <summary>Changes the outline, if there is one.</summary>
    public void Set_OutlineDetails(Color textColor, float distance)
    {
        if (GetUIText.Outline > 0f)
            (GetUIText.OutlineColor, GetUIText.Outline) = (textColor, distance);
    }

    public void Set_OutlineEnable(bool enable)
    {
        if (!enable)
            GetUIText.Outline = 0f;
        else if (GetUIText.Outline == 0f)
            (GetUIText.OutlineColor, GetUIText.Outline) = (UsualOutlineColor, UsualOutline);
    }
}
