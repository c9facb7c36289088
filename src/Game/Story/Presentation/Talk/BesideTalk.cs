using System.Numerics;

namespace Game.Story;

/// <summary>
/// While somebody speaks, a close-up is scaled down to the space that the dialogue box and the person beside it leave free, so that no writing on it is
/// covered.
/// </summary>
public sealed class BesideTalk : Component
{
    /// <summary>The bounds of a close-up with its frame, its cross and the lantern beside it, relative to the frame's middle.</summary>
    private static readonly Rect Look = new(new Vector2(-940f, -540f), new Vector2(1130f, 540f));

    /// <summary>How much higher it is on high screens.</summary>
    private const float HigherOnTablet = 152f;

    private const float CloseUpWidth = 600f;
    private const float BoxHeight = 400f;
    private const float Edge = 20f;
    private const float MoveSeconds = 0.3f;

    /// <summary>How long the box may be hidden between two lines.</summary>
    private const float PauseSeconds = 0.4f;

    public TalkUIController Talk = null!;               // set by the scene file

    private float _sinceTalk = PauseSeconds;
    private float _share;
    private IDisposable? _noTaps;

    protected override void OnLateUpdate(float delta)
    {
        _sinceTalk = Talk.IsOver ? PauseSeconds : Talk.IsSeen ? 0f : _sinceTalk + delta;
        float goal = _sinceTalk < PauseSeconds ? 1f : 0f;
        if (Node.Children.Count == 0)
            _share = goal;                              // the next one opens at the right place at once
        else if (_share != goal)
            _share = goal > _share ? MathF.Min(goal, _share + delta / MoveSeconds) : MathF.Max(goal, _share - delta / MoveSeconds);
        Put(_share * _share * (3f - 2f * _share));
        if (Talk.IsOver && _share > 0f)
            _noTaps ??= Taps.Block(this);                 // so that nothing moves away under the mouse
        else
            LetTap();
    }

    private void LetTap()
    {
        _noTaps?.Dispose();
        _noTaps = null;
    }

    private void Put(float share)
    {
        var corner = new Vector2(CloseUpWidth, BoxHeight);
        Vector2 room = Screen.Size - corner - new Vector2(Edge);
        float size = MathF.Min(1f, MathF.Min(room.X / Look.Width, room.Y / Look.Height));
        Vector2 place = (corner - new Vector2(Edge)) / 2f - size * (Look.Center + new Vector2(0f, Screen.IsTablet ? HigherOnTablet : 0f));
        Node.Scale = new Vector2(float.Lerp(1f, size, share));
        Node.AnchoredPosition = place * share;
    }
}
