namespace Game.Framework;

/// <summary>The table of tags: which groups of sheets exist, and which of them are built in.</summary>
public sealed class CsvTagTableAsset
{
    public List<CsvData> listItem = [];

    public sealed class CsvData
    {
        public string TagName = "";
        public string GoogleSheetId = "";
        public bool IsResource;
    }
}
