namespace Game.App;

/// <summary>A panel that fades in and out, with a button that leads back and a line above and below.</summary>
public sealed class PanelPopupUIController : Component
{
    public Group cgPanel_PopupUI = null!;           // set by the scene file

    private Node Panel => cgPanel_PopupUI.Node;

    private Button Back => Panel.Part<Button>("btn_back");

    /// <summary>The action is what "back" does, once.</summary>
    public void PopupUIButton_Enable(bool enable, Action? action = null, float duration = 0.2f)
    {
        Back.Interactable = false;
        if (enable)
            Panel.Active = true;
        Panel.Fade(enable ? 0f : 1f, enable ? 1f : 0f, duration).OnDone(() =>
        {
            Back.Interactable = enable;
            if (enable)
                return;
            Panel.Active = false;
            PopupUIButton_LineEnable(true, true);
        });
        PopupUIButton_UpdateEvent(action, turnOffAfterClick: true);
    }

    public void PopupUIButton_UpdateEvent(Action? action, bool turnOffAfterClick)
    {
        Button back = Back;
        back.RemoveAllListeners();
        if (action is null)
            return;
        back.Clicked += action;
        if (turnOffAfterClick)
            back.Clicked += () => back.Interactable = false;
    }

    public void PopupUIButton_LineEnable(bool top, bool bottom)
    {
        Panel.Part("LineTop").Active = top;
        Panel.Part("LineButtom").Active = bottom;
    }
}
