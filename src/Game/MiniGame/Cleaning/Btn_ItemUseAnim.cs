using Game.App;
using Game.Ui;

namespace Game.MiniGame;

/// <summary>A button with a bubble that offers the items to use. A tap outside both closes it.</summary>
public sealed partial class Btn_ItemUseAnim : ExtendedBehaviour<SceneBaseManager>
{
    private const float ButtonSeconds = 0.35f;
    private const float FadeSeconds = 0.15f;
    private const float ButtonScale = 1.08f;

    /// <summary>Positions of the bubble by its kind, open and closed; "Up" opens upwards, the others to the side.</summary>
    private static readonly (float Open, float Closed)[] Places = [(-25.6f, -90f), (88.7f, 144.25f), (0f, -60.25f)];

    // Set by the template
    public Node tfItemUseBtn = null!;
    public UIButton uibItemUseBtn = null!;
    public Node goFukidashi = null!;
    public Curve animCurveMove = null!;
    public float fMoveSpan = 0.35f;
    public enumFukidashiType FukidashType;

    private Tween? _move;
    private Tween? _fade;

    public enum enumFukidashiType
    {
        Up = 0,
        Left = 1,
        Right = 2,
    }

    public bool isShowFukidashi { get; private set; }

    /// <summary>If true, a tap outside does not close it.</summary>
    public bool StaysOpen { get; set; }

    [FromContent]
    public void Btn_Action()
    {
        PlaySound("minitap");
        if (isShowFukidashi)
            FukidashiClose();
        else
            FukidashiOpen();
    }

    public void FukidashiOpen()
    {
        isShowFukidashi = true;
        tfItemUseBtn.ScaleTo(ButtonScale, ButtonSeconds, Ease.OutBack);
        _fade?.Kill();
        goFukidashi.GetOrAdd<Group>().Alpha = 1f;
        goFukidashi.Active = true;
        Move(Places[(int)FukidashType].Open);
    }

    public void FukidashiClose()
    {
        isShowFukidashi = false;
        tfItemUseBtn.ScaleTo(1f, ButtonSeconds, Ease.OutBack);
        Move(Places[(int)FukidashType].Closed);
        _fade?.Kill();
        _fade = goFukidashi.FadeTo(0f, FadeSeconds, Ease.OutCirc).OnDone(() => goFukidashi.Active = false);
    }

    protected override void OnUpdate(float delta)
    {
        if (isShowFukidashi && !StaysOpen && Input.Touch is { } point && Input.At(point)?.IsInside(Node) != true)
            FukidashiClose();
    }

    private void Move(float to)
    {
        _move?.Kill();
        _move = (FukidashType == enumFukidashiType.Up ? (Tween)goFukidashi.MoveYTo(to, fMoveSpan).Ease(animCurveMove) : goFukidashi.MoveXTo(to, fMoveSpan).Ease(animCurveMove));
    }
}
