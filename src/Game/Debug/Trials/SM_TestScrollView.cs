using System.Globalization;

namespace Game.Debug;

/// <summary>A list that creates only the visible cells.</summary>
public sealed class SM_TestScrollView : Component
{
    private const int Count = 1000;

    public CellList ItemsScrollView = null!;            // set by the scene file

    protected override void OnStart() =>
        ItemsScrollView.Show(Count, (cell, index) => cell.Part<Text>("Text").Value = index.ToString(CultureInfo.InvariantCulture));
}
