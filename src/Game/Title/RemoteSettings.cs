using System.Collections;
using Game.Framework;

namespace Game.Title;

/// <summary>Settings that the game's makers can change after its release.</summary>
public sealed class RemoteSettings
{
    public bool iOSReview;

    /// <summary>If there is no answer, the callback is not called, and the settings stay as they are.</summary>
    public static IEnumerator Fetch(Action<RemoteSettings> then)
    {
        using WebRequest request = WebRequest.Get(NTPTimeManager.URLCombineTime($"{ServerAddresses.Current.ContentHost}Json/RemoteSettings.json"));
        yield return request;
        if (request.Error is null && JsonRecord.Read<RemoteSettings>(request.Text) is { } settings)
            then(settings);
    }
}
