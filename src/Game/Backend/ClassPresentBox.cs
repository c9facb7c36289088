using System.Text.Json.Serialization;

namespace Game.Backend;

/// <summary>A present, or a question about some.</summary>
public sealed record ClassPresentBox : PlayerRecord
{
    [JsonPropertyOrder(-2)]
    public int ID;

    /// <summary>Divided by commas; only these are asked for.</summary>
    [JsonPropertyOrder(-2)]
    public string ID_String = "";

    public int iPresentType;
    public int iStoneNum;
    public int iStoneNumFree;
    public int iPresentNum;
    public int iPresentReason;

    /// <summary>For presents that come on several days in a row.</summary>
    public int iPresentDayCount;

    /// <summary>1 when it was received.</summary>
    public int iReceiveFlg;

    public string ItemID = "";
    public int iFromAdmin;
}
