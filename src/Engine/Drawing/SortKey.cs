namespace Engine;

/// <summary>Picture, sorting layer, order and place in the tree in one number that grows from back to front.</summary>
internal readonly record struct SortKey(long Value) : IComparable<SortKey>
{
    private const int PictureBit = 62;
    private const int LayerBit = 56;
    private const int OrderBit = 24;

    public SortKey(ScreenPicture picture, SortingLayer layer, int order, int place) :
        this(((long)picture << PictureBit) | ((long)layer << LayerBit) | ((long)(uint)(order ^ int.MinValue) << OrderBit) | (uint)place)
    {
    }

    public int CompareTo(SortKey other) => Value.CompareTo(other.Value);

    /// <summary>Keeps only its own picture.</summary>
    public SortKey Within(SortKey group, int place) => new((Value & (1L << PictureBit)) | group.Value | (uint)place);
}
