using Game.Ui;

namespace Game.MiniGame;

public sealed partial class SpineTapJob_Manual
{
    private const int MouthTrack = 2;
    private const float GetUpDelay = 0.3f;

    /// <summary>At this time of its clip the mouth is closed.</summary>
    private const float SilentMouth = 0.2f;

    private const float Silence = 0.001f;

    /// <summary>Voices with a full mouth, and mumbled ones.</summary>
    private static readonly (string Mouth, string[] Voices)[] Mouths =
    [
        ("2", ["neko_i_48", "neko_i_51", "skin_neko_13", "skin_neko_51", "skin_neko_48"]),
        ("3", ["skin_neko_43", "skin_neko_44", "skin_neko_45"]),
    ];

    /// <summary>The sounds that some outfits make while she rests.</summary>
    private static readonly Dictionary<string, string> RestSounds = new()
    {
        ["15"] = "sprayer2",
        ["25"] = "skin_25_pupi",
        ["27"] = "skin_27_camera",
        ["29"] = "skin_29",
    };

    private SoundHandle? _voice;
    private PuppetEntry? _mouth;
    private bool _isGettingUp;

    /// <summary>True while she rests and talks.</summary>
    public bool isBreakAnimation { get; set; }

    /// <summary>Plays the clip for sitting down, and moves the mouth to this voice, which is already playing.</summary>
    public void PlayFront_Break(SoundHandle audioObject)
    {
        _voice = audioObject;
        BeginBreak()?.Completed += _ => Spine_SkAnimation!.Play($"{GetAnimationName_PlayBreak()}_loop", loops: true, mixSeconds: 0f);
        PlayMouth(Array.Find(Mouths, row => row.Voices.Any(voice => audioObject.AudioID.Contains(voice, StringComparison.Ordinal))).Mouth ?? "1");
    }

    /// <summary>Rests for the length of a sound.</summary>
    public void PlayFront_Break_SE(string sound, Action completeAction)
    {
        BeginBreak();
        AudioExtentions.Play(TapJobGame_MainManager.Sounds + sound, playing => Wait(playing?.ClipLength ?? 0f, () => PlayReverse_Break(completeAction)));
    }

    /// <summary>Plays the clip for getting up.</summary>
    public void PlayReverse_Break(Action completeAction)
    {
        if (_isGettingUp)
            return;
        _isGettingUp = true;
        StopMouth(isDestroy: false);
        Wait(GetUpDelay, () =>
        {
            string clip = $"{GetAnimationName_PlayBreak()}-";
            if (Spine_SkAnimation is not { } puppet || !puppet.Has(clip) || puppet.Play(clip, loops: false, mixSeconds: 0f) is not { } getsUp)
            {
                EndBreak(completeAction);
                return;
            }
            getsUp.Completed += _ => EndBreak(completeAction);
        });
    }

    public string GetAnimationName_PlayBreak() => _skin switch
    {
        "01" or "02" or "05" => "break/break_01_02_05",
        "04" or "06" => "break/break_04_06",
        _ => $"break/break_{_skin}",
    };

    public void PlayMouth(string mouthType) =>
        _mouth = Spine_SkAnimation?.Play($"mouth/mouth_{mouthType}", MouthTrack, loops: true, mixSeconds: 0f);

    public void StopMouth(bool isDestroy)
    {
        _mouth?.Time = 0f;
        if (!isDestroy)
            return;
        _voice = null;
        _mouth = null;
        Spine_SkAnimation?.Stop(MouthTrack, mixSeconds: 0f);
    }

    /// <summary>Moves the mouth while the voice is heard.</summary>
    protected override void OnUpdate(float delta)
    {
        base.OnUpdate(delta);
        if (_voice is not { } voice || _mouth is not { } mouth)
            return;
        bool isSilent = voice.Loudness < Silence;
        if (isSilent && mouth.TimeScale > 0f)
            mouth.Time = SilentMouth;
        mouth.TimeScale = isSilent ? 0f : 1f;
    }

    protected override void OnDisabled()
    {
        isBreakAnimation = false;
        _isGettingUp = false;
        StopMouth(isDestroy: true);
    }

    private PuppetEntry? BeginBreak()
    {
        Device.Current.Vibrate(Haptic.LightImpact);
        PuppetEntry? rest = Spine_SkAnimation?.Play(GetAnimationName_PlayBreak(), loops: false, mixSeconds: 0f);
        rest?.EventFired += (_, fired) =>
        {
            if (fired.Name == "ev_se" && RestSounds.TryGetValue(_skin, out string? sound))
                AudioExtentions.Play(TapJobGame_MainManager.Sounds + sound);
        };
        return rest;
    }

    private void EndBreak(Action completeAction)
    {
        isBreakAnimation = false;
        StopMouth(isDestroy: true);
        PlayMoveAnimation(_moveClip);
        _isGettingUp = false;
        completeAction();
    }
}
