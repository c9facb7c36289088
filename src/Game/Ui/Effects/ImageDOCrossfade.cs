namespace Game.Ui;

/// <summary>Crossfades a sprite into another one, by a child that fades in over it.</summary>
public static class ImageDOCrossfade
{
    private const string ChildName = "TempCloneChild";

    public static Tween DOFadeImage(WorldSprite image, Sprite to, float duration, Action? onComplete = null)
    {
        WorldSprite child = CreateTempChildImage(image);
        child.Alpha = 0f;
        child.Sprite = to;
        return Tween.To(image.Node, () => 0f, progress =>
        {
            image.Alpha = 1f - progress;
            child.Alpha = progress;
        }, 1f, duration).OnDone(() =>
        {
            image.Sprite = to;
            image.Alpha = child.Alpha;
            RemoveTempChildImage(child);
            onComplete?.Invoke();
        }).OnKill(() => RemoveTempChildImage(child));
    }

    public static WorldSprite CreateTempChildImage(WorldSprite image)
    {
        var node = new Node(ChildName) { Parent = image.Node };
        node.Stretch();
        return node.Add<WorldSprite>(sprite =>
        {
            sprite.SortingLayer = image.SortingLayer;
            sprite.Order = image.Order;
        });
    }

    public static void RemoveTempChildImage(WorldSprite child)
    {
        if (child.Exists())
            child.Node.Destroy();
    }
}
