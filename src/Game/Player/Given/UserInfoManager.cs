// These members work, but the game itself does not call them.

namespace Game.Player;

public static partial class UserInfoManager
{
    public static void SetUserInfo(Json_UserInfo userInfo) => Save_UserInfo(userInfo, isRankUp: false, sync: true);
}
