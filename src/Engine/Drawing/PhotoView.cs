namespace Engine;

/// <summary>Shows a photo on the image beside it. What the GPU holds of it goes with the node, for no bundle ever drops it.</summary>
public sealed class PhotoView : Component
{
    private Texture? _texture;

    public void Show(Photo photo)
    {
        _texture?.Drop();
        Sprite picture = photo.ToSprite();
        _texture = picture.Texture;
        Get<Image>()!.Sprite = picture;
    }

    protected override void OnDestroyed() => _texture?.Drop();
}
