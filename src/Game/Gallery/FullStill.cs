using System.Numerics;
using Game.Framework;
using Game.Story;

namespace Game.Gallery;

/// <summary>A picture of the story, as large as the screen allows, with its name below. The next one fades in over it.</summary>
public sealed class FullStill : Component
{
    private const float FadeSeconds = 0.3f;

    // Set by the template
    public Node Window = null!;
    public Text Text_Name = null!;

    private readonly List<Image> _pictures = [];

    public void Show(string picture, string name)
    {
        Text_Name.Value = name;
        Image[] before = [.. _pictures];
        foreach (string layer in picture.Split('-'))
        {
            Node frame = Template.Of("Gallery/FullStillPicture").Create(Window);
            var image = frame.GetBelow<Image>()!;
            string bundle = StageBundles.OfStill(layer);
            image.Sprite = AssetBundleLoader.Load<Sprite>(bundle, $"{bundle}/{layer}") ?? Assets.Sprite("gallery/gallery_unknown");
            _pictures.Add(image);
            Fit(image);
            if (before.Length > 0)
                frame.Fade(0f, 1f, FadeSeconds);
        }
        Tween.Call(Node, FadeSeconds, () => Remove(before));        // or it would show through when this one fades out
    }

    protected override void OnScreenChanged() => _pictures.ForEach(Fit);

    private void Remove(Image[] covered)
    {
        foreach (Image image in covered)
        {
            if (_pictures.Remove(image))
                image.Node.Parent!.Destroy();
        }
    }

    private void Fit(Image image)
    {
        Vector2 size = image.Sprite!.Size;
        Vector2 room = Window.Size;
        image.Node.Parent!.Size = size * MathF.Min(room.X / size.X, room.Y / size.Y);
    }
}
