using System.Text.RegularExpressions;
using Game.Framework;

namespace Game.App;

/// <summary>
/// The content of a popup with pictures between its lines of text. A picture is a line of its own between two others, "[image]name[/image]"; "@" ends a line.
/// </summary>
public sealed partial class Popup_ImageTag : Component
{
    private const float LayoutSeconds = 0.2f;

    // Set by the template
    public ScrollView? ScrollRect;
    public Node ScrollContent = null!;
    public Template goCellText = null!;
    public Template goCellImage = null!;

    [FromContent]
    public void ShowDescription(string text)
    {
        if (ScrollRect is not null)
        {
            ScrollRect.Enabled = false;                     // until all cells are positioned
            Tween.Call(Node, LayoutSeconds, SetDefault);
        }
        foreach (string piece in ConvertStringWithImageTag(text))
        {
            if (PictureIn(piece) is { } picture)
            {
                Image image = goCellImage.Create(ScrollContent).Get<Image>()!;
                image.Sprite = Assets.Sprite($"PreviousGame/{picture}");
                image.FitNative();
            }
            else
            {
                goCellText.Create(ScrollContent).Get<Text>()!.Value = piece.BreakLineReplacement();
            }
        }
    }

    public void SetDefault() => ScrollRect!.Enabled = true;

    /// <summary>The name of the picture in a piece of text; null if it is not a picture.</summary>
    public static string? PictureIn(string piece) => Picture().Match(piece) is { Success: true } picture ? picture.Groups["name"].Value : null;

    /// <summary>Splits a text into texts and pictures, in order.</summary>
    public static List<string> ConvertStringWithImageTag(string text)
    {
        var pieces = new List<string>();
        int from = 0;
        foreach (Match picture in PictureLine().Matches(text))
        {
            AddText(text[from..picture.Index]);
            pieces.Add(picture.Value[1..]);
            from = picture.Index + picture.Length;
        }
        AddText(text[from..]);
        return pieces;

        void AddText(string part)
        {
            if (pieces.Count > 0 && part != "")
                part = part[1..].TrimEnd('@');              // the line breaks belong to the pictures
            if (part != "")
                pieces.Add(part);
        }
    }

    /// <summary>Matches a picture anywhere in a text.</summary>
    [GeneratedRegex(@"\[image\](?<name>.*?)\[/image\]")]
    internal static partial Regex Picture();

    [GeneratedRegex(@"@\[image\][^@]*?\[/image\](?=@)")]
    private static partial Regex PictureLine();
}
