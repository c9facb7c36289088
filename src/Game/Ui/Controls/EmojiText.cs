using System.Numerics;

namespace Game.Ui;

/// <summary>A text in which markers are always pictures, of a size of their own if need be.</summary>
public sealed class EmojiText : UIText
{
    /// <summary>Zero: that of the letters.</summary>
    public Vector2 mCustomizeEmojiSize;

    public EmojiText() => EmojiMode = true;

    protected override Vector2 SizeOf(Sprite emoji, float letterWidth) =>
        mCustomizeEmojiSize == Vector2.Zero ? base.SizeOf(emoji, letterWidth) : mCustomizeEmojiSize;
}
