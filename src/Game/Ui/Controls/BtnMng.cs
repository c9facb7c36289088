using System.Collections;

namespace Game.Ui;

/// <summary>
/// A button that sends a message: the method of this name is called on whatever component of the target has it, with one value. Until the
/// message is sent, further presses do not count.
/// </summary>
public sealed class BtnMng : Button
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

    // Setting a value also chooses it
    public int Argument_Int { get => Int_Argument; set => Choose(ref Int_Argument, value, BtnData.EnumBtnDataType.Int); }

    public float Argument_Float { get => Float_Argument; set => Choose(ref Float_Argument, value, BtnData.EnumBtnDataType.Float); }

    public string Argument_String { get => String_Argument; set => Choose(ref String_Argument, value, BtnData.EnumBtnDataType.String); }

    public bool Argument_Bool { get => Bool_Argument; set => Choose(ref Bool_Argument, value, BtnData.EnumBtnDataType.Bool); }

    public string[] Argument_strArr { get => strArr_Argument; set => Choose(ref strArr_Argument, value, BtnData.EnumBtnDataType.Array); }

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

    /// <summary>Empties all values but that of one kind.</summary>
    public void ResetAllArgumentData(BtnData.EnumBtnDataType kept)
    {
        if (kept != BtnData.EnumBtnDataType.Int)
            Int_Argument = 0;
        if (kept != BtnData.EnumBtnDataType.Float)
            Float_Argument = 0f;
        if (kept != BtnData.EnumBtnDataType.String)
            String_Argument = "";
        if (kept != BtnData.EnumBtnDataType.Bool)
            Bool_Argument = false;
        if (kept != BtnData.EnumBtnDataType.Array)
            strArr_Argument = [];
    }

    private void Choose<T>(ref T argument, T value, BtnData.EnumBtnDataType type)
    {
        argument = value;
        DataType = type;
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
                Log.Content(Node.Path, $"nothing on {target.Path} knows the message \"{strFuncName}\"");
        }
        finally
        {
            _isBusy = false;                            // also when the button is hidden before it has sent anything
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
