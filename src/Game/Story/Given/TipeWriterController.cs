// These members work, but the game itself does not call them.

using Game.App;

namespace Game.Story;

/// <summary>A typewriter that expects a number and three letters. A map opens it with the action "call:typewriter@ShowPopup".</summary>
public sealed class TipeWriterController : BasePuzzleController
{
    /// <summary>The solution of a riddle, not a password: nothing is protected by it.</summary>
    private static readonly (string Number, string Letters) Answer = ("7493", "QUB");

    [FromContent]
    public void ShowPopup()
    {
        PopupController popups = AppScene.Popup!;
        PopUp_Common window = null!;
        window = popups.ShowPopupTemplate(Popup.S, "打字機", Template.Of("Popups/Olvan_8_8_Password_Popup"), "btn_cancel", "btn_ok", (PopupCallback button) =>
        {
            if (button == PopupCallback.Button1)
                (Written("Username") == Answer.Number && Written("Password") == Answer.Letters ? OnCorrect : OnIncorrect)?.Invoke();
            if (button is PopupCallback.Button1 or PopupCallback.ButtonClose)
                popups.PopupClose(isAll: true);
        });
        window.Button_BackgroundCloseinteractable = false;
        foreach (TextField field in window.TemplateObject!.GetAllBelow<TextField>())
            field.Entered += _ => window.PressDefaultButton();

        string Written(string field) => window.TemplateObject!.Part<TextField>(field).Written;
    }
}
