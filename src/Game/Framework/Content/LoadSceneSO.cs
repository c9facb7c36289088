namespace Game.Framework;

/// <summary>What a scene needs before it opens: its sheets and its bundles.</summary>
public sealed class LoadSceneSO
{
    public List<CSVTag> List_CSV = [];
    public List<string> List_Assetbundle = [];
    public string BGM = "";

    public sealed class CSVTag
    {
        public string _CSVTag = "";
        public string _SheetName = "";
    }
}
