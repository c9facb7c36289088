using Game.App;

namespace Game.Debug;

/// <summary>Which sheets the samples read. A scene's own sheets are read when it opens; here <see cref="AppSamle_CSV"/> shows how.</summary>
public sealed class CSVRead_AppSample : CSVReadBase<SM_AppSamle>
{
    internal static readonly (string Tag, string Sheet)[] Sheets = [("sample", "Sample_UIText"), ("sample", "Sample_Profile"), ("sample", "Sample_Profile2")];

    protected override (string Tag, string Sheet)[] CachesCSVData() => Sheets;

    protected override void OnStart()
    {
    }
}
