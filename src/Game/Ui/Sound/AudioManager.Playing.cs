namespace Game.Ui;

public sealed partial class AudioManager
{
    private const float UsualFadeSeconds = 0.1f;

    private readonly List<SoundHandle> _handles = [];

    /// <summary>How one music replaces another.</summary>
    public enum enumFadeType
    {
        None = 0,

        /// <summary>One fades out while the other fades in.</summary>
        Cross = 1,

        /// <summary>The same, with separate times for both.</summary>
        Custum = 2,
    }

    /// <summary>The music that was requested last; empty after <see cref="StopBGM"/>.</summary>
    public string PlayBGMName { get; set; } = "";

    /// <summary>Increases whenever music is started or stopped. Code that wants to start some later can tell by it whether other code was faster.</summary>
    public int MusicOrders { get; private set; }

    /// <summary>The music that follows the current one.</summary>
    public string PlayBGMNameAfter { get; private set; } = "";

    public string PlaySEName { get; private set; } = "";

    public string PlayVOICEName { get; private set; } = "";

    public SoundHandle? aoNowPlayingObj { get; private set; }

    public SoundHandle? aoNowPlayingVoiceObj { get; private set; }

    /// <summary>All sounds that can be heard now; paused ones are not included.</summary>
    public IEnumerable<SoundHandle> PlayingSounds => _handles.Where(handle => handle.IsPlaying);

    /// <summary>Replaces the current music. Returns null if it is already playing, if there is no such music, or while the scene is being left.</summary>
    public SoundHandle? PlayBGM(string name, float volume, bool loop = true, enumFadeType fadeType = enumFadeType.None, float fadeTime = 1f,
        float fadeOutTime = 1f, bool autoSetData = true)
    {
        if (PlayBGMName == name || IsMusicOver)
            return null;
        MusicOrders++;
        if (autoSetData)
            SetSoundData(name, enumSoundType.BGM, volume, loop);
        PlayBGMName = name;
        if (Item(name, BGMCategory) is not { } item)
            return null;
        (float fadeIn, float fadeOut) = fadeType switch
        {
            enumFadeType.Cross => (fadeTime, fadeTime),
            enumFadeType.Custum => (fadeTime, fadeOutTime),
            _ => (0f, 0f),
        };
        return aoNowPlayingObj = Keep(new SoundHandle(item, BGMCategory, Music.Play(item.Clip, item.Volume, item.Loops, fadeIn, fadeOut)));
    }

    /// <summary>Starts a music when the current one ends, and repeats it; not while the scene is being left.</summary>
    public void PlayAfter(string name, float volume)
    {
        if (IsMusicOver)
            return;
        PlayBGMNameAfter = name;
        if ((_sounds.GetValueOrDefault(name)?.Clip ?? AudioClipLoadRetrun(name, enumSoundType.BGM)) is not { } clip)
            return;
        var item = new SoundItem(name, clip) { Loops = PlayingSound.Forever };
        Keep(new SoundHandle(item, BGMCategory, Music.PlayAfter(clip, volume)));
    }

    /// <summary>Plays the first music once, then the second one in a loop.</summary>
    public void playAandBLoop(string nameA, string nameB, float volumeA, float volumeB)
    {
        PlayBGM(nameA, volumeA, loop: false);
        PlayAfter(nameB, volumeB);
    }

    /// <summary>Plays a sound of the interface at the usual volume.</summary>
    public static void PlaySound(string name) => AudioManagerInstance?.PlaySE(name);

    public SoundHandle? PlaySE(string name, float volume = 0.4f, bool loop = false, bool autoSetData = true)
    {
        PlaySEName = name;
        if (!autoSetData)
            return _PlaySE(name);
        SetSoundData(name, enumSoundType.SE, volume, loop);
        SoundHandle? playing = _PlaySE(name);
        playing?.VolumeItem = volume;                   // a built-in sound still has the settings with which an earlier scene played it
        return playing;
    }

    public SoundHandle? PlayVoice(string name, bool onlyOneVoice, bool autoSetData)
    {
        if (onlyOneVoice)
            StopVoice(0f);
        PlayVOICEName = name;
        if (autoSetData)
            SetSoundData(name, enumSoundType.VOICE, 1f, loop: false);
        return _PlayVOICE(name);
    }

    /// <summary>Plays a registered effect. Returns null if there is none.</summary>
    public SoundHandle? _PlaySE(string name) => Play(name, SECategory);

    /// <summary>Plays a registered voice. If there is none, taps are switched on again, since the player may be waiting for its end.</summary>
    public SoundHandle? _PlayVOICE(string name)
    {
        if (!_sounds.ContainsKey(name))
        {
            MainEventSystem.SetTaps(true);
            return null;
        }
        PlayVOICEName = name;
        return aoNowPlayingVoiceObj = Play(name, VOICECategory);
    }

    /// <summary>Stops the music, and cancels the one that was to follow it.</summary>
    public void StopBGM(float waitTime)
    {
        MusicOrders++;
        AudioExtentions.ABTag_PlayBGM = "";
        Music.Stop(waitTime);
        PlayBGMName = "";
        PlayBGMNameAfter = "";
    }

    public void StopVoice(float waitTime)
    {
        _Stop(PlayVOICEName, waitTime);
        PlayVOICEName = "";
    }

    public void StopSE(string name, float waitTime) => _Stop(name, waitTime);

    public void StopSE(float waitTime) => _Stop(PlaySEName, waitTime);

    public void _Stop(string name, float time)
    {
        foreach (SoundHandle handle in _handles)
        {
            if (handle.AudioID == name)
                handle.Stop(time);
        }
    }

    public void _StopAll(float fadeOutTime = UsualFadeSeconds)
    {
        MusicOrders++;
        Sound.StopAll(fadeOutTime);
    }

    /// <summary>The length of the current voice's clip, in seconds.</summary>
    public float returnUntilEndVoice() => aoNowPlayingVoiceObj?.ClipLength ?? 0f;

    public bool returnPlayingVoice(string name) => aoNowPlayingVoiceObj is { IsPlaying: true } voice && voice.AudioID == name;

    private SoundHandle? Play(string name, SoundCategory category) => Item(name, category) is { } item
        ? Keep(new SoundHandle(item, category, Sound.Play(item.Clip, category.Kind, item.Volume, loops: item.Loops)))
        : null;

    /// <summary>The settings of a registered name in this category. They are kept from the first time until the name is removed.</summary>
    private SoundItem? Item(string name, SoundCategory category)
    {
        if (!_sounds.TryGetValue(name, out SoundClass? sound))
            return null;
        if (category.Find(name) is { } found)
            return found;
        bool loops = sound.bLoop && category != VOICECategory;
        var item = new SoundItem(name, sound.Clip) { Volume = sound.DefaultVolume, Loops = loops ? PlayingSound.Forever : 1 };
        category.Add(item);
        return item;
    }

    private SoundHandle Keep(SoundHandle handle)
    {
        _handles.RemoveAll(static old => old.IsOver);
        _handles.Add(handle);
        return handle;
    }
}
