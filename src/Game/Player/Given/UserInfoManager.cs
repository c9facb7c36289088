// Nothing in the game calls these: its classes offer them to whoever builds on them, and they work.

namespace Game.Player;

public static partial class UserInfoManager
{
    public static void SetUserInfo(Json_UserInfo userInfo) => Save_UserInfo(userInfo, isRankUp: false, sync: true);
}
