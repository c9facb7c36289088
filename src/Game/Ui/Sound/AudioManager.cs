using Game.Framework;

namespace Game.Ui;

/// <summary>
/// The game's sounds: music, effects and voices, each by its name. A name is registered with its clip and settings before it is played; this registry is
/// emptied with every scene, while the music goes on.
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

    /// <summary>A music that begins when the story's change of mode has ended.</summary>
    public string PlayBGMNameEffectAfter { get; set; } = "";

    /// <summary>
    /// Registers a name and finds its clip. A name that is registered with this volume stays as it is, even if it loops and is now requested without.
    /// </summary>
    public void SetSoundData(string name, enumSoundType type, float defaultVolume, bool loop)
    {
        if (_sounds.TryGetValue(name, out SoundClass? known))
        {
            if (known.DefaultVolume == defaultVolume && (known.bLoop || !loop))
                return;
            RemoveItem(name);
            _sounds.Remove(name);
        }
        if (AudioClipLoadRetrun(name, type) is { } clip)
            _sounds.Add(name, new SoundClass(clip, type, loop, defaultVolume));
    }

    /// <summary>The same for a clip that somebody else has found, at the usual volume of its kind. The first one wins.</summary>
    public void SetSoundData(Engine.Clip? clip, string name, enumSoundType type, bool loop)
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

    /// <summary>The scene ends. What plays goes on.</summary>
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

    /// <summary>Seconds of a voice that need not be registered.</summary>
    public float returnPlayingVoiceLength(string name) => name == "" ? 0f : AudioClipLoadRetrun(name, enumSoundType.VOICE)?.Seconds ?? 0f;

    protected override void OnCreated()
    {
        if (!One.Claim(this))
            return;
        BGMCategory = new SoundCategory(SoundKind.Music, fMasterBGMVolume);
        SECategory = new SoundCategory(SoundKind.Effect, fMasterSEVolume);
        VOICECategory = new SoundCategory(SoundKind.Voice, fMasterVoiceVolume);
    }

    /// <summary>Looks among what is built in, then in the bundle for sounds of this kind. A path ("bgm/waltz") names its folder itself.</summary>
    private Engine.Clip? AudioClipLoadRetrun(string name, enumSoundType type)
    {
        (string path, string bundle) = type switch
        {
            _ when name.Contains('/') => ($"sound/{name}", AudioExtentions.BundleOf(type, name)),
            enumSoundType.VOICE => ($"voice/{name}", GlobalGameSetting.ParseVoiceABTag(name)),
            enumSoundType.SE => ($"Audio_se/{name}", "se"),
            enumSoundType.BGM => ($"Audio_bgm/{name}", $"bgm_{name.ToLowerInvariant()}"),
            _ => (name, ""),
        };
        if (AssetBundleLoader.ResourceLoad<Engine.Clip>(path) is { } builtIn)
            return builtIn;
        Engine.Clip? clip = AssetBundleLoader.Load<Engine.Clip>(bundle, path);
        if (clip is not null)
            _fromBundles.Add(name);
        return clip;
    }

    private void RemoveItem(string name)
    {
        foreach (SoundCategory category in (ReadOnlySpan<SoundCategory>)[BGMCategory, SECategory, VOICECategory])
            category.Remove(name);
    }

    private sealed record SoundClass(Engine.Clip Clip, enumSoundType enSoundType, bool bLoop, float DefaultVolume);
}
