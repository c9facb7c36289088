using Game.Framework;

namespace Game.Player;

/// <summary>The player's rank and experience, according to the table of ranks.</summary>
public static partial class UserInfoManager
{
    public const int MaxUserRank = 100;

    private static readonly PerWorld<List<MiniGame_UserInfoTable>> Table =
        new(() => TableAsset.Load<SODB_MiniGame_UserInfoTable>("SODB_MiniGame_UserInfoTable")?.SODataBase ?? []);

    private static readonly PerWorld<int> RankBefore = new();
    private static readonly PerWorld<int> RankAfter = new();
    private static readonly PerWorld<Action<int>?> Listeners = new();

    /// <summary>Raised with the new rank when a record with a higher one has been saved: the shop unlocks things by rank.</summary>
    public static event Action<int>? RankUpSaved { add => Listeners.Value += value; remove => Listeners.Value -= value; }

    /// <summary>Row r contains the total experience that rank r needs.</summary>
    public static IReadOnlyList<MiniGame_UserInfoTable> UserInfoTable => Table.Value;

    public static Json_UserInfo GetUserInfo => PPManager.GetJson<Json_UserInfo>(PPKey.json_UserInfo, isCreateNewInstance: true)!;

    /// <summary>The rank before the first gain of experience since this was last set to 0.</summary>
    public static int OldUserRank { get => RankBefore.Value; set => RankBefore.Value = value; }

    public static int NewUserRank { get => RankAfter.Value; set => RankAfter.Value = value; }

    public static void Save_UserInfo(Json_UserInfo userInfo, bool isRankUp, bool sync)
    {
        PPManager.SetJson(PPKey.json_UserInfo, userInfo, autoSave: true, autoSync: sync);
        if (isRankUp)
            Listeners.Value?.Invoke(userInfo.Lv);
    }

    /// <summary>Adds experience and increases the rank accordingly. Returns true if the rank has increased. The caller must save both.</summary>
    public static bool UserAddExp(ref int userRank, ref int nowExp, int addExp)
    {
        if (userRank >= MaxUserRank)
            return false;
        int before = userRank;
        int most = UserInfoTable[MaxUserRank].RankExp;
        nowExp = (int)Math.Min((long)nowExp + addExp, most);
        if (OldUserRank <= 0)
            OldUserRank = userRank;
        while (userRank < MaxUserRank && nowExp >= UserInfoTable[userRank + 1].RankExp)
            userRank++;
        NewUserRank = userRank;
        if (userRank == before)
            return false;
        EventManager.Instance?.FirebaseLogEvent("level_up", ("level", userRank));
        return true;
    }
}

public sealed class Json_UserInfo
{
    public int Lv = 1;
    public int Exp;
}

public sealed class SODB_MiniGame_UserInfoTable : SODB_Manager<MiniGame_UserInfoTable>;

/// <summary>How much experience a rank needs, and its advantages in the mini-games.</summary>
public sealed class MiniGame_UserInfoTable : SODBListManager
{
    public string Rankst = "";
    public int Rank;
    public int RankExp;
    public double TrashTimeRateBonus;
    public double TrashRarityRateBonus;
    public double ItemDropUp;
    public double MiningGetCoin;
    public double MiningGetExp;
}
