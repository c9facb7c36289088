// These members work, but the game itself does not call them.

using System.Collections;

namespace Game.Framework;

public abstract partial class NetworkExtensions
{
    public void SendRequest(string url, Action<WebRequest> callback, double timeOutSeconds) => Run(_Get(url, callback, timeOutSeconds));

    /// <summary>Calls back with the picture at an address, or with null if it could not be loaded.</summary>
    public void SendRequestGetTexture(string url, Action<Sprite?> callback, double timeOutSeconds) => Run(_GetTexture(url, callback, timeOutSeconds));

    public void CheckFileExist(string url, Action<bool> isExist) => Run(_CheckFileExist(url, isExist));

    public static IEnumerator _SendRequestGetFileSize(string url, Action<double> dataSize) => _SendRequestGetFileSize([url], dataSize);

    private static IEnumerator _GetTexture(string url, Action<Sprite?> callback, double timeOutSeconds)
    {
        using WebRequest request = WebRequest.Get(url, timeOutSeconds);
        yield return request;
        Task<Sprite?> decoding = Work.Run(() => request.Error is null ? PictureFile.Decode(url, request.Data) : null);
        yield return decoding;
        callback(decoding.Result);
    }

    private static IEnumerator _CheckFileExist(string url, Action<bool> isExist)
    {
        using WebRequest request = WebRequest.Head(url);
        yield return request;
        isExist(request is { Error: null, Status: 200 });
    }
}
