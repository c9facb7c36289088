// These members work, but the game itself does not call them.

using System.Collections;
using Game.Framework;

namespace Game.Backend;

/// <summary>Copies the player's rows into the save on this device, table by table. If a step fails, what earlier ones have written is kept.</summary>
public sealed partial class AWS_APIManager
{
    /// <summary>The prefix of all ids in the shop, which the tables leave out.</summary>
    private const string ID_Prefix = "quillmar_re_";

    /// <summary>The saved values for the columns "item_1" and onwards.</summary>
    private static readonly string[] ItemKeys =
    [
        PPKey.json_StoryKey, "json_appitem_gachaticket", PPKey.json_User_Coin, "json_appitem_fever_normal", "json_appitem_fever_ex",
        "json_appitem_gingerale_candy", "json_appitem_gingerale_drink", "json_appitem_bell_silver", "json_appitem_bell_gold", "json_appitem_adskip",
    ];

    public IEnumerator IEnumerator_WriteAllToPrefs(Action<bool> result) => Follow(result,
        TakeItems,
        done => IEnumerator_GetUserStoreDataPack((isRead, stock) => TakeStock(isRead, stock, ID_Prefix, done)),
        done => IEnumerator_GetUserStoreDataRoomSkin((isRead, stock) => TakeStock(isRead, stock, ID_Prefix, done)),
        done => IEnumerator_GetUserStoreDataOther((isRead, stock) => TakeStock(isRead, stock, ID_Prefix, done)),
        done => IEnumerator_GetUserStoreDataExchange((isRead, stock) => TakeStock(isRead, stock, "", done)),
        TakeChapters,
        RaiseDataLinkageVer);

    /// <summary>The steps in the opposite direction, from this device into the rows. None of them sends anything any more.</summary>
    public IEnumerator IEnumerator_WriteAllToDatabase(Action<bool> result) =>
        PPManager.GetInt(PPKey.int_DataLinkage_Suspended) == 1 ? NothingToSend(result) : Follow(result,
        IEnumerator_UpdateAllItemData,
        IEnumerator_UpdateUserStoreDataPackAll,
        IEnumerator_UpdateUserStoreDataRoomSkinAll,
        IEnumerator_UpdateUserStoreDataOtherAll,
        IEnumerator_UpdateUserStoreDataExchangeAll,
        UpdateAllChapterData);

    /// <summary>True if a column contains data of the player, and not something that only the back end needs.</summary>
    internal static bool isSyncCloumn(string column) =>
        !Array.Exists(["user_data_id", "created_at", "updated_at"], note => column.Contains(note, StringComparison.Ordinal));

    /// <summary>Runs the steps one after another until one fails.</summary>
    private static IEnumerator Follow(Action<bool> result, params Func<Action<bool>, IEnumerator>[] steps)
    {
        bool isDone = true;
        for (int i = 0; i < steps.Length && isDone; i++)
        {
            isDone = false;                             // a read that fails does not call back
            yield return steps[i](success => isDone = success);
        }
        result(isDone);
    }

    private static void TakeStock(bool isRead, Row stock, string idStart, Action<bool> done)
    {
        foreach (string column in stock.Keys)
        {
            if (isSyncCloumn(column) && stock.Text(column) is var record and not "")
                PPManager.SetString(PPKey.json_StoreData(idStart + column), record, autoSync: true);
        }
        done(isRead);
    }

    private IEnumerator TakeItems(Action<bool> done) => IEnumerator_GetUserItemData((isRead, items) =>
    {
        for (int i = 0; i < ItemKeys.Length; i++)
        {
            if (items.record.Text($"item_{i + 1}") is var record and not "")
                PPManager.SetString(ItemKeys[i], record, autoSave: false, autoSync: true);
        }
        done(isRead);
    });

    private IEnumerator TakeChapters(Action<bool> done) => IEnumerator_GetAllChapterData((isRead, chapters) =>
    {
        foreach (ClassChapterData chapter in chapters)
        {
            int stageNo = 0;
            foreach (string column in chapter.record.Keys.Where(column => column.StartsWith("stage", StringComparison.Ordinal)))
            {
                stageNo++;
                if (StageRecord.Repair(chapter.record.Text(column)) is var record and not "")
                    PPManager.SetString(StageKey(chapter.chapterNo, stageNo), record, autoSave: false);
            }
        }
        done(isRead);
    });

    /// <summary>
    /// From now on, the save belongs to this device. If the current version cannot be read, nothing is written, because the new version would be wrong.
    /// </summary>
    private IEnumerator RaiseDataLinkageVer(Action<bool> done)
    {
        int? version = null;
        yield return GetUserAllData((isRead, player) => version = isRead ? player.dataLinkageVer : null);
        if (version is null)
            yield break;
        PPManager.SetInt(PPKey.int_DataLinkage_Ver, version.Value + 1);
        yield return updateUserAllData(done);
    }
}
