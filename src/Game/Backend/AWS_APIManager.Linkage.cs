using System.Collections;
using Game.Framework;

namespace Game.Backend;

/// <summary>
/// A save belongs to the device that took it over last. Each takeover increases a version, here and on the back end. A device with an older version can no
/// longer play.
/// </summary>
public sealed partial class AWS_APIManager
{
    /// <summary>False for the rest of the run once another device has taken the save over.</summary>
    public bool _PlayEnable { get; private set; } = true;

    /// <summary>True once a check has finished, with or without an answer.</summary>
    public bool _PlayEnableCheck { get; private set; }

    public void CheckDataLinkageVersion() => Run(IEnumerator_CheckDataLinkageVersion());

    /// <summary>If there is no answer, nothing changes: neither a permission nor a block.</summary>
    private IEnumerator IEnumerator_CheckDataLinkageVersion()
    {
        int? version = null;
        if (GetUserID() != "")                          // without an id there is no save that another device could take over
            yield return IEnumerator_GetUserKeyValueData(PPKey.int_DataLinkage_Ver, 0, (isRead, value) => version = isRead ? value : null);
        int inProgress = 0;
        if (version is not (null or 0))
            yield return IEnumerator_GetUserKeyValueData(PPKey.int_DataLinkage_InProgress, 0, (_, value) => inProgress = value);
        if (version == 0)
            _PlayEnable = true;
        else if (version is { } current && IsTakenOver(current, inProgress))
            _PlayEnable = false;
        _PlayEnableCheck = true;
    }

    private static bool IsTakenOver(int version, int inProgress) => version != 0 && version != PPManager.GetInt(PPKey.int_DataLinkage_Ver) && inProgress == 0;
}
