using System.Collections;
using System.Numerics;
using Game.App;
using Game.Ui;

namespace Game.Gallery;

/// <summary>A shelf of parcels that may be wider than the screen. A few parcels are centred; an arrow is visible until the shelf is near its end.</summary>
public sealed class ParcelShelf : ExtendedBehaviour
{
    private const float Edge = 100f;
    private const float Step = 0.05f;
    private const float ComeSeconds = 0.3f;
    private const float ComeFrom = 40f;
    private const float PressSeconds = 0.12f;
    private const float GoSeconds = 0.2f;
    private const float GoTo = 50f;
    private const float ScrollSeconds = 0.4f;
    private const float Nudge = 15f;
    private const float NudgeSeconds = 0.2f;
    private const float NudgePause = 1.5f;

    // Set by the scene file
    public ScrollView ListScrollRect = null!;
    public CellList Contents = null!;
    public Group slideguide_left = null!;
    public Group slideguide_right = null!;

    /// <summary>How far an arrow scrolls.</summary>
    public float ButtonScrollValue = 960f;

    private int _count;

    /// <summary>Shows this many parcels, scrolled to the first one.</summary>
    public void Show(int count, Action<Parcel, int> fill)
    {
        _count = count;
        Arrange();
        Contents.Show(count, (cell, index) => fill(cell.Get<Parcel>()!, index));
        ListScrollRect.Position = Vector2.Zero;
    }

    /// <summary>Shows them one after another, from left to right.</summary>
    public IEnumerator Open()
    {
        Node.Fade(0f, 1f, ComeSeconds);
        Node.AnchoredPosition = Node.AnchoredPosition with { X = 0f };
        var coming = new Sequence(Node);
        int place = 0;
        for (int i = 0; i < _count; i++)
        {
            if (Contents.CellOf(i)?.Get<Parcel>() is not { } parcel)
                continue;
            parcel.MainView.AnchoredPosition = new Vector2(ComeFrom, 0f);
            coming.Insert(place * Step, parcel.MainView.Fade(0f, 1f, ComeSeconds, Ease.OutSine));
            coming.Insert(place++ * Step, parcel.MainView.MoveXTo(0f, ComeSeconds, Ease.OutCirc));
        }
        yield return coming;
    }

    /// <summary>Shows the selected parcel being pressed, and then hides the shelf.</summary>
    public IEnumerator Close(Parcel? chosen)
    {
        if (chosen is not null)
        {
            yield return chosen.img_chara.Node.ScaleTo(0.98f, PressSeconds, Ease.OutCubic);
            yield return chosen.img_chara.Node.ScaleTo(1f, PressSeconds, Ease.OutCubic);
        }
        yield return new Sequence(Node).Append(Node.FadeTo(0f, GoSeconds, Ease.Linear)).Join(Node.MoveXTo(GoTo, GoSeconds, Ease.InSine));
    }

    [FromContent]
    public void btn_ProfileSideBtn(bool right)
    {
        float goal = Math.Clamp(ListScrollRect.Position.X + (right ? ButtonScrollValue : -ButtonScrollValue), 0f, ListScrollRect.Range.X);
        ListScrollRect.Stop();
        Tween.To(ListScrollRect.Node, () => ListScrollRect.Position.X, x => ListScrollRect.Position = new Vector2(x, 0f), goal, ScrollSeconds);
    }

    protected override void OnStart()
    {
        AnimateArrow(slideguide_left, -Nudge);
        AnimateArrow(slideguide_right, Nudge);
    }

    protected override void OnUpdate(float delta)
    {
        Arrange();
        ScrollArrows.Update(ListScrollRect, slideguide_left, slideguide_right, delta);
    }

    private static void AnimateArrow(Group arrow, float way)
    {
        Node glyph = arrow.Node.Part("Glyph");
        new Sequence(glyph).Append(glyph.MoveXTo(way, NudgeSeconds, Ease.OutSine)).Append(glyph.MoveXTo(0f, NudgeSeconds, Ease.OutSine)).Interval(NudgePause).Loops(Tween.Forever);
    }

    /// <summary>Centres a few parcels, also after the window has changed its shape: the list then places them again.</summary>
    private void Arrange()
    {
        float length = _count * (Contents.Node.Children[0].Size.X + Contents.Spacing) - Contents.Spacing;
        Contents.Padding = Math.Max(Edge, (ListScrollRect.Node.Size.X - length) / 2f);
    }
}
