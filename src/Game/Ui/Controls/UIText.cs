using System.Numerics;
using System.Text.RegularExpressions;

namespace Game.Ui;

/// <summary>The text of screens that show more than plain words: links that open pages, and small pictures in the place of their markers.</summary>
public sealed partial class UIText : Text
{
    /// <summary>As wide as a letter is high, so that a picture has room in its place.</summary>
    private const char emSpace = '\u3000';

    private const float TextLineSpacingSize = 0.02375f;
    private const float SmallestShare = 1f / 1.5f;

    /// <summary>Of the letter's width: the pictures have a clear edge.</summary>
    private const float EmojiSize = 1.3f;

    private readonly List<(int Letter, Sprite Sprite)> _emojis = [];

    /// <summary>As it was given, with its markers.</summary>
    public string originalText { get; private set; } = "";

    public override string Value { get => base.Value; set => SetText(value); }

    /// <summary>Whether markers become pictures.</summary>
    public bool EmojiMode
    {
        get;
        set
        {
            field = value;
            SetText(originalText);
        }
    }

    /// <summary>
    /// Shows a text whose links open in the player's browser: "[a]label&lt;address&gt;[/a]", or, where there is none of these, every plain address.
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

    public void Set_TextAlignment(string position = "MiddleCenter") => Align = position switch
    {
        "MiddleLeft" => TextAlign.Left,
        "UpperCenter" => TextAlign.Top,
        _ => TextAlign.Center,
    };

    public void Set_TextLineSpacingPxSize(int pixels) => LineSpacing = pixels * TextLineSpacingSize;

    protected override void Draw(DrawList list, in DrawScope scope)
    {
        base.Draw(list, scope);
        foreach ((int letter, Sprite sprite) in _emojis)
        {
            if (letter >= ShownLetters)
                break;
            Rect place = LetterPlace(letter);
            var half = new Vector2(place.Width * EmojiSize / 2f);
            list.Add(sprite, sprite.PixelsIn(new Rect(place.Center - half, place.Center + half)), Node.ToWorld, Color.White.Premultiplied(Alpha * scope.Alpha), scope);
        }
    }

    /// <summary>Texts come from outside: only pages are opened, never files or programs.</summary>
    private static void OpenPage(string address)
    {
        if (address.StartsWith("http", StringComparison.Ordinal))
            Device.Current.OpenPage(address);
    }

    private static string HexOf(Color color) => $"#{(int)MathF.Round(color.R * 255f):X2}{(int)MathF.Round(color.G * 255f):X2}{(int)MathF.Round(color.B * 255f):X2}";

    private void SetText(string text)
    {
        originalText = text;
        _emojis.Clear();
        if (!EmojiMode)
        {
            base.Value = text;
            return;
        }
        EmojiData emojis = EmojiData.Current;
        var sprites = new Queue<Sprite>();
        base.Value = emojis.AnyKey.Replace(text, marker =>
        {
            sprites.Enqueue(emojis.SpriteOf(marker.Value));
            return emSpace.ToString();
        });
        for (int i = 0; sprites.Count > 0; i++)
        {
            if (Letters[i] == emSpace)
                _emojis.Add((i, sprites.Dequeue()));
        }
    }

    [GeneratedRegex(@"\[a\](?<label>[^<]*)<(?<address>[^>]*)>\[/a\]")]
    private static partial Regex MarkedLink();

    [GeneratedRegex(@"(?<address>(?<label>https?://(?:[!-~]+\.)+[!-~]+))")]
    private static partial Regex PlainLink();
}
