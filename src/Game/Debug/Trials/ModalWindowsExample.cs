using System.Collections;
using Game.App;
using Game.Framework;

namespace Game.Debug;

/// <summary>Questions of all kinds. The answers are logged.</summary>
public sealed class ModalWindowsExample : ExtendedBehaviour
{
    [FromContent]
    public void CreateSimpleModal() => GC_PopupController.Ask("Simple Modal", "Here goes body", "btn_close", "");

    [FromContent]
    public IEnumerator CreateModalWithButtons()
    {
        Answer<PopupCallback> answer = GC_PopupController.Choose("Modal With Buttons", "Here goes body", ["Cancel", "No", "Yes"], Popup.M);
        yield return answer;
        LogAnswer(answer);
    }

    /// <summary>A popup that neither the back key nor a tap beside it closes.</summary>
    [FromContent]
    public IEnumerator CreateNonIgnorableModal()
    {
        Answer<PopupCallback> answer = GC_PopupController.Choose("Modal With Buttons", "You must press one of the buttons", ["", "No", "Yes"]);
        yield return answer;
        LogAnswer(answer);
    }

    [FromContent]
    public IEnumerator CreateInputModal()
    {
        Answer<bool> answer = GC_PopupController.Ask("Input Field Modal", body: Template.Of("ui/TextField"));
        TextField field = answer.Window.TemplateObject!.Get<TextField>()!;
        field.Written = "Initial value";
        string text = field.Written;
        field.Changed += written => text = written;
        yield return answer;
        if (answer)
            DebugEx.Log($"Text: {text}");
    }

    [FromContent]
    public void CreateToastModal() => GC_AppScene.ShowOverflowNotice("Hello there! This is a toast modal window.");

    private static void LogAnswer(Answer<PopupCallback> answer)
    {
        if (answer.Value != PopupCallback.ButtonClose)
            DebugEx.Log(answer.Value == PopupCallback.Button2 ? "Yes pressed" : "No pressed");
    }
}
