using System.Numerics;
using Game.Ui;

namespace Game.Story;

/// <summary>Holds an item out, with rings of light spreading from it.</summary>
public sealed class GiveItemAnimation : Component
{
    private const float ItemSeconds = 0.3f;
    private const float FadeSeconds = 0.2f;
    private const float RingSeconds = 0.5f;

    // Set by the template
    public Image Img_Item = null!;
    public Image[] img_Effect = [];

    /// <summary>Returns the animation, for the caller to play.</summary>
    public Sequence AmCreate_GiveItem(Sprite? item, Action then)
    {
        Img_Item.Sprite = item;
        Img_Item.Node.Scale = new Vector2(1.2f);
        Sequence giving = MyExDOTween.MySequence(Node, autoKill: true).Append(Img_Item.Node.ScaleTo(0.8f, ItemSeconds, Ease.OutCirc));
        for (int i = 0; i < img_Effect.Length; i++)
            giving.Insert(0f, AmCreate_Effect(img_Effect[i], i * 0.1f, RingSeconds));
        giving.Insert(ItemSeconds, Img_Item.FadeTo(0f, FadeSeconds, Ease.Linear));
        return giving.Callback(then);
    }

    /// <summary>One ring.</summary>
    private Sequence AmCreate_Effect(Image ring, float delay, float seconds)
    {
        ring.Alpha = 0f;
        ring.Node.Scale = Vector2.Zero;
        return new Sequence(Node)
            .Insert(delay, ring.Node.ScaleTo(1.5f, seconds, Ease.Linear))
            .Insert(delay, ring.FadeTo(1f, seconds / 2f, Ease.Linear))
            .Insert(delay + ItemSeconds, ring.FadeTo(0f, FadeSeconds, Ease.Linear));
    }
}
