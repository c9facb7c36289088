using System.Numerics;
using System.Text.RegularExpressions;

namespace Game.Ui;

/// <summary>A text that can contain links to web pages, and small pictures in place of markers.</summary>
public partial class UIText : Text
{
    /// <summary>A space as wide as a letter is high, which reserves room for a picture. Texts do not use this character otherwise.</summary>
    private const char EmSpace = '\u2001';

    private const float TextLineSpacingSize = 0.02375f;
    private const float SmallestShare = 1f / 1.5f;

    /// <summary>Relative to the letter's width; greater than 1 because the pictures have transparent edges.</summary>
    private const float EmojiSize = 1.3f;

    private readonly List<Sprite> _emojis = [];

    /// <summary>Whether markers become pictures.</summary>
    public bool EmojiMode { get; set => Set(ref field, value); }

    /// <summary>False: the pictures keep their original size, whatever the size of the letters.</summary>
    public bool bFontSizeFit { get; set; } = true;

    /// <summary>
    /// Shows a text whose links open in the player's browser: "[a]label&lt;address&gt;[/a]". In a text without this markup, every plain address becomes a link.
    /// </summary>
    public void SetHypertext(string text, Color? linkColor = null)
    {
        string color = HexOf(linkColor ?? GlobalColor.Cyan);
        Regex links = MarkedLink().IsMatch(text) ? MarkedLink() : PlainLink();
        Value = links.Replace(text, link => $"<link={link.Groups["address"]}><color={color}>{link.Groups["label"]}</color></link>");
        CatchesTaps = true;
        if (Get<TextLinks>() is null)
            Node.Add<TextLinks>().Tapped += OpenPage;
    }

    public void Set_TextSize(int fontSize)
    {
        FontSize = fontSize;
        SmallestSize = MathF.Floor(fontSize * SmallestShare);
    }

    public void Set_TextColor(Color textColor) => Color = textColor;

    public void Set_TextLineSpacingPxSize(int pixels) => LineSpacing = pixels * TextLineSpacingSize;

    protected override string Prepare(string value)
    {
        _emojis.Clear();
        if (!EmojiMode)
            return value;
        EmojiData emojis = EmojiData.Current;
        return emojis.AnyKey.Replace(value, marker =>
        {
            _emojis.Add(emojis.SpriteOf(marker.Value));
            return EmSpace.ToString();
        });
    }

    protected override void Draw(DrawList list, in DrawScope scope)
    {
        base.Draw(list, scope);
        int shown = Math.Min(Letters.Length, ShownLetters);
        int next = 0;
        for (int i = 0; i < shown && next < _emojis.Count; i++)
        {
            if (Letters[i] == EmSpace)
                DrawEmoji(list, scope, _emojis[next++], LetterPlace(i));
        }
    }

    /// <param name="letterWidth">Width of the letter that the picture replaces.</param>
    protected virtual Vector2 SizeOf(Sprite emoji, float letterWidth) => bFontSizeFit ? new Vector2(letterWidth * EmojiSize) : emoji.Size;

    /// <summary>Texts can come from outside, so only web pages are opened, never files or programs.</summary>
    private static void OpenPage(string address)
    {
        if (address.StartsWith("http", StringComparison.Ordinal))
            Device.Current.OpenPage(address);
    }

    private static string HexOf(Color color) =>
        $"#{(int)MathF.Round(color.R * 255f):X2}{(int)MathF.Round(color.G * 255f):X2}{(int)MathF.Round(color.B * 255f):X2}";

    private void DrawEmoji(DrawList list, in DrawScope scope, Sprite sprite, in Rect letter)
    {
        Vector2 half = SizeOf(sprite, letter.Width) / 2f;
        Rect pixels = sprite.PixelsIn(new Rect(letter.Center - half, letter.Center + half));
        list.Add(sprite, pixels, Node.ToWorld, Color.White.Premultiplied(Alpha * scope.Alpha), scope);
    }

    [GeneratedRegex(@"\[a\](?<label>[^<]*)<(?<address>[^>]*)>\[/a\]")]
    private static partial Regex MarkedLink();

    [GeneratedRegex(@"(?<address>(?<label>https?://[!-;=?-~]+\.[!-;=?-~]+))")]
    private static partial Regex PlainLink();
}
