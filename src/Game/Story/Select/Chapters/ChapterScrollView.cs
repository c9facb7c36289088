using System.Collections;

namespace Game.Story;

/// <summary>The strip of chapters. The one in its middle is selected.</summary>
public sealed partial class ChapterScrollView : StorySelectBase
{
    private const float StepSeconds = 0.35f;

    public CellList scroller = null!;                   // set by the scene file

    private List<StoryChapterTitle> _chapters = [];

    /// <summary>Whether the next change of the selection refreshes the cells.</summary>
    public bool IsRefresh { get; private set; } = true;

    /// <summary>Index of the selected chapter; -1 before there is one.</summary>
    public int Get_ContextIndex { get; private set; } = -1;

    public void UpdateData(List<StoryChapterTitle> chapters)
    {
        _chapters = chapters;
        scroller.Show(chapters.Count, Fill);
    }

    public void UpdateSelection(int index)
    {
        Get_ContextIndex = index;
        if (IsRefresh)
            DO_Refresh();
        IsRefresh = true;
    }

    public void Set_IsRefresh(bool isRefresh) => IsRefresh = isRefresh;

    public void DO_Refresh()
    {
        foreach (Node cell in scroller.Node.Children)
        {
            if (cell.Active && cell.Get<ChapterCell>() is { } view)
                view.UpdateContent(view.thisStorySelect_ChapterTitle, IsChosen(view));
        }
    }

    public void SelectNextCell() => Select(Get_ContextIndex + 1);

    public void SelectPrevCell() => Select(Get_ContextIndex - 1);

    public void SelectChapter(StoryChapterTitle chapter) => Select(_chapters.IndexOf(chapter));

    public void Select(int index) => Run(SelectCell(index, StepSeconds));

    public IEnumerator SelectCell(int index, float duration)
    {
        scroller.ScrollTo(index, duration);
        yield return null;
    }

    public IEnumerator JumpCell(int index)
    {
        scroller.JumpTo(index);
        yield return null;
    }

    protected override void OnCreated()
    {
        scroller.Selected += UpdateSelection;
        scroller.Moved += (cell, position) => cell.Get<ChapterCell>()?.UpdatePosition(position);
    }

    private void Fill(Node cell, int index)
    {
        var view = cell.Get<ChapterCell>()!;
        view.UpdateContent(_chapters[index], index == Get_ContextIndex);
    }

    private bool IsChosen(ChapterCell cell) => _chapters.ElementAtOrDefault(Get_ContextIndex) == cell.thisStorySelect_ChapterTitle;
}
