using System.Collections;
using Game.Framework;

namespace Game.Backend;

/// <summary>
/// A save belongs to the device that took it over last. Each takeover raises a version, here and on the back end; a device that holds an older one
/// may play no more.
/// </summary>
public sealed partial class AWS_APIManager
{
    /// <summary>False for the rest of the run once another device has taken the save over.</summary>
    public bool _PlayEnable { get; private set; } = true;

    /// <summary>A check has finished, with or without an answer.</summary>
    public bool _PlayEnableCheck { get; private set; }

    public void CheckDataLinkageVersion() => Run(IEnumerator_CheckDataLinkageVersion());

    /// <summary>Without an answer nothing changes: what was allowed stays allowed, and a block stays a block.</summary>
    private IEnumerator IEnumerator_CheckDataLinkageVersion()
    {
        int? version = null;
        if (GetUserID() != "")                          // without an id there is no save that another device could have taken over
            yield return IEnumerator_GetUserKeyValueData(PPKey.int_DataLinkage_Ver, 0, (isRead, value) => version = isRead ? value : null);
        int inProgress = 0;
        if (version is not (null or 0))
            yield return IEnumerator_GetUserKeyValueData(PPKey.int_DataLinkage_InProgress, 0, (_, value) => inProgress = value);
        if (version == 0)
            _PlayEnable = true;
        else if (version is { } known && IsTakenOver(known, inProgress))
            _PlayEnable = false;
        _PlayEnableCheck = true;
    }

    private static bool IsTakenOver(int version, int inProgress) => version != 0 && version != PPManager.GetInt(PPKey.int_DataLinkage_Ver) && inProgress == 0;
}
