using Game.App;

namespace Game.Title;

public sealed class CSVRead_Title : CSVReadBase<SM_Title>
{
    protected override (string Tag, string Sheet)[] CachesCSVData() => [];
}
