using Game.Framework;

namespace Game.Ui;

/// <summary>
/// The game's sounds: music, effects and voices, each by its name. A name is registered with its clip and settings before it is played. Every new scene clears
/// this registry, but the music continues.
/// </summary>
public sealed partial class AudioManager : WaitBehaviour
{
    private static readonly Singleton<AudioManager> One = new();

    public float fMasterSEVolume = 0.4f;
    public float fMasterBGMVolume = 0.2f;
    public float fMasterVoiceVolume = 1f;

    private readonly Dictionary<string, SoundClass> _sounds = new(StringComparer.Ordinal);
    private readonly List<string> _fromBundles = [];

    public enum enumSoundType
    {
        NoType = 0,
        BGM = 1,
        SE = 2,
        VOICE = 3,
    }

    public static AudioManager? AudioManagerInstance => One.Instance;

    public SoundCategory BGMCategory { get; private set; } = null!;

    public SoundCategory SECategory { get; private set; } = null!;

    public SoundCategory VOICECategory { get; private set; } = null!;

    /// <summary>True while the player leaves a scene: music that it starts only now, for instance after a fade, would be heard in the dark.</summary>
    public bool IsMusicOver { get; set; }

    /// <summary>The music that starts after the story's change of mode.</summary>
    public string PlayBGMNameEffectAfter { get; set; } = "";

    /// <summary>
    /// Registers a name and finds its clip. If it is already registered with this volume, the only possible change is that it loops from now on: a loop is
    /// never taken away.
    /// </summary>
    public void SetSoundData(string name, enumSoundType type, float defaultVolume, bool loop)
    {
        if (_sounds.TryGetValue(name, out SoundClass? existing))
        {
            if (existing.DefaultVolume == defaultVolume && (existing.bLoop || !loop))
                return;
            RemoveItem(name);
            _sounds.Remove(name);
        }
        if (AudioClipLoadRetrun(name, type) is { } clip)
            _sounds.Add(name, new SoundClass(clip, type, loop, defaultVolume));
    }

    /// <summary>The same for a clip that is already loaded, at the usual volume of its kind. If the name is already registered, nothing changes.</summary>
    public void SetSoundData(SoundClip? clip, string name, enumSoundType type, bool loop)
    {
        if (clip is null || _sounds.ContainsKey(name))
            return;
        float volume = type switch
        {
            enumSoundType.BGM => fMasterBGMVolume,
            enumSoundType.SE => fMasterSEVolume,
            _ => fMasterVoiceVolume,
        };
        _sounds.Add(name, new SoundClass(clip, type, loop, volume));
        _fromBundles.Add(name);
    }

    public void _SetData_BGM(string name, float defaultVolume, bool loop) => SetSoundData(name, enumSoundType.BGM, defaultVolume, loop);

    public void _SetData_VOICE(string name, float defaultVolume, bool loop) => SetSoundData(name, enumSoundType.VOICE, defaultVolume, loop);

    /// <summary>Called when the scene ends. Sounds that are playing continue.</summary>
    public void UnloadAllAudio()
    {
        _sounds.Clear();
        foreach (string name in _fromBundles)
            RemoveItem(name);
        _fromBundles.Clear();
    }

    public void setBGMVolume(float value) => BGMCategory.Volume = value;

    public void setSEVolume(float value) => SECategory.Volume = value;

    public void setVOICEVolume(float value) => VOICECategory.Volume = value;

    /// <summary>The length of a voice in seconds. It need not be registered.</summary>
    public float returnPlayingVoiceLength(string name) => name == "" ? 0f : AudioClipLoadRetrun(name, enumSoundType.VOICE)?.Seconds ?? 0f;

    protected override void OnCreated()
    {
        if (!One.Claim(this))
            return;
        BGMCategory = new SoundCategory(SoundKind.Music, fMasterBGMVolume);
        SECategory = new SoundCategory(SoundKind.Effect, fMasterSEVolume);
        VOICECategory = new SoundCategory(SoundKind.Voice, fMasterVoiceVolume);
    }

    /// <summary>Looks for a built-in clip first, then in the bundle for this kind of sound. A path ("bgm/waltz") contains its folder.</summary>
    private SoundClip? AudioClipLoadRetrun(string name, enumSoundType type)
    {
        (string path, string bundle) = type switch
        {
            _ when name.Contains('/') => ($"sound/{name}", AudioExtentions.BundleOf(type, name)),
            enumSoundType.VOICE => ($"voice/{name}", GlobalGameSetting.ParseVoiceABTag(name)),
            enumSoundType.SE => ($"Audio_se/{name}", "se"),
            enumSoundType.BGM => ($"Audio_bgm/{name}", $"bgm_{name.ToLowerInvariant()}"),
            _ => (name, ""),
        };
        if (AssetBundleLoader.ResourceLoad<SoundClip>(path) is { } builtIn)
            return builtIn;
        SoundClip? clip = AssetBundleLoader.Load<SoundClip>(bundle, path);
        if (clip is not null)
            _fromBundles.Add(name);
        return clip;
    }

    private void RemoveItem(string name)
    {
        foreach (SoundCategory category in (ReadOnlySpan<SoundCategory>)[BGMCategory, SECategory, VOICECategory])
            category.Remove(name);
    }

    private sealed record SoundClass(SoundClip Clip, enumSoundType enSoundType, bool bLoop, float DefaultVolume);
}
