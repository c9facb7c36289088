using System.Collections;
using System.Numerics;
using Game.App;
using Game.Ui;

namespace Game.MiniGame;

/// <summary>How 立秋 comes when the bell calls her: she cuts a strip out of the picture and looks through it.</summary>
public sealed class Bell_Cutin_Sp : ExtendedBehaviour<SceneBaseManager>
{
    private const float Width = 3200f;
    private const float Height = 700f;
    private const float Aside = 200f;

    // Set by the template
    public Node TargetRectTransform = null!;
    public Group TargetCanvasGroup = null!;
    public Image imgBelltxt = null!;
    public Image imgBelltxtEf = null!;
    public Curve aCurveTextScale = null!;

    public Action? EndAction { get; private set; }

    /// <param name="end">Called when the picture is whole again.</param>
    public void PlayAnimation(Action end)
    {
        EndAction = end;
        Run(Cut());
        Run(ShowText());
        Wait(0.5f, () => AudioExtentions.Play("voice_minigame", "voice/ar_bar_084_osoto"));
    }

    /// <summary>While hidden, its animation would stop and never finish, so it is removed.</summary>
    protected override void OnDisabled() => Node.Destroy();

    private IEnumerator Cut()
    {
        Node strip = TargetRectTransform;
        strip.AnchoredPosition += new Vector2(Aside, 0f);
        strip.MoveXTo(strip.AnchoredPosition.X - Aside, 3f, Ease.OutExpo);
        TargetCanvasGroup.Alpha = 0f;
        TargetCanvasGroup.FadeTo(1f, 0.4f, Ease.Linear);
        strip.SizeTo(new Vector2(Width, Height), 0.5f);
        yield return Waits.Seconds(3.5f);
        strip.MoveXTo(strip.AnchoredPosition.X - Aside, 0.3f, Ease.InExpo);
        yield return strip.SizeTo(new Vector2(Width, 0f), 0.3f);
        EndAction?.Invoke();
        Node.Destroy();
    }

    private IEnumerator ShowText()
    {
        yield return Waits.Seconds(0.2f);
        imgBelltxt.Node.Active = true;
        imgBelltxt.Node.ScaleTo(2f, 0.68f).Ease(aCurveTextScale);
        imgBelltxt.Alpha = 0f;
        yield return imgBelltxt.FadeTo(1f, 0.68f, Ease.Linear);
        imgBelltxtEf.Node.Active = true;
        imgBelltxtEf.Node.Scale = imgBelltxt.Node.Scale;
        imgBelltxtEf.Node.ScaleTo(2.6f, 0.3f);
        imgBelltxtEf.FadeTo(0f, 0.3f, Ease.Linear);
        imgBelltxt.FadeTo(0f, 0.5f, Ease.Linear);
    }
}
