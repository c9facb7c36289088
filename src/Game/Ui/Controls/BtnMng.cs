using System.Collections;

namespace Game.Ui;

/// <summary>
/// A button that sends a message: it calls the method of this name on whichever component of the target has it, and passes one value. Further presses are
/// ignored until the message is sent.
/// </summary>
public sealed partial class BtnMng : Button
{
    public BtnData.EnumBtnType BtnType;
    public bool bWait;
    public float fWaitSecond = 0.5f;
    public BtnData.EnumBtnTarget BtnTarget;
    public string stFindPath = "";
    public Node? goTarget;
    public string strFuncName = "";

    public BtnData.EnumBtnDataType DataType;
    public int Int_Argument;
    public float Float_Argument;
    public string String_Argument = "";
    public bool Bool_Argument;
    public string[] strArr_Argument = [];
    public Node? goFuncTartget;

    private bool _isBusy;

    public override void OnPointerClick(Pointer pointer)
    {
        base.OnPointerClick(pointer);
        if (BtnType == BtnData.EnumBtnType.OnClick && IsInteractable)
            Call_ButtonEvent();
    }

    public override void OnPointerDown(Pointer pointer)
    {
        if (BtnType == BtnData.EnumBtnType.OnPress && IsInteractable)
            Call_ButtonEvent();
    }

    public void Call_ButtonEvent()
    {
        if (_isBusy)
            return;
        if (BtnTarget != BtnData.EnumBtnTarget.SelectObject)
            goTarget = FindTarget();
        if (goTarget.Exists() && strFuncName != "")
            Run(SendMessage(goTarget));
    }

    private Node? FindTarget() => BtnTarget switch
    {
        BtnData.EnumBtnTarget.FindObject => Tree.Find(stFindPath),
        BtnData.EnumBtnTarget.ThisObject => Node,
        BtnData.EnumBtnTarget.Parrent => Node.Parent,
        _ => Tree.Tagged(BtnData.GetCustomWithTag(BtnTarget)),
    };

    private IEnumerator SendMessage(Node target)
    {
        _isBusy = true;
        try
        {
            if (bWait)
                yield return Waits.Seconds(fWaitSecond);
            if (target.Exists() && !target.Send(strFuncName, Argument()))
                Log.Content(Node.Path, $"nothing on {target.Path} handles the message \"{strFuncName}\"");
        }
        finally
        {
            _isBusy = false;                            // even if the button is hidden before it has sent the message
        }
    }

    private object? Argument() => DataType switch
    {
        BtnData.EnumBtnDataType.Int => Int_Argument,
        BtnData.EnumBtnDataType.Float => Float_Argument,
        BtnData.EnumBtnDataType.String => String_Argument,
        BtnData.EnumBtnDataType.Bool => Bool_Argument,
        BtnData.EnumBtnDataType.Object => goFuncTartget,
        BtnData.EnumBtnDataType.Array => strArr_Argument,
        BtnData.EnumBtnDataType.ObjectName => Node.Name,
        _ => null,
    };
}
