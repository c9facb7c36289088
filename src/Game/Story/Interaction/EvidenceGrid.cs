using Game.Framework.Util;
using Game.Ui;

namespace Game.Story;

/// <summary>Found things, or people, in rows. Free places fill the rest of the page; when there is more than that, it scrolls.</summary>
public sealed class EvidenceGrid : Component
{
    private const float RowHeight = 250f;

    // Set by the template
    public Template Cell = null!;
    public ScrollView List = null!;
    public int AtLeast = 9;

    private float? _pageHeight;

    /// <summary>Makes the cells anew. Those that are taken are handed to the caller, one by one.</summary>
    public void Show(int count, Action<Node, int> fill)
    {
        Node content = List.Content!;
        int columns = content.Get<GridLayout>()!.Columns;
        bool isLong = count > AtLeast;
        List.Axis = isLong ? ScrollAxis.Vertical : ScrollAxis.None;
        List.Get<RectMask>()!.Enabled = isLong;         // the light around a chosen cell may reach out of a single page
        _pageHeight ??= content.Size.Y;
        int moreRows = Math.Max(0, Rows(count, columns) - Rows(AtLeast, columns));
        content.Size = content.Size with { Y = _pageHeight.Value + RowHeight * moreRows };

        content.DestroyChildren();
        int places = isLong ? Rows(count, columns) * columns : AtLeast;
        for (int i = 0; i < places; i++)
        {
            Node cell = Cell.Create(content);
            if (i < count)
                fill(cell, i);
            else
                cell.Get<UIButton>()!.GreyedOut(true, includeChild: false);
        }
    }

    /// <summary>Names a cell after what it shows, puts the picture into it and says what a tap on it does.</summary>
    public static void Fill(Node cell, string id, string child, Sprite? picture, Action tapped)
    {
        cell.Name = id;
        Node image = cell.Find(child)!;
        image.Active = picture is not null;
        image.Get<Image>()!.Sprite = picture;
        cell.Get<UIButton>()!.Clicked += tapped;
    }

    /// <summary>Lights the chosen cell, and no other.</summary>
    public void Mark(Node chosen)
    {
        foreach (Node cell in List.Content!.Children)
        {
            cell.SetActive("BtnEf_on", cell == chosen);
            if (cell.Get<UIButton>() is { IsGreyedOut: false } button)
                button.Interactable = cell != chosen;
        }
    }

    private static int Rows(int count, int columns) => (count + columns - 1) / columns;
}
