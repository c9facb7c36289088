namespace Game.Ui;

/// <summary>
/// All music, all effects or all voices: the player sets how loud they are. A name that was played once keeps its loops and its volume here until
/// it is removed.
/// </summary>
/// <param name="usualVolume">At this volume, which nearly all callers ask for, a clip is heard as loud as its file is.</param>
public sealed class SoundCategory(SoundKind kind, float usualVolume)
{
    private readonly Dictionary<string, SoundItem> _items = new(StringComparer.Ordinal);

    public SoundKind Kind { get; } = kind;

    public float Volume
    {
        get => Sound.GetVolume(Kind) * usualVolume;
        set => Sound.SetVolume(Kind, value / usualVolume);
    }

    public SoundItem? Find(string name) => _items.GetValueOrDefault(name);

    public void Add(SoundItem item) => _items.Add(item.Name, item);

    public void Remove(string name) => _items.Remove(name);
}
