namespace Game.Gallery;

/// <summary>A row of the album.</summary>
public sealed class MasterData
{
    public const int Length = 4;

    /// <summary>The horizontal scroll position, from 0 to 1, kept while the row is out of sight.</summary>
    public float normalizedScrollPosition { get; set; }

    public required int Index { get; init; }

    public required IReadOnlyList<StillData> childData_Still { get; init; }

    public static List<MasterData> RowsOf(IEnumerable<StillData> stills) =>
        [.. stills.Chunk(Length).Select((row, index) => new MasterData { Index = index, childData_Still = row })];
}
