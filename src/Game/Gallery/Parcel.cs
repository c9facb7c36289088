namespace Game.Gallery;

/// <summary>Somebody on the shelf, or a place where papers were found.</summary>
public sealed class Parcel : Component
{
    // Set by the template
    public Node MainView = null!;
    public Image img_chara = null!;
    public Node common_lock = null!;

    private Action? _tapped;

    /// <param name="picture">Also names the parcel.</param>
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
