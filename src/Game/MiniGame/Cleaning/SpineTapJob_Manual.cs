using System.Numerics;

namespace Game.MiniGame;

/// <summary>小滿 when she does the cleaning herself; when tapped, she sits down and talks.</summary>
public sealed partial class SpineTapJob_Manual : SpineTapJob_CharacterBase
{
    private const string Stop = "move/stop";

    // Speeds at which her feet do not slide
    private const float WalkSpeed = 70f;
    private const float RunSpeed = 435f;
    private const float FastestSteps = 3f;

    /// <summary>She turns round like a sheet of paper.</summary>
    private const float TurnSeconds = 0.15f;

    private const float HeadHeight = 150f;

    private string _skin = "01";
    private string _moveClip = "";

    /// <summary>In screen coordinates.</summary>
    internal Vector2 HeadTop => PlaceOf(HeadBone) + new Vector2(0f, HeadHeight);

    internal override string BucketBone => "bucket";

    internal override string HeadBone => "head";

    /// <param name="property">"skin_03"</param>
    public void Spine_SetSkin(string property)
    {
        _skin = property.Replace("skin_", "", StringComparison.Ordinal);
        Spine_SkAnimation?.Skin = _skin;
    }

    public override void Move_PlayFront(Vector2 fromPosition, Vector2 toPosition, bool isRun)
    {
        bool wasMirrored = Turn(fromPosition, toPosition);
        string name = $"move/{(isRun ? "run" : "walk")}{(toPosition.Y > fromPosition.Y ? "_back" : "")}{(GoesRight ? "_r" : "_l")}";
        if (Spine_SkAnimation?.IsPlaying(name) == false)
            PlayMoveAnimation(name, wasMirrored ? 0f : TurnSeconds);
    }

    /// <summary>Adapts her steps to a speed.</summary>
    public void SetSpeed(float speed, bool isRun)
    {
        if (Spine_SkAnimation?.Current() is { } entry && entry.Name.StartsWith("move/", StringComparison.Ordinal) && entry.Name != Stop)
            entry.TimeScale = MathF.Min(speed / (isRun ? RunSpeed : WalkSpeed), FastestSteps);
    }

    public override void Move_Start()
    {
    }

    public override void Move_Stop()
    {
        if (Spine_SkAnimation?.IsPlaying(Stop) == false)
            Spine_SkAnimation.Play(Stop, loops: true);
    }

    public override PuppetEntry? Clean_PlayFront(string trashRarity, float timeScale, float mixDuration)
    {
        if (Spine_SkAnimation is not { } puppet)
            return null;
        Mirror(!GoesRight);
        string kind = TrashKind.Of(trashRarity) switch
        {
            TrashKind.Letter => "R",
            TrashKind.Gold => "SR",
            _ => "",
        };
        PuppetEntry? clean = puppet.Play($"clean/clean{(_skin is "01" or "02" or "03" ? "" : $"_{_skin}")}{kind}", loops: false, mixSeconds: 0f);
        clean?.TimeScale = timeScale;
        clean?.Completed += _ => puppet.Play(Stop, loops: true);
        return clean;
    }

    private void PlayMoveAnimation(string animationName, float mixSeconds = TurnSeconds)
    {
        if (animationName == "")
            return;
        _moveClip = animationName;
        if (!isBreakAnimation)
            Spine_SkAnimation?.Play(animationName, loops: true, mixSeconds: mixSeconds);
    }
}
