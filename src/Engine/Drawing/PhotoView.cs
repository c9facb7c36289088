namespace Engine;

/// <summary>Shows a photo on the image of its node. It frees the texture together with the node, since no bundle does.</summary>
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
