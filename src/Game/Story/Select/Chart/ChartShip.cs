using System.Numerics;
using Game.Framework;

namespace Game.Story;

/// <summary>The ship under the stage in focus. When the focus changes, she sails to the new stage.</summary>
public sealed class ChartShip : StorySelectBase
{
    /// <summary>How fast she catches up: the remaining distance shrinks to a third in 1 / Haste seconds.</summary>
    private const float Haste = 4f;

    public Node Chart = null!;                          // set by the scene file; it holds the stages

    private Vector2? _place;
    private string _stage = "";

    /// <summary>Late, so that she follows the chart, however it was scrolled in this frame.</summary>
    protected override void OnLateUpdate(float delta)
    {
        string focus = PPManager.GetString(PPKey.string_FocusStoryNo);
        Node? stage = Chart.Find(_stage);               // also when the focus is in the next chapter: she fades out with the chart
        if (focus != _stage && Chart.Find(focus) is { } next)
        {
            if (stage is null)
                _place = null;                          // she does not sail from one chapter to another
            (_stage, stage) = (focus, next);
        }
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
