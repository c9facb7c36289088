using Game.Ui;

namespace Game.Story;

/// <summary>A thing is held out, and rings of light run from it.</summary>
public sealed class GiveItemAnimation : Component
{
    private const float ItemSeconds = 0.3f;
    private const float FadeSeconds = 0.2f;
    private const float RingSeconds = 0.5f;

    // Set by the template
    public Image Img_Item = null!;
    public Image[] Rings = [];

    /// <summary>It is not played yet.</summary>
    public Sequence AmCreate_GiveItem(Sprite? spImte, Action _TweenCallback)
    {
        Img_Item.Sprite = spImte;
        Img_Item.Node.Scale = new System.Numerics.Vector2(1.2f);
        Sequence giving = MyExDOTween.MySequence(Node, autoKill: true).Append(Img_Item.Node.ScaleTo(0.8f, ItemSeconds, Ease.OutCirc));
        for (int i = 0; i < Rings.Length; i++)
            AmCreate_Effect(giving, Rings[i], i * 0.1f);
        giving.Insert(ItemSeconds, Img_Item.FadeTo(0f, FadeSeconds, Ease.Linear));
        return giving.Callback(_TweenCallback);
    }

    private static void AmCreate_Effect(Sequence giving, Image ring, float startDelay)
    {
        ring.Alpha = 0f;
        ring.Node.Scale = System.Numerics.Vector2.Zero;
        giving.Insert(startDelay, ring.Node.ScaleTo(1.5f, RingSeconds, Ease.Linear));
        giving.Insert(startDelay, ring.FadeTo(1f, RingSeconds / 2f, Ease.Linear));
        giving.Insert(startDelay + ItemSeconds, ring.FadeTo(0f, FadeSeconds, Ease.Linear));
    }
}
