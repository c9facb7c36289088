// These members work, but the game itself does not call them.

namespace Game.Ui;

public sealed partial class BtnMng
{
    // Setting a value also selects its type
    public int Argument_Int { get => Int_Argument; set => Choose(ref Int_Argument, value, BtnData.EnumBtnDataType.Int); }

    public float Argument_Float { get => Float_Argument; set => Choose(ref Float_Argument, value, BtnData.EnumBtnDataType.Float); }

    public string Argument_String { get => String_Argument; set => Choose(ref String_Argument, value, BtnData.EnumBtnDataType.String); }

    public bool Argument_Bool { get => Bool_Argument; set => Choose(ref Bool_Argument, value, BtnData.EnumBtnDataType.Bool); }

    public string[] Argument_strArr { get => strArr_Argument; set => Choose(ref strArr_Argument, value, BtnData.EnumBtnDataType.Array); }

    /// <summary>Clears all values except those of one type.</summary>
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
}
