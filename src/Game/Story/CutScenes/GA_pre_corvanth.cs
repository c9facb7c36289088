using System.Numerics;
using Game.Framework;
using Game.Ui;

namespace Game.Story;

/// <summary>Mist swells until there is nothing else. Something comes out of it, and stays behind the story when that goes on.</summary>
public sealed class GA_pre_corvanth : GameSpineAnimationBase
{
    private const string Backdrop = "bg_honden_corvanth";
    private const float ArrivalSeconds = 10f;

    /// <summary>So long before the mist is at its thickest the backdrop begins to come.</summary>
    private const float Early = 2f;

    private static readonly Color moya_color = new(0.82f, 0.82f, 0.82f, 0.8f);
    private static readonly Color moya_defocolor = moya_color.WithAlpha(0f);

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

    /// <summary>Who looks elsewhere has left the backdrop behind.</summary>
    protected override void OnUpdate(float delta)
    {
        if (_SceneManager is not { } story || story.BackgroundController.ActiveBackgroundName == _place)
            return;
        story.SceneObjects.goPanel_Still.Scale = new Vector2(story.fMainScale);
        Node.Destroy();
    }

    protected override void OnDestroyed() => SetPlaceShown(true);

    /// <summary>The backdrop stays, and so does this, until the story goes to another place.</summary>
    protected override void EndAnimation()
    {
        _SceneManager?.MainController.ShowTalk("s10");
        TapEnable();                                    // a skip has switched them off
    }

    private void corvanthApprar(float fTime, float fReTime)
    {
        goParticle_MoyaObj.ScaleTo(goParticle_MoyaObj.Scale * 20f, fTime);
        goParticle_MoyaObj.MoveTo(new Vector2(-251f, -125f), fTime);
        psBlack_Moya.Color = moya_defocolor;
        psBlack_Moya.ColorTo(moya_color, fTime);
        AudioManager.AudioManagerInstance?.PlaySE("effect_wind3", 0.4f);
        Tween.Call(Node, fTime - Early, () => Arrive(fReTime)).Unscaled();
        Tween.Call(Node, fTime + fReTime, () =>
        {
            goParticle_MoyaObj.Destroy();
            Finish();
        }).Unscaled();
    }

    private void Arrive(float fReTime)
    {
        AudioManager.AudioManagerInstance?.PlaySE("effect_wind", 1.3f);
        psBlack_Moya.ColorTo(moya_defocolor, fReTime);
        if (AssetBundleLoader.Load<Template>("bg_spine", $"bg_spine/{Backdrop}/{Backdrop}")?.Create(Node) is not { } backdrop)
            return;
        backdrop.Fade(0f, 1f, ArrivalSeconds).OnDone(() => SetPlaceShown(false));
        backdrop.Get<GA_bg_honden_corvanth>()?.ChangeLayer("CanvasMain", "CanvasMain", 5);
    }
}
