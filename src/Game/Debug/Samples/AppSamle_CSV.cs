using Game.App;
using Game.Framework;

namespace Game.Debug;

/// <summary>Loads sheets into the cache, and reads them from there as texts or records.</summary>
public sealed class AppSamle_CSV : ExtendedBehaviour<SM_AppSamle>
{
    private const string Tag = "sample";

    [FromContent]
    public void Text_Load() => TextLoaderCaches(() =>
    {
        TextView_Dictionary();
        TextView_List();
        TextView_Class();
        TextView_ClassJP();
        TextView_Table();
    }, CSVRead_AppSample.Sheets);

    /// <summary>Texts by their keys.</summary>
    private static void TextView_Dictionary() => DebugEx.Log($"TextGet_Sample Sample_UIText > {TextLoader.LoadToDictionary(Tag, "Sample_UIText")["TemplateKey_1"]}");

    /// <summary>All rows in order.</summary>
    private static void TextView_List()
    {
        foreach ((int index, KeyValue row) in TextLoader.Load<KeyValue>(Tag, "Sample_UIText").Index())
            DebugEx.Log($"Index:{index} Key:{row.Key} Value:{row.Value}");
    }

    /// <summary>The first row contains the names of the columns.</summary>
    private static void TextView_Class()
    {
        foreach (SampleProfile row in TextLoader.Load<SampleProfile>(Tag, "Sample_Profile"))
            DebugEx.Log($"Profile Key => {row.Key} Name => {row.Name} BirthDay => {row.BirthDay} Like => {row.Like}");
    }

    /// <summary>Columns by their position: every row is data.</summary>
    private static void TextView_ClassJP()
    {
        foreach (SampleProfile_JP_Details row in TextLoader.Load<SampleProfile_JP_Details>(Tag, "Sample_Profile2", skipHeader: true))
            DebugEx.Log($"Profile Key => {row.Key} Name => {row.Name} BirthDay => {row.BirthDay} Like => {row.Like}");
    }

    /// <summary>A built-in table needs no cache.</summary>
    private static void TextView_Table() => DebugEx.Log($"DB_Sample neko > {TableAsset.Load<DB_Sample>("DB_Sample")?.SelectData("neko")?.Name}");
}
