using Game.App;

namespace Game.Debug;

/// <summary>Reads the scene's sheets as soon as it is open, as every scene does.</summary>
public sealed class CSVRead_AppExampleTest : CSVReadBase<SM_AppExampleTest>
{
    protected override (string Tag, string Sheet)[] CachesCSVData() => CSVRead_AppSample.Sheets;
}
