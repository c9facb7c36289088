using Game.App;

namespace Game.Gallery;

public sealed class CSVRead_Gallery : CSVReadBase<SM_Gallery>
{
    protected override (string Tag, string Sheet)[] CachesCSVData() =>
    [
        ("gallery", "Gallery_UI"),
    ];
}
