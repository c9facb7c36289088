using System.Collections;

namespace Game.Backend;

/// <summary>Writes to the tables.</summary>
public sealed partial class AWS_APIManager
{
    /// <summary>What happens to a record if the player is not registered with the back end.</summary>
    private enum IfUnregistered
    {
        Send,
        RegisterFirst,
        Skip,
    }

    /// <summary>Sends a record. If writing is switched off or there is nothing to write, that counts as a success.</summary>
    private IEnumerator Write(string endpoint, object record, Action<bool>? result, IfUnregistered ifUnregistered = IfUnregistered.Send,
        string nameOfRequest = "")
    {
        bool isUnregistered = GetUserID() == "";
        if (!bWriteFlg || isUnregistered && ifUnregistered == IfUnregistered.Skip)
        {
            result?.Invoke(true);
            yield break;
        }
        if (isUnregistered && ifUnregistered == IfUnregistered.RegisterFirst && !CreateUserDataRecord())
        {
            result?.Invoke(false);
            yield break;
        }
        yield return PostToTables(endpoint, record, nameOfRequest);
        result?.Invoke(isSuccess);
    }
}
