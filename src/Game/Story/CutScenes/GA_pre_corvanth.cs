using System.Numerics;
using Game.Framework;
using Game.Ui;

namespace Game.Story;

/// <summary>The film of the mist: it swells until it covers everything. The backdrop that comes out of it stays when the story goes on.</summary>
public sealed class GA_pre_corvanth : GameSpineAnimationBase
{
    private const string Backdrop = "bg_honden_corvanth";
    private const float ArrivalSeconds = 10f;

    /// <summary>How many seconds before the mist is at its thickest the backdrop begins to fade in.</summary>
    private const float Early = 2f;

    private static readonly Color Mist = new(0.82f, 0.82f, 0.82f, 0.8f);
    private static readonly Color NoMist = Mist.WithAlpha(0f);

    // Set by the template
    public Node goParticle_MoyaObj = null!;
    public Particles psBlack_Moya = null!;

    private string? _place;

    protected override void OnStart()
    {
        _place = _SceneManager?.BackgroundController.ActiveBackgroundName;
        goParticle_MoyaObj.AnchoredPosition = new Vector2(-25f, -273f);
        corvanthApprar(8f, 6f);
    }

    /// <summary>Removes the backdrop when the story goes to another place.</summary>
    protected override void OnUpdate(float delta)
    {
        if (_SceneManager is not { } story || story.BackgroundController.ActiveBackgroundName == _place)
            return;
        story.SceneObjects.goPanel_Still.Scale = new Vector2(story.fMainScale);
        Node.Destroy();
    }

    /// <summary>Once the film is over, popups and menus no longer pause it: it is only a backdrop then.</summary>
    protected override void OnLateUpdate(float delta)
    {
        if (!HasEnded)
            base.OnLateUpdate(delta);
    }

    protected override void OnDestroyed() => SetPlaceShown(true);

    /// <summary>The backdrop stays, and this component with it, until the story goes to another place.</summary>
    protected override void EndAnimation() => _SceneManager?.MainController.ShowTalk("s10");

    private void corvanthApprar(float swellSeconds, float clearSeconds)
    {
        goParticle_MoyaObj.ScaleTo(goParticle_MoyaObj.Scale * 20f, swellSeconds);
        goParticle_MoyaObj.MoveTo(new Vector2(-251f, -125f), swellSeconds);
        psBlack_Moya.Color = NoMist;
        psBlack_Moya.ColorTo(Mist, swellSeconds);
        AudioManager.AudioManagerInstance?.PlaySE("effect_wind3", 0.4f);
        Tween.Call(Node, swellSeconds - Early, () => Arrive(clearSeconds)).Unscaled();
        Tween.Call(Node, swellSeconds + clearSeconds, () =>
        {
            goParticle_MoyaObj.Destroy();
            Finish();
        }).Unscaled();
    }

    private void Arrive(float clearSeconds)
    {
        AudioManager.AudioManagerInstance?.PlaySE("effect_wind", 1.3f);
        psBlack_Moya.ColorTo(NoMist, clearSeconds);
        if (AssetBundleLoader.Load<Template>("bg_spine", $"bg_spine/{Backdrop}/{Backdrop}")?.Create(Node) is not { } backdrop)
            return;
        backdrop.Fade(0f, 1f, ArrivalSeconds).OnDone(() => SetPlaceShown(false));
        backdrop.Get<GA_bg_honden_corvanth>()?.ChangeLayer("CanvasMain", "CanvasMain", 5);
    }
}
