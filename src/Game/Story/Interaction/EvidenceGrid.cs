using Game.Framework.Util;
using Game.Ui;

namespace Game.Story;

/// <summary>A grid of found items, or of people. Empty cells fill the rest of the page; a grid of more than a page scrolls.</summary>
public sealed class EvidenceGrid : Component
{
    private const float RowHeight = 250f;

    // Set by the template
    public Template Cell = null!;
    public ScrollView List = null!;
    public int AtLeast = 9;

    private float? _pageHeight;

    /// <summary>Rebuilds the cells. The caller fills those that are taken, one by one.</summary>
    public void Show(int count, Action<Node, int> fill)
    {
        Node content = List.Content!;
        int columns = content.Get<GridLayout>()!.Columns;
        bool isLong = count > AtLeast;
        List.Axis = isLong ? ScrollAxis.Vertical : ScrollAxis.None;
        List.Get<RectMask>()!.Enabled = isLong;         // on a single page the glow of a selected cell may reach beyond it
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

    /// <summary>Names a cell after what it shows, and sets its picture and the action of a tap.</summary>
    public static void Fill(Node cell, string id, string child, Sprite? picture, Action tapped)
    {
        cell.Name = id;
        Node image = cell.Part(child);
        image.Active = picture is not null;
        image.Get<Image>()!.Sprite = picture;
        cell.Get<UIButton>()!.Clicked += tapped;
    }

    /// <summary>Highlights the selected cell only.</summary>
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
