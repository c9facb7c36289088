namespace Game.Gallery;

/// <summary>A parcel on a shelf, for a person or for a place where papers were found.</summary>
public sealed class Parcel : Component
{
    // Set by the template
    public Node MainView = null!;
    public Image img_chara = null!;
    public Node common_lock = null!;

    private Action? _tapped;

    /// <param name="picture">The parcel is also named after it.</param>
    public void Show(string folder, string picture, Action tapped, bool isLocked = false)
    {
        common_lock.Active = isLocked;
        Node.Name = picture;
        img_chara.Sprite = Assets.Sprite($"{folder}/{picture}");
        _tapped = tapped;
    }

    [FromContent]
    public void Tap() => _tapped?.Invoke();
}
