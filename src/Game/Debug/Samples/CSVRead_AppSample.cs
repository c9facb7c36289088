using Game.App;

namespace Game.Debug;

/// <summary>The sheets of the samples. Other scenes load theirs when they open; here <see cref="AppSamle_CSV"/> does so, to show how it works.</summary>
public sealed class CSVRead_AppSample : CSVReadBase<SM_AppSamle>
{
    internal static readonly (string Tag, string Sheet)[] Sheets = [("sample", "Sample_UIText"), ("sample", "Sample_Profile"), ("sample", "Sample_Profile2")];

    protected override (string Tag, string Sheet)[] CachesCSVData() => Sheets;

    protected override void OnStart()
    {
    }
}
