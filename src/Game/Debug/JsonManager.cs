using System.Collections;
using Game.Framework;

namespace Game.Debug;

/// <summary>Reads records from the content host's folder of JSON files.</summary>
public class JsonManager : WaitBehaviour
{
    private const string Extension = ".json";
    private const double LimitSeconds = 500;

    /// <summary>Calls back with null if the file cannot be read or does not contain such a record.</summary>
    /// <param name="JsonFileName">With or without extension.</param>
    public static IEnumerator GetJsonWebRequest<T>(string JsonFileName, Action<T?> _Action) where T : class
    {
        string name = JsonFileName.EndsWith(Extension, StringComparison.Ordinal) ? JsonFileName : JsonFileName + Extension;
        T? record = null;
        using (WebRequest request = WebRequest.Get(NTPTimeManager.URLCombineTime($"{ServerAddresses.Current.ContentHost}Json/{name}"), LimitSeconds))
        {
            yield return request;
            if (request.Error is null)
                record = JsonRecord.Read<T>(request.Text);
        }
        _Action(record);
    }
}
