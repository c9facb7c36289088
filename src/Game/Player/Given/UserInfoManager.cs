// Nothing in the game calls these: they belong to what was agreed for its classes, and work.

namespace Game.Player;

public static partial class UserInfoManager
{
    public static void SetUserInfo(Json_UserInfo userInfo) => Save_UserInfo(userInfo, isRankUp: false, sync: true);
}
