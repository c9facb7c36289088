using System.Collections;

namespace Game.Backend;

/// <summary>Writes to the tables.</summary>
public sealed partial class AWS_APIManager
{
    /// <summary>What happens if the player is not registered with the back end.</summary>
    private enum Stranger
    {
        Writes,
        IsListedFirst,
        HasNothingToWrite,
    }

    /// <summary>Sends a record. If writing is switched off or there is nothing to write, that counts as a success.</summary>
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
