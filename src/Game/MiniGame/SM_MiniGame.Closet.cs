using System.Globalization;
using Game.Framework;
using Game.Framework.Util;

namespace Game.MiniGame;

/// <summary>Skins and rooms: which the player's rank opens, and which the closet shows.</summary>
public sealed partial class SM_MiniGame
{
    /// <summary>The skin ("skin_") or the room ("room_") that a rank brings; empty for none.</summary>
    public string GetSkinOrRoomID(string rank, string prefix) =>
        CSV_RankUpReward.TryGetValue(rank, out string? number) && int.TryParse(number, CultureInfo.InvariantCulture, out int n)
            ? string.Create(CultureInfo.InvariantCulture, $"{prefix}{n:00}") : "";

    /// <summary>The last skin that a rise from one rank to another brings; with <paramref name="save"/> all of them are the player's from now on.</summary>
    public string GetSkinCheck(int oldRank, int newRank, bool save) => Check(oldRank, newRank, MiniGameEx.Skin, save ? MiniGameEx.SaveSkinData : null);

    public string GetRoomCheck(int oldRank, int newRank, bool save) => Check(oldRank, newRank, MiniGameEx.Room, save ? MiniGameEx.SaveRoomData : null);

    /// <summary>What the rank table lists follows the player's rank, up and down. The text has a digit for each of <paramref name="length"/> things.</summary>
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

    /// <summary>False without the trusted time: then nothing is known about the closet.</summary>
    public bool InitSkinAndRoomSaveData()
    {
        if (TrustedNow.Value is null)
            return false;
        UpDateClosetSaveData(PPKey.string_Minigame_SkinData, 0);
        UpDateClosetSaveData(PPKey.string_Minigame_RoomData, 0);
        return true;
    }

    /// <summary>The skins or rooms that can be seen now. What was there for a while stays with those who own it.</summary>
    /// <param name="rowCount">How many the sheet has in all.</param>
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
