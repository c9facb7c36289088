using System.Numerics;
using Game.Ui;

namespace Game.MiniGame;

/// <summary>發條小滿, who sweeps by itself: selects its clips.</summary>
public sealed class SpineTapJob_Auto : SpineTapJob_CharacterBase
{
    private const string Stop = "stop";
    private const string MoveSound = TapJobGame_MainManager.Sounds + "cleaner2";
    private const float UsualMix = 0.5f;

    /// <summary>Within this time after a start, the clip for sweeping begins without blending.</summary>
    private const double SoonSeconds = 1.5;

    private bool _movesAtOnce;
    private double _begun;

    internal override string BucketBone => "arm_l";

    public void Spine_SetSkin(string property) => Spine_SkAnimation?.Skin = property;

    public override void Move_PlayFront(Vector2 fromPosition, Vector2 toPosition, bool isRun)
    {
        bool wasMirrored = Turn(fromPosition, toPosition);
        if (!Begin(GoesRight ? "move_r" : "move_l", _movesAtOnce || wasMirrored ? 0f : UsualMix))
            return;
        _movesAtOnce = false;
    }

    public override void Move_Start() => _begun = Clock.Time;

    public override void Move_Stop()
    {
        Begin(Stop, UsualMix);
        PlayAutoModeMoveSE(false);
    }

    public override void Move_EnergyZero()
    {
        _movesAtOnce = true;
        if (!Begin("energy", 0f))
            return;
        PlayAutoModeMoveSE(false);
        AudioExtentions.Play(TapJobGame_MainManager.Sounds + "drink_robo");
    }

    public override PuppetEntry? Clean_PlayFront(string trashRarity, float timeScale, float mixDuration)
    {
        if (Spine_SkAnimation is not { } puppet)
            return null;
        Mirror(!GoesRight);
        string kind = TrashKind.Of(trashRarity) switch
        {
            TrashKind.Letter => "_R",
            TrashKind.Gold => "_SR",
            _ => "",
        };
        PuppetEntry? clean = puppet.Play($"clean{kind}", loops: false, mixSeconds: Clock.Time - _begun <= SoonSeconds ? 0f : UsualMix);
        _begun = Clock.Time;
        clean?.Completed += _ => puppet.Play(Stop, loops: true, mixSeconds: UsualMix);
        return clean;
    }

    /// <summary>The ticking of its spring.</summary>
    public void PlayAutoModeMoveSE(bool isPlay)
    {
        AudioExtentions.Stop(MoveSound, 0f);
        if (isPlay)
            AudioExtentions.Loop(MoveSound, this);
    }

    /// <summary>Returns false if the clip is already playing.</summary>
    private bool Begin(string clip, float mixSeconds)
    {
        if (Spine_SkAnimation is not { } puppet || puppet.IsPlaying(clip))
            return false;
        puppet.Play(clip, loops: true, mixSeconds: mixSeconds);
        return true;
    }
}
