using System.Numerics;

namespace Tests;

public sealed class CellListTests : WorldTest
{
    private readonly Dictionary<Node, int> _shown = [];
    private readonly List<int> _selected = [];
    private readonly ScrollView _view;
    private readonly CellList _list;
    private int _made;

    public CellListTests()
    {
        _view = new Node("View") { SizeDelta = new Vector2(300, 500) }.AddToScene().Add<ScrollView>();
        var content = new Node("Content") { Parent = _view.Node, SizeDelta = new Vector2(300, 0) };
        _ = new Node("Small") { Parent = content, SizeDelta = new Vector2(100, 100) };
        _ = new Node("Large") { Parent = content, SizeDelta = new Vector2(100, 200) };
        _list = content.Add<CellList>();
        _list.Selected += _selected.Add;
    }

    [Fact]
    public void OnlyWhatIsSeenIsMadeAndItIsUsedAgain()
    {
        _list.PatternOf = index => index % 2;
        _list.Spacing = 10;
        _list.Padding = 20;
        Show(10_000);
        Assert.Equal([0, 1, 2, 3], Seen());
        Assert.Equal(5000 * 320 - 10 + 40, _list.Node.Size.Y);
        Assert.Equal(-20, Top(0));
        Assert.Equal(-130, Top(1));
        for (int i = 0; i < 100; i++)
        {
            _view.Position += new Vector2(0, 170);
            Frame(0.02f);
            foreach (int index in Seen())
                Assert.Equal(-20 - index / 2 * 320 - index % 2 * 110, Top(index));
        }
        Assert.Contains(Seen(), index => Top(index) >= -17_000);
        Assert.Contains(Seen(), index => Top(index) <= -17_300);
        Assert.InRange(_made, 4, 8);
        _list.JumpTo(9_999);
        Assert.Equal(_view.Range, _view.Position);
        Assert.Contains(9_999, Seen());
        Show(0);
        Assert.Empty(Seen());
    }

    [Theory]
    [InlineData(0f, 0f)]
    [InlineData(250f, 250f)]
    [InlineData(500f, 700f)]                                            // its end
    public void AListStaysInItsPlaceWhenTheWindowIsResized(float place, float placeInSmallerWindow)
    {
        Show(10);
        _view.Position = new Vector2(0f, place);
        Pass(1f);
        foreach ((float height, float expected) in (ReadOnlySpan<(float, float)>)[(900f, MathF.Min(place, 100f)), (2000f, 0f), (300f, placeInSmallerWindow), (500f, place)])
        {
            _view.Node.SizeDelta = new Vector2(300f, height);
            Pass(1f);
            Assert.Equal(expected, _view.Position.Y, 0.01f);
        }
    }

    [Fact]
    public void AGridFillsItsRowsAndLeavesTheRestOfTheLastOneFree()
    {
        _list.Across = 3;
        Show(7);
        Assert.Equal([0, 1, 2, 3, 4, 5, 6], Seen());
        Assert.Equal(300, _list.Node.Size.Y);
        Assert.Equal(3, _shown.Keys.Select(cell => cell.LocalPosition.X).Distinct().Count());
    }

    [Fact]
    public void ASnappingListStandsWithItsSelectedCellInTheMiddle()
    {
        _list.Snaps = true;
        var places = new Dictionary<Node, float>();
        _list.Moved += (cell, place) => places[cell] = place;
        Show(20);
        _list.JumpTo(3);
        Assert.Equal(0.5f, places[_list.CellOf(3)!], 0.001f);
        Assert.Equal(0.7f, places[_list.CellOf(4)!], 0.001f);
        _list.ScrollTo(7, 0.2f);
        Assert.Equal([3, 7], _selected);
        Pass(0.25f);
        Assert.Equal(0.5f, places[_list.CellOf(7)!], 0.001f);
        ((IWheel)_view).OnWheel(0.4f, isNew: true);
        ((IWheel)_view).OnWheel(1f, isNew: false);                      // the rest of the same swipe
        Pass(0.4f);
        Assert.Equal(0.5f, places[_list.CellOf(6)!], 0.001f);
        _list.ScrollTo(99, 0.2f);
        Pass(0.25f);
        Assert.Equal([3, 7, 6, 19], _selected);
        Assert.Equal(0.5f, places[_list.CellOf(19)!], 0.001f);
        _view.Node.SizeDelta = new Vector2(300, 700);
        Pass(1f);
        Assert.Equal(0.5f, places[_list.CellOf(19)!], 0.001f);
    }

    [Fact]
    public void AListThatLoopsTakesTheShortWayAndNeverEnds()
    {
        _view.Node.SizeDelta = new Vector2(300, 480);
        _list.Loops = true;
        _list.Snaps = true;
        Show(8);
        _list.JumpTo(0);
        Assert.Equal([0, 1, 2, 6, 7], Seen());
        _list.ScrollTo(7, 0.1f);
        Pass(0.05f);
        Assert.DoesNotContain(4, Seen());
        for (int i = 0; i < 1000; i++)
        {
            ((IWheel)_view).OnWheel(-1, isNew: true);
            Pass(0.32f);
        }
        Assert.Equal((7 + 1000) % 8, _list.SelectedIndex);
        Assert.Equal(5, Seen().Count);
    }

    /// <summary>New cells are added while the player holds the list, and sizes change while it still moves.</summary>
    [Theory]
    [InlineData(false, false)]
    [InlineData(false, true)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public void WhateverHappensToItSomethingIsInSight(bool loops, bool snaps)
    {
        (_list.Loops, _list.Snaps) = (loops, snaps);
        _view.Node.Add<Image>().CatchesTaps = true;
        Random chance = World.Chance;
        for (int round = 0; round < 60; round++)
        {
            Show(chance.Next(1, 200));
            for (int i = 0; i < 30; i++)
            {
                int index = chance.Next(_list.Count);
                Action[] all =
                [
                    () => Show(chance.Next(1, 200)), () => _list.JumpTo(index), () => _list.ScrollTo(index, 0.1f), () => _list.Step(index),
                    () => Input.Press(0, Vector2.Zero), () => Input.Move(0, new Vector2(0, index * 9)), () => Input.Release(0),
                    () => _view.Node.SizeDelta = new Vector2(300, 200 + index),
                ];
                all[chance.Next(all.Length)]();
                Frame(0.02f);
            }
            Input.Release(0);
            Pass(4f);
            Assert.Contains(_shown.Keys, cell => cell.Active && MathF.Abs(cell.WorldPosition.Y) < 300);
        }
    }

    private void Show(int count)
    {
        _shown.Clear();
        _list.Show(count, (cell, index) =>
        {
            if (_shown.TryAdd(cell, index))
                _made++;
            _shown[cell] = index;
        });
        Frame(0.02f);
    }

    private List<int> Seen() => [.. _shown.Where(cell => cell.Key.Active).Select(cell => cell.Value).Order()];

    private float Top(int index)
    {
        Node cell = _list.CellOf(index)!;
        return cell.AnchoredPosition.Y + cell.Size.Y / 2;
    }
}
