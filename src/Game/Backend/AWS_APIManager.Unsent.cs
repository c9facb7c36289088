using System.Collections;

namespace Game.Backend;

/// <summary>Tables that are no longer sent, because the attributes contain the same values.</summary>
public sealed partial class AWS_APIManager
{
    public IEnumerator SendChapterAllData(int chapterNo, Action<bool>? result) => NothingToSend(result);

    public IEnumerator IEnumerator_UpdateUserStoreDataPack(string storeId, Action<bool>? result) => NothingToSend(result);

    public IEnumerator IEnumerator_UpdateUserStoreDataRoomSkin(string storeId, Action<bool>? result) => NothingToSend(result);

    public IEnumerator IEnumerator_UpdateUserStoreDataOther(string storeId, Action<bool>? result) => NothingToSend(result);

    /// <summary>Sends nothing and reports success, because callers only continue after that.</summary>
    private static IEnumerator NothingToSend(Action<bool>? result)
    {
        result?.Invoke(true);
        yield break;
    }
}
