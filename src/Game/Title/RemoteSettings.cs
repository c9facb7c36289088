using System.Collections;
using Game.Framework;

namespace Game.Title;

/// <summary>Settings that the game's makers can change after its release.</summary>
public sealed class RemoteSettings
{
    public bool iOSReview;

    /// <summary>Without an answer there is no call, and everything stays as it is.</summary>
    public static IEnumerator Fetch(Action<RemoteSettings> then)
    {
        using WebRequest request = WebRequest.Get(NTPTimeManager.URLCombineTime($"{ServerAddresses.Current.ContentHost}Json/RemoteSettings.json"));
        yield return request;
        if (request.Error is null && JsonRecord.Read<RemoteSettings>(request.Text) is { } settings)
            then(settings);
    }
}
