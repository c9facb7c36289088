using System.Collections;

namespace Game.Backend;

/// <summary>Changes of the save that the back end asks for. They wait there until the game says that it will apply them.</summary>
public sealed partial class AWS_APIManager
{
    /// <summary>There is no answer when it fails, but a popup that opens the scene anew.</summary>
    public IEnumerator IEnumerator_GetPrefsSync(Action<bool, List<Row>> result)
    {
        yield return Ask("get-prefs-sync", new PrefsSync(""));
        if (isSuccess)
            result(true, Row.All(jsonText));
        else
            ShowConnectionError();
    }

    public IEnumerator IEnumerator_UpdatePrefsSync(int[] ids, Action<bool> result) => Write("update-prefs-sync-deleted-at", new PrefsSync(string.Join(',', ids)), result);
}

public sealed record PrefsSync(string IDs) : PlayerRecord;
