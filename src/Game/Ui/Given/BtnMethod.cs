// These members work, but the game itself does not call them.

namespace Game.Ui;

/// <summary>Sets up the <see cref="BtnMng"/> of a node by code.</summary>
public static class BtnMethod
{
    public static void SetBtnTarget(Node button, BtnData.EnumBtnTarget target, Node? selectObject = null, string findPath = "")
    {
        BtnMng settings = button.Get<BtnMng>()!;
        settings.BtnTarget = target;
        if (target != BtnData.EnumBtnTarget.FindObject)
            settings.goTarget = target == BtnData.EnumBtnTarget.SelectObject ? selectObject : null;
        if (target != BtnData.EnumBtnTarget.SelectObject)
            settings.stFindPath = target == BtnData.EnumBtnTarget.FindObject ? findPath : "";
    }

    /// <param name="button">The node with the button.</param>
    /// <param name="funcName">The message.</param>
    /// <param name="argument">An int, float, string, bool or string array.</param>
    /// <param name="waitSeconds">0 sends the message at once.</param>
    public static void SetBtnFunction(Node button, string funcName, object argument, float waitSeconds = 0f)
    {
        BtnMng settings = button.Get<BtnMng>()!;
        settings.strFuncName = funcName;
        switch (argument)
        {
            case int value:
                settings.Argument_Int = value;
                break;
            case float value:
                settings.Argument_Float = value;
                break;
            case string value:
                settings.Argument_String = value;
                break;
            case bool value:
                settings.Argument_Bool = value;
                break;
            case string[] value:
                settings.Argument_strArr = value;
                break;
            default:
                throw new ArgumentException($"A button sends no {argument.GetType().Name}.", nameof(argument));
        }
        SetBtnWait(settings, waitSeconds);
    }

    public static void SetBtnWait(BtnMng button, float waitSeconds)
    {
        button.bWait = waitSeconds > 0f;
        button.fWaitSecond = MathF.Max(0f, waitSeconds);
    }
}
