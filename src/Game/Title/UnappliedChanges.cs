using Game.Backend;
using Game.Framework;

namespace Game.Title;

/// <summary>Changes of the save that the back end may have forgotten already and that are not applied yet.</summary>
internal static class UnappliedChanges
{
    private static string Key => $"HandedOverChanges_{AWS_APIManager.GetUserID()}";

    /// <summary>
    /// Records what the back end asks for now, and returns everything that is still to be applied: what it no longer asks for was acknowledged before.
    /// </summary>
    public static List<Row> Add(List<Row> asked)
    {
        HashSet<string> known = [.. asked.Select(change => change.Text("id"))];
        List<Row> all = [.. Row.All(PPManager.GetDeviceText(Key)).Where(change => !known.Contains(change.Text("id"))), .. asked];
        if (asked.Count > 0)
        {
            PPManager.SetDeviceText(Key, JsonRecord.Write(all));
            PPManager.SAVE();
        }
        return all;
    }

    public static void Clear() => PPManager.RemoveDeviceTexts(Key);
}
