using System.Numerics;

namespace Game.Ui;

/// <summary>A text in which markers always become pictures, which can have their own size.</summary>
public sealed class EmojiText : UIText
{
    /// <summary>Zero: as large as the letters.</summary>
    public Vector2 mCustomizeEmojiSize;

    public EmojiText() => EmojiMode = true;

    protected override Vector2 SizeOf(Sprite emoji, float letterWidth) =>
        mCustomizeEmojiSize == Vector2.Zero ? base.SizeOf(emoji, letterWidth) : mCustomizeEmojiSize;
}
