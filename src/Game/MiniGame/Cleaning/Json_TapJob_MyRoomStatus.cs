namespace Game.MiniGame;

/// <summary>What 小滿 wears, and which room she cleans.</summary>
public sealed class Json_TapJob_MyRoomStatus
{
    public string SkinID = "0";
    public string RoomID = "0";
}
