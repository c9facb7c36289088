using System.Collections;
using Game.Framework;

namespace Game.App;

/// <summary>Reads the sheets that change more often than the bundles and lie open on the content host.</summary>
public sealed class WebCSVReader : WaitBehaviour
{
    /// <summary>The rows of the sheet read last, by the names of their columns.</summary>
    public List<Dictionary<string, string>> TextList { get; private set; } = [];

    /// <summary>The same as it came.</summary>
    public string TextAsset { get; private set; } = "";

    /// <summary>The last read succeeded.</summary>
    public bool isDone { get; private set; }

    /// <summary>Answers the text of a sheet, and whether it could be had.</summary>
    public IEnumerator GetCSVFileToTextAsset(string fileName, Action<bool, string> result)
    {
        isDone = false;
        TextAsset = "";
        string? text = null;
        yield return Read(fileName, found => text = found);
        result(text is not null, text ?? "");
        isDone = text is not null;
    }

    public IEnumerator GetCSVFile(string fileName)
    {
        isDone = false;
        TextList = [];
        string? text = null;
        yield return Read(fileName, found => text = found);
        if (text is null)
            yield break;
        TextAsset = text;
        TextList = ParseRows(text);
        isDone = true;
    }

    /// <summary>Cells by column name. Rows without a first cell are left out, quotes around a cell fall away, "@" breaks the line.</summary>
    internal static List<Dictionary<string, string>> ParseRows(string text)
    {
        string[] lines = text.Split(["\r\n", "\n\r", "\n", "\r"], StringSplitOptions.None);
        char separator = lines[0].Contains('\t') ? '\t' : ',';
        string[] names = lines[0].Split(separator);
        var rows = new List<Dictionary<string, string>>();
        foreach (string line in lines.Skip(1))
        {
            string[] cells = line.Split(separator);
            if (cells[0] == "")
                continue;
            var row = new Dictionary<string, string>(StringComparer.Ordinal);
            for (int i = 0; i < Math.Min(cells.Length, names.Length); i++)
                row[names[i]] = cells[i].Trim('"').Replace("\\", "", StringComparison.Ordinal).BreakLineReplacement();
            rows.Add(row);
        }
        return rows;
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
