using Game.Backend;
using Game.Framework;

namespace Game.Title;

/// <summary>Changes of the save that the back end may have deleted from its list, but that have not been applied yet.</summary>
internal static class UnappliedChanges
{
    private static string Key => $"HandedOverChanges_{AWS_APIManager.GetUserID()}";

    /// <summary>
    /// Records the requested changes, and returns all that must still be applied, including recorded ones that the back end has deleted from its list.
    /// </summary>
    public static List<Row> Add(List<Row> requested)
    {
        HashSet<string> ids = [.. requested.Select(change => change.Text("id"))];
        List<Row> all = [.. Row.All(PPManager.GetDeviceText(Key)).Where(change => !ids.Contains(change.Text("id"))), .. requested];
        if (requested.Count > 0)
        {
            PPManager.SetDeviceText(Key, JsonRecord.Write(all));
            PPManager.SAVE();
        }
        return all;
    }

    public static void Clear() => PPManager.RemoveDeviceTexts(Key);
}
