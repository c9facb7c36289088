using System.Collections;
using Game.Framework;

namespace Game.Backend;

/// <summary>The player's settings for the lobby.</summary>
public sealed partial class AWS_APIManager
{
    private const float HomeSettingDelay = 1.5f;

    /// <summary>Sends the figure in the lobby, but only a moment after it was chosen, because players try several.</summary>
    public IEnumerator IEnumerator_UpdateHomeSetting(Action<bool>? result, bool sync)
    {
        yield return Waits.Seconds(HomeSettingDelay);
        if (sync)
            UpdateUserKeyValueData(PPKey.string_Home_Character, null);
        result?.Invoke(true);
    }
}
