using System.Collections;

namespace Game.Backend;

/// <summary>How the tables are written.</summary>
public sealed partial class AWS_APIManager
{
    /// <summary>What a write does for a player who is not on the back end's list.</summary>
    private enum Stranger
    {
        Writes,
        IsListedFirst,
        HasNothingToWrite,
    }

    /// <summary>Counts as a success while writing is switched off, or when there is nothing to write.</summary>
    private IEnumerator Write(string endpoint, object record, Action<bool>? result, Stranger stranger = Stranger.Writes,
        string nameOfRequest = "")
    {
        bool isStranger = GetUserID() == "";
        if (!bWriteFlg || isStranger && stranger == Stranger.HasNothingToWrite)
        {
            result?.Invoke(true);
            yield break;
        }
        if (isStranger && stranger == Stranger.IsListedFirst && !CreateUserDataRecord())
        {
            result?.Invoke(false);
            yield break;
        }
        yield return Ask(endpoint, record, nameOfRequest);
        result?.Invoke(isSuccess);
    }
}
