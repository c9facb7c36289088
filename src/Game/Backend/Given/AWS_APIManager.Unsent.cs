// The game itself does not call these. They send nothing, and report success.

using System.Collections;

namespace Game.Backend;

/// <summary>Tables that are no longer sent, because the attributes contain the same values.</summary>
public sealed partial class AWS_APIManager
{
    public IEnumerator IEnumerator_UpdateAllItemData(Action<bool>? result) => NothingToSend(result);

    public IEnumerator IEnumerator_CreateUserHomeSetting(Action<bool>? result, bool checkExist) => NothingToSend(result);

    public IEnumerator IEnumerator_CreateUserRouletteState(Action<bool>? result, bool checkExist) => NothingToSend(result);

    public IEnumerator SendOptionSetting(Action<bool>? result) => NothingToSend(result);

    public IEnumerator IEnumerator_CreateUserGachaInfo(Action<bool>? result) => NothingToSend(result);

    public IEnumerator IEnumerator_GetUserGachaInfo(Action<bool, UserGachaInfo>? result) => NothingToSend(isDone => result?.Invoke(isDone, new UserGachaInfo()));

    public IEnumerator IEnumerator_CreateUserGachaCard(Action<bool>? result) => NothingToSend(result);

    public IEnumerator IEnumerator_UpdataUserGachaCard(IEnumerable<string> pieceIds, Action<bool>? result) => NothingToSend(result);

    public IEnumerator IEnumerator_UpdataUserGachaCardFromPrefs<TCard>(IEnumerable<TCard> cards, Action<bool>? result) => NothingToSend(result);

    public IEnumerator IEnumerator_UpdateUserMissionCount(string updateSet, Action<bool> result) => NothingToSend(result);

    public IEnumerator IEnumerator_UpdateUserMissionDailyState(string updateSet, Action<bool> result) => NothingToSend(result);

    public IEnumerator IEnumerator_UpdateUserMissionBeginnerState(string updateSet, Action<bool> result) => NothingToSend(result);

    public IEnumerator IEnumerator_UpdateUserMissionNormalState(IEnumerable<string> updateSet, Action<bool> result) => NothingToSend(result);

    public IEnumerator IsExistChapterData(int chapterNo, Action<bool, bool>? result) => IsThere(result);

    public IEnumerator IsExistUserStoreDataPack(Action<bool, bool>? result) => IsThere(result);

    public IEnumerator IEnumerator_CreateUserStoreDataPack(Action<bool>? result) => NothingToSend(result);

    public IEnumerator IEnumerator_GetUserStoreDataPack(Action<bool, Row>? result) => NothingToSend(isDone => result?.Invoke(isDone, []));

    public IEnumerator IEnumerator_UpdateUserStoreDataPackAll(Action<bool>? result) => NothingToSend(result);

    public IEnumerator IsExistUserStoreDataRoomSkin(Action<bool, bool>? result) => IsThere(result);

    public IEnumerator IEnumerator_CreateUserStoreDataRoomSkin(Action<bool>? result) => NothingToSend(result);

    public IEnumerator IEnumerator_GetUserStoreDataRoomSkin(Action<bool, Row>? result) => NothingToSend(isDone => result?.Invoke(isDone, []));

    public IEnumerator IEnumerator_UpdateUserStoreDataRoomSkinAll(Action<bool>? result) => NothingToSend(result);

    public IEnumerator IsExistUserStoreDataOther(Action<bool, bool>? result) => IsThere(result);

    public IEnumerator IEnumerator_CreateUserStoreDataOther(Action<bool>? result) => NothingToSend(result);

    public IEnumerator IEnumerator_GetUserStoreDataOther(Action<bool, Row>? result) => NothingToSend(isDone => result?.Invoke(isDone, []));

    public IEnumerator IEnumerator_UpdateUserStoreDataOtherAll(Action<bool>? result) => NothingToSend(result);

    public IEnumerator IsExistUserStoreDataExchange(Action<bool, bool>? result) => IsThere(result);

    public IEnumerator IEnumerator_CreateUserStoreDataExchange(Action<bool>? result) => NothingToSend(result);

    public IEnumerator IEnumerator_GetUserStoreDataExchange(Action<bool, Row>? result) => NothingToSend(isDone => result?.Invoke(isDone, []));

    public IEnumerator IEnumerator_UpdateUserStoreDataExchange(string storeId, Action<bool>? result) => NothingToSend(result);

    public IEnumerator IEnumerator_UpdateUserStoreDataExchangeAll(Action<bool>? result) => NothingToSend(result);

    /// <summary>Reports that the row exists, so that none is created.</summary>
    private static IEnumerator IsThere(Action<bool, bool>? result) => NothingToSend(isDone => result?.Invoke(isDone, true));
}
