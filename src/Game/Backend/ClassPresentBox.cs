using System.Text.Json.Serialization;

namespace Game.Backend;

/// <summary>A present, or a request for presents.</summary>
public sealed record ClassPresentBox : PlayerRecord
{
    [JsonPropertyOrder(-2)]
    public int ID;

    /// <summary>If set, only these are requested; separated by commas.</summary>
    [JsonPropertyOrder(-2)]
    public string ID_String = "";

    public int iPresentType;
    public int iStoneNum;
    public int iStoneNumFree;
    public int iPresentNum;
    public int iPresentReason;

    /// <summary>Which day it is, for presents that are given on several days in a row.</summary>
    public int iPresentDayCount;

    /// <summary>1 if it has been received.</summary>
    public int iReceiveFlg;

    public string ItemID = "";
    public int iFromAdmin;
}
