using Game.App;
using Game.Framework;

namespace Game.Debug;

/// <summary>Sheets: first into the cache, and from there into words or records.</summary>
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
    }, CSVRead_AppSample.Sheets, autoTapEnable: true);

    /// <summary>Words by their keys.</summary>
    private static void TextView_Dictionary() => DebugEx.Log($"TextGet_Sample Sample_UIText > {TextLoader.LoadToDictionary(Tag, "Sample_UIText")["TemplateKey_1"]}");

    /// <summary>All rows, in their order.</summary>
    private static void TextView_List()
    {
        foreach ((int index, KeyValue row) in TextLoader.Load<KeyValue>(Tag, "Sample_UIText").Index())
            DebugEx.Log($"Index:{index} Key:{row.Key} Value:{row.Value}");
    }

    /// <summary>Columns by the names in the first row.</summary>
    private static void TextView_Class()
    {
        foreach (SampleProfile row in TextLoader.Load<SampleProfile>(Tag, "Sample_Profile"))
            DebugEx.Log($"Profile Key => {row.Key} Name => {row.Name} BirthDay => {row.BirthDay} Like => {row.Like}");
    }

    /// <summary>Columns by their places: every row is data.</summary>
    private static void TextView_ClassJP()
    {
        foreach (SampleProfile_JP_Details row in TextLoader.Load<SampleProfile_JP_Details>(Tag, "Sample_Profile2", skipHeader: true))
            DebugEx.Log($"Profile Key => {row.Key} Name => {row.Name} BirthDay => {row.BirthDay} Like => {row.Like}");
    }

    /// <summary>A table that is built in needs no cache.</summary>
    private static void TextView_Table() => DebugEx.Log($"DB_Sample neko > {TableAsset.Load<DB_Sample>("DB_Sample")?.SelectData("neko")?.Name}");
}
