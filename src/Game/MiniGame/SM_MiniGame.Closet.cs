using System.Globalization;
using Game.Framework;
using Game.Framework.Util;

namespace Game.MiniGame;

/// <summary>Skins and rooms: what the player's rank unlocks, and what the wardrobe lists.</summary>
public sealed partial class SM_MiniGame
{
    /// <summary>The skin ("skin_") or room ("room_") that comes with a rank; empty for none.</summary>
    public string GetSkinOrRoomID(string rank, string prefix) =>
        CSV_RankUpReward.TryGetValue(rank, out string? number) && int.TryParse(number, CultureInfo.InvariantCulture, out int n)
            ? string.Create(CultureInfo.InvariantCulture, $"{prefix}{n:00}") : "";

    /// <summary>The last skin that comes with a rise from one rank to another. With <paramref name="save"/> the player gets all of them.</summary>
    public string GetSkinCheck(int oldRank, int newRank, bool save) => Check(oldRank, newRank, MiniGameEx.Skin, save ? MiniGameEx.SaveSkinData : null);

    public string GetRoomCheck(int oldRank, int newRank, bool save) => Check(oldRank, newRank, MiniGameEx.Room, save ? MiniGameEx.SaveRoomData : null);

    /// <summary>Locks or unlocks what the rank table lists, according to the player's rank. The text gets at least <paramref name="length"/> digits.</summary>
    public string UpDateClosetSaveData(string key, int length)
    {
        string owned = PPManager.GetString(key).PadRight(length, MiniGameEx.NotOwned);
        int playerRank = UserInfoManager.GetUserInfo.Lv;
        foreach ((string rank, string number) in CSV_RankUpReward)
        {
            if (!int.TryParse(rank, CultureInfo.InvariantCulture, out int from) || MiniGameEx.NumberOf(number, MiniGameEx.Skin) is not (> 0 and var n))
                continue;
            if (playerRank < from)
                owned = owned.WithStatus(n - 1, 0);
            else if (owned.StatusAt(n - 1) == 0)
                owned = owned.WithStatus(n - 1, 1);
        }
        PPManager.SetString(key, owned);
        return owned;
    }

    /// <summary>Returns false without the trusted time, because the wardrobe depends on it.</summary>
    public bool InitSkinAndRoomSaveData()
    {
        if (TrustedNow.Value is null)
            return false;
        UpDateClosetSaveData(PPKey.string_Minigame_SkinData, 0);
        UpDateClosetSaveData(PPKey.string_Minigame_RoomData, 0);
        return true;
    }

    /// <summary>Returns the skins or rooms to list now. Limited ones stay visible for players who own them.</summary>
    /// <param name="rowCount">The total number of rows in the sheet.</param>
    public static List<ClosetCSVData> LoadClosetData(DateTime now, string sheetName, out int rowCount)
    {
        List<ClosetCSVData> rows = TextLoader.Load<ClosetCSVData>("minigame", sheetName);
        rowCount = rows.Count;
        return rows.FindAll(row => IsListed(row, now));
    }

    private static bool IsListed(ClosetCSVData row, DateTime now)
    {
        string[] times = row.ReleaseTime.Split('-', 2);
        if (!(times[0].ToDateTimeFormat(GlobalData.DataTimeJPFormat) <= now))
            return false;
        return times.Length == 1 || times[1].ToDateTimeFormat(GlobalData.DataTimeJPFormat) >= now || row.IsOwned;
    }

    private string Check(int oldRank, int newRank, string prefix, Action<string, string>? save)
    {
        string last = "";
        for (int rank = oldRank + 1; rank <= newRank; rank++)
        {
            if (GetSkinOrRoomID(rank.ToString(CultureInfo.InvariantCulture), prefix) is not { Length: > 0 } id)
                continue;
            last = id;
            save?.Invoke(id, "1");
        }
        return last;
    }
}
