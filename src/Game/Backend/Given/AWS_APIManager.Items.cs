// These members work, but the game itself does not call them.

using System.Collections;
using Game.Framework;

namespace Game.Backend;

/// <summary>The player's items: one row, in which each column contains the saved record of an item.</summary>
public sealed partial class AWS_APIManager
{
    public IEnumerator IEnumerator_GetUserItemData(Action<bool, UserItemData> result)
    {
        var items = new UserItemData();
        return Read(items, row =>
        {
            items.record = row;
            return items;
        }, result);
    }

    public IEnumerator IsExistUserItemData(Action<bool, bool> result) => IsExist(new UserItemData(), result);

    public IEnumerator IEnumerator_CreateUserItemData(Action<bool>? result, bool checkExist) => Create(new UserItemData(), result, checkExist);

    /// <summary>Creates the row, once for each player.</summary>
    public IEnumerator CreateSyncRecords(Action<bool> result)
    {
        if (!bWriteFlg || GetUserID() == "" || PPManager.GetInt(PPKey.int_CreateUserItemData) != 0)
            return NothingToSend(result);
        return IEnumerator_CreateUserItemData(isDone =>
        {
            if (isDone)
                PPManager.SetInt(PPKey.int_CreateUserItemData, 1, autoSync: true);
            result(isDone);
        }, checkExist: true);
    }

    public void UpdateUserItemData(AppItemData item, Action<bool>? result) => Run(IEnumerator_UpdateUserItemData(item, result));

    public IEnumerator IEnumerator_UpdateUserItemData(AppItemData item, Action<bool>? result)
    {
        string key = item.ItemID switch
        {
            AppItemKey.appitem_coin => PPKey.json_User_Coin,
            AppItemKey.appitem_storykey => PPKey.json_StoryKey,
            _ => item.PPkey.Replace("int_", "json_", StringComparison.Ordinal),
        };
        string change = ColumnChange.Write(ColumnChange.Set($"item_{item.ItemIndex}", PPManager.GetString(key)));
        return Update(new UserItemData { updateSet = change }, result, IfUnregistered.Skip);
    }
}

public sealed record UserItemData() : TableRecord("user-item-data")
{
    public string updateSet = "";

    /// <summary>The row as it was read. It is never sent.</summary>
    internal Row record = [];
}
