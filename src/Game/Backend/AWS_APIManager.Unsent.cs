using System.Collections;

namespace Game.Backend;

/// <summary>
/// What the back end no longer wants to be told, since the same values travel as attributes. Callers go on only after a success, so each of these
/// is one at once.
/// </summary>
public sealed partial class AWS_APIManager
{
    public IEnumerator IEnumerator_UpdateAllItemData(Action<bool>? result) => Done(result);

    public IEnumerator IEnumerator_CreateUserHomeSetting(Action<bool>? result, bool checkExist) => Done(result);

    public IEnumerator IEnumerator_CreateUserGachaCard(Action<bool>? result) => Done(result);

    public IEnumerator IEnumerator_UpdataUserGachaCardFromPrefs<TCard>(IEnumerable<TCard> cards, Action<bool>? result) => Done(result);

    public IEnumerator IEnumerator_UpdateUserMissionCount(string updateSet, Action<bool> result) => Done(result);

    public IEnumerator IEnumerator_UpdateUserMissionDailyState(string updateSet, Action<bool> result) => Done(result);

    public IEnumerator IEnumerator_UpdateUserMissionBeginnerState(string updateSet, Action<bool> result) => Done(result);

    public IEnumerator IEnumerator_UpdateUserMissionNormalState(IEnumerable<string> updateSet, Action<bool> result) => Done(result);

    public IEnumerator SendChapterAllData(int chapterNo, Action<bool>? result) => Done(result);

    public IEnumerator IEnumerator_CreateUserStoreDataPack(Action<bool>? result) => Done(result);

    public IEnumerator IEnumerator_CreateUserStoreDataRoomSkin(Action<bool>? result) => Done(result);

    public IEnumerator IEnumerator_CreateUserStoreDataOther(Action<bool>? result) => Done(result);

    public IEnumerator IEnumerator_CreateUserStoreDataExchange(Action<bool>? result) => Done(result);

    public IEnumerator IEnumerator_UpdateUserStoreDataPack(string storeId, Action<bool>? result) => Done(result);

    public IEnumerator IEnumerator_UpdateUserStoreDataRoomSkin(string storeId, Action<bool>? result) => Done(result);

    public IEnumerator IEnumerator_UpdateUserStoreDataOther(string storeId, Action<bool>? result) => Done(result);

    public IEnumerator IEnumerator_UpdateUserStoreDataExchange(string storeId, Action<bool>? result) => Done(result);

    public IEnumerator IEnumerator_GetUserStoreDataPack(Action<bool, Row> result) => Done(isDone => result(isDone, []));

    public IEnumerator IEnumerator_GetUserStoreDataRoomSkin(Action<bool, Row> result) => Done(isDone => result(isDone, []));

    public IEnumerator IEnumerator_GetUserStoreDataOther(Action<bool, Row> result) => Done(isDone => result(isDone, []));

    public IEnumerator IEnumerator_GetUserStoreDataExchange(Action<bool, Row> result) => Done(isDone => result(isDone, []));

    public IEnumerator IEnumerator_WriteAllToDatabase(Action<bool> result) => Done(result);

    private static IEnumerator Done(Action<bool>? result)
    {
        result?.Invoke(true);
        yield break;
    }
}
