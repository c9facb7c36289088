using System.Numerics;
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
    public Image[] img_Effect = [];

    /// <summary>It is not played yet.</summary>
    public Sequence AmCreate_GiveItem(Sprite? spImte, Action _TweenCallback)
    {
        Img_Item.Sprite = spImte;
        Img_Item.Node.Scale = new Vector2(1.2f);
        Sequence giving = MyExDOTween.MySequence(Node, autoKill: true).Append(Img_Item.Node.ScaleTo(0.8f, ItemSeconds, Ease.OutCirc));
        for (int i = 0; i < img_Effect.Length; i++)
            giving.Insert(0f, AmCreate_Effect(img_Effect[i], i * 0.1f, RingSeconds));
        giving.Insert(ItemSeconds, Img_Item.FadeTo(0f, FadeSeconds, Ease.Linear));
        return giving.Callback(_TweenCallback);
    }

    /// <summary>One ring.</summary>
    private Sequence AmCreate_Effect(Image _Image, float StartDelay, float mDuration)
    {
        _Image.Alpha = 0f;
        _Image.Node.Scale = Vector2.Zero;
        return new Sequence(Node)
            .Insert(StartDelay, _Image.Node.ScaleTo(1.5f, mDuration, Ease.Linear))
            .Insert(StartDelay, _Image.FadeTo(1f, mDuration / 2f, Ease.Linear))
            .Insert(StartDelay + ItemSeconds, _Image.FadeTo(0f, FadeSeconds, Ease.Linear));
    }
}
