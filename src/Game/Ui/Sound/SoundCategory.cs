namespace Game.Ui;

/// <summary>
/// All music, all effects or all voices, each with a volume that the player sets. Once a name has been played, its loops and volume are kept here until it is
/// removed.
/// </summary>
/// <param name="usualVolume">The volume that nearly all callers ask for; a clip is then exactly as loud as its file.</param>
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
