using System.Collections;
using Game.Framework;

namespace Game.App;

/// <summary>Reads sheets that change more often than the bundles, and are therefore published on the content host.</summary>
public sealed partial class WebCSVReader : WaitBehaviour
{
    /// <summary>The original text of the last sheet.</summary>
    public string TextAsset { get; private set; } = "";

    /// <summary>True if the last read was successful.</summary>
    public bool isDone { get; private set; }

    /// <summary>Calls back with the text of a sheet, and with whether it could be read.</summary>
    public IEnumerator GetCSVFileToTextAsset(string fileName, Action<bool, string> result)
    {
        isDone = false;
        TextAsset = "";
        string? text = null;
        yield return Read(fileName, found => text = found);
        result(text is not null, text ?? "");
        isDone = text is not null;
    }

    private static IEnumerator Read(string fileName, Action<string?> then)
    {
        DateTime? now = null;
        yield return TrustedNow.Read(time => now = time);
        if (now is not null)
        {
            using WebRequest request = WebRequest.Get(NetworkExtensions.WithDate($"{ServerAddresses.Current.ContentHost}CSV/pub/{fileName}.csv", now.Value));
            yield return request;
            if (request.Error is null)
            {
                then(request.Text);
                yield break;
            }
        }
        then(null);
    }
}
