using Game.App;

namespace Game.Debug;

/// <summary>Loads the scene's sheets when it opens, as in every scene.</summary>
public sealed class CSVRead_AppExampleTest : CSVReadBase<SM_AppExampleTest>
{
    protected override (string Tag, string Sheet)[] CachesCSVData() => CSVRead_AppSample.Sheets;
}
