// These members work, but the game itself does not call them.

namespace Game.Backend;

/// <summary>A copy of a present, stored among the player's attributes.</summary>
public sealed record ClassPresentBoxForKeyValueDB
{
    public string string_Presentbox_ID = "";
    public string string_User_ID = "";
    public int iPresentType;
    public int iStoneNum;
    public int iStoneNumFree;
    public int iPresentNum;
    public int iPresentReason;
    public int iPresentDayCount;
    public int iReceiveFlg;
    public string ItemID = "";
    public int iFromAdmin;
    public int isDeleted;
    public int dev;
}
