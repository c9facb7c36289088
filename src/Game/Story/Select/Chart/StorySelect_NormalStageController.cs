using System.Collections;
using System.Numerics;
using Game.Framework;

namespace Game.Story;

/// <summary>The chart of a chapter: its stages on a grid that scrolls sideways.</summary>
public sealed partial class StorySelect_NormalStageController : StorySelectBase
{
    /// <summary>Height of the strip and the header above the chart, and of the footer below it.</summary>
    private const float Above = 328f;
    private const float Below = 104f;

    /// <summary>How far marks reach above the highest stage, and the ship's hull below the lowest.</summary>
    private const float MarksAbove = 36f;
    private const float HullBelow = 90f;

    /// <summary>At this scale the ship under the first stage is still completely visible.</summary>
    private const float Largest = 1.4f;

    /// <summary>The share of the free height that is left above the chart, for the shore.</summary>
    private const float ShoreShare = 0.62f;

    // Set by the scene file
    public ScrollView scrollRect = null!;
    public Template goInstantiateCellObj = null!;
    public float Margin_ScrollY;

    private Sequence? _move;
    private string? _chapter;
    private float _highest;
    private float _lowest;

    /// <summary>The last column of the chart.</summary>
    public float maxX { get; private set; }

    /// <summary>The chart is scrolling by itself.</summary>
    public bool IsAnimation { get; private set; }

    private float Scrolled
    {
        get => scrollRect.Range.X > 0f ? scrollRect.Position.X / scrollRect.Range.X : 0f;
        set => scrollRect.Position = new Vector2(value * scrollRect.Range.X, scrollRect.Position.Y);
    }

    private static string Focus => PPManager.GetString(PPKey.string_FocusStoryNo);

    public IEnumerator Show_StageSelect(List<StoryStatus> stages)
    {
        yield return Create_StageCell(stages);
    }

    /// <summary>Creates or reuses the cells: they stay from chapter to chapter and only change their contents.</summary>
    public IEnumerator Create_StageCell(List<StoryStatus> stages)
    {
        SM_StorySelect.displayingStoryCellViewsList = [];
        Node parent = SM_StorySelect.goParentCellList;
        Node[] cells = [.. parent.Children];
        maxX = stages.Count == 0 ? 0f : stages.Max(ChartPosition.ColumnOf);
        parent.Size = new Vector2(ChartPosition.ChartWidth(maxX), Margin_ScrollY);
        _highest = stages.Select(stage => ChartPosition.Of(stage).Y).DefaultIfEmpty().Max();
        _lowest = stages.Select(stage => ChartPosition.Of(stage).Y).DefaultIfEmpty().Min();
        OnScreenChanged();
        ScrollToStart(stages);
        for (int i = 0; i < stages.Count; i++)
        {
            StoryCellView cell = (i < cells.Length ? cells[i] : goInstantiateCellObj.Create(parent)).Get<StoryCellView>()!;
            cell.SetCell(stages[i]);
            SM_StorySelect.displayingStoryCellViewsList.Add(cell);
        }
        for (int i = cells.Length - 1; i >= stages.Count; i--)
            cells[i].Destroy();
        yield return null;
    }

    /// <summary>Scrolls the stage in focus to the middle. Over a long way the chart jumps, and only the last half column is animated.</summary>
    public IEnumerator CO_GoToCellPos(bool isPlayAnimation, bool isTelepo, float duration)
    {
        if (IsAnimation || StageDataManager.SODB_StoryStatus.SODataBase.Find(stage => stage.StoryNo == Focus) is not { } stage)
            yield break;
        IsAnimation = true;
        scrollRect.Stop();
        float target = ChartPosition.ScrollTo(ChartPosition.ColumnOf(stage), maxX);
        float halfColumn = maxX > 1f ? 0.5f / (maxX - 1f) : 0f;
        if (isPlayAnimation && isTelepo && MathF.Abs(target - Scrolled) > halfColumn)
            Scrolled = target + (Scrolled < target ? -halfColumn : halfColumn);
        _move?.Kill();
        _move = new Sequence(Node);
        _move.Append(Tween.To(Node, () => Scrolled, value => Scrolled = value, target, isPlayAnimation ? duration : 0f)).OnDone(() => IsAnimation = false);
        yield return _move;
    }

    /// <summary>The special stories replace the chart. Whichever chapter comes next opens like another one.</summary>
    public void Leave() => _chapter = null;

    /// <summary>Another chapter opens at the stage in focus, or else at its first one. The same one stays where the player has scrolled it.</summary>
    private void ScrollToStart(List<StoryStatus> stages)
    {
        string? chapter = stages.FirstOrDefault()?.Id.Chapter;
        if (chapter == _chapter)
            return;
        _chapter = chapter;
        scrollRect.Stop();
        Scrolled = stages.Find(stage => stage.StoryNo == Focus) is { } focus ? ChartPosition.ScrollTo(ChartPosition.ColumnOf(focus), maxX) : 0f;
    }

    /// <summary>Makes the chart as large as its rows allow.</summary>
    protected override void OnScreenChanged()
    {
        (float top, float bottom) = (_highest + ChartPosition.Height / 2f + MarksAbove, _lowest - ChartPosition.Height / 2f - HullBelow);
        float room = Screen.Size.Y - Above - Below;
        float size = MathF.Min(Largest, room / (top - bottom));
        float free = room - size * (top - bottom);
        scrollRect.Node.Scale = new Vector2(size);
        scrollRect.Node.AnchoredPosition = new Vector2(0f, Screen.Size.Y / 2f - Above - ShoreShare * free - size * top);
    }

    /// <summary>The scene may close while the chart is scrolling.</summary>
    protected override void OnDisabled() => IsAnimation = false;
}
