namespace Game.Framework;

/// <summary>The table of sheet tags: which groups of sheets there are, and which of them are built in.</summary>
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
