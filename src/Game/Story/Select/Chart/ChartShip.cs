using System.Numerics;
using Game.Framework;

namespace Game.Story;

/// <summary>The ship on which the stage in focus lies. When the focus moves on, she sails after it.</summary>
public sealed class ChartShip : StorySelectBase
{
    /// <summary>The share of the way that is left becomes a third in one of so many parts of a second.</summary>
    private const float Haste = 4f;

    public Node Chart = null!;                          // set by the scene file; it holds the stages

    private Vector2? _place;

    /// <summary>Before the chart is drawn, wherever it has been scrolled to by then.</summary>
    protected override void OnLateUpdate(float delta)
    {
        Node? stage = Chart.Find(PPManager.GetString(PPKey.string_FocusStoryNo));
        bool isHere = stage?.Get<StoryCellView>()?.goStageNow.Alpha > 0f || (_place is not null && stage is not null);
        Node.Scale = isHere ? Vector2.One : Vector2.Zero;
        if (!isHere)
        {
            _place = null;                              // another chapter
            return;
        }
        _place = _place is { } from ? Vector2.Lerp(from, stage!.LocalPosition, 1f - MathF.Exp(-Haste * delta)) : stage!.LocalPosition;
        Node.WorldPosition = Vector2.Transform(_place.Value, Chart.ToWorld);
    }
}
