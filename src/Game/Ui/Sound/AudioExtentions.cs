using System.Collections;
using Game.Framework;

namespace Game.Ui;

public enum AudioLoopType
{
    None = 0,
    Forever = 1,
}

/// <summary>
/// Plays sounds by a path of folder and name ("se/get", "bgm/title"): the folder determines the kind of sound and its bundle. The names in <see
/// cref="AudioName"/> need no folder.
/// </summary>
public static class AudioExtentions
{
    private const int PlaysOnce = 0;
    private const float LoopEndSeconds = 0.3f;

    private static readonly PerWorld<string> NextBundle = new(() => "");

    /// <summary>The bundle of the current music; empty if there is none. It stays open when the other bundles of the scene are closed.</summary>
    public static string ABTag_PlayBGM { get => AssetBundleDownloader.BundleOfMusic; set => AssetBundleDownloader.BundleOfMusic = value; }

    /// <summary>All sounds that can be heard now.</summary>
    public static SoundHandle[] Playing => [.. AudioManager.AudioManagerInstance?.PlayingSounds ?? []];

    /// <summary>The bundle for the next sound that is taken from one.</summary>
    private static string OtherBundle { get => NextBundle.Value; set => NextBundle.Value = value; }

    /// <param name="onSuccess">Called once with the sound that plays: null if none does, or if the requested music is already playing.</param>
    /// <param name="autoStop">If true, a voice stops the one before it.</param>
    public static void Play(string path, Action<SoundHandle?>? onSuccess = null, bool autoStop = true)
    {
        if (AudioManager.AudioManagerInstance is not { } manager)
        {
            onSuccess?.Invoke(null);
            return;
        }
        AudioManager.enumSoundType kind = KindOf(path);
        bool isBuiltIn = AudioName.ListResourceSE.Contains(path);
        if (!isBuiltIn && GlobalGameSetting.LoadingRegion != ResourcesRegion.SystemSetting)
        {
            Background.Run(PlaySoundFromDropbox(manager, kind, path, autoStop, onSuccess));
            return;
        }
        SoundHandle? playing = isBuiltIn ? manager.PlaySE(path, manager.fMasterSEVolume) : PlaySoundFromSystem(manager, kind, path, autoStop);
        onSuccess?.Invoke(playing);
    }

    /// <summary>The same for a sound in another bundle than its path says.</summary>
    public static void Play(string bundleTag, string path, Action<SoundHandle?>? onSuccess = null, bool autoStop = true)
    {
        OtherBundle = bundleTag;
        Play(path, onSuccess, autoStop);
    }

    /// <summary>Loops an effect until it is stopped, or until its owner is hidden or destroyed (at the latest with its scene).</summary>
    /// <param name="onSuccess">Called with the sound that plays, if any.</param>
    public static void Loop(string path, Component owner, Action<SoundHandle>? onSuccess = null) => Play(path, playing =>
    {
        if (playing is null)
            return;
        playing.Loops = PlayingSound.Forever;
        onSuccess?.Invoke(playing);
        owner.EndWith(() => playing.Stop(LoopEndSeconds), isOver: playing);
    });

    /// <summary>Pauses all sounds except those of the interface, until the returned routine is stopped, or its owner is hidden or destroyed.</summary>
    public static Routine PauseSounds(Component owner)
    {
        SoundHandle[] paused = Array.FindAll(Playing, sound => !IsOfInterface(sound.AudioID));
        Array.ForEach(paused, sound => sound.Pause());
        return owner.EndWith(() => Array.ForEach(paused, sound => sound.Resume()));
    }

    /// <summary>Fades out the effects and voices that have begun since, except loops, which have owners, and the sounds of the interface.</summary>
    /// <param name="before">What was <see cref="Playing"/> then.</param>
    public static void StopSince(SoundHandle[] before, float fadeSeconds)
    {
        foreach (SoundHandle sound in Playing.Except(before))
        {
            if (sound.Category.Kind != SoundKind.Music && sound.Loops != PlayingSound.Forever && !IsOfInterface(sound.AudioID))
                sound.Stop(fadeSeconds);
        }
    }

    /// <summary>For the path of any music it stops the current music, for that of any voice the current voice.</summary>
    public static void Stop(string path, float waitTime)
    {
        if (path == "" || AudioManager.AudioManagerInstance is not { } manager)
            return;
        switch (KindOf(path))
        {
            case AudioManager.enumSoundType.BGM:
                manager.StopBGM(waitTime);
                break;
            case AudioManager.enumSoundType.VOICE:
                manager.StopVoice(waitTime);
                break;
            default:
                manager._Stop(path, waitTime);
                break;
        }
    }

    /// <param name="loop">0 ends the sound after its current repetition, -1 never; any other number is how often it is played.</param>
    public static void SetLoop(SoundHandle handle, int loop)
    {
        handle.Loops = loop == PlaysOnce ? 1 : loop;
        if (loop > 0)
            handle.Item.Loops = loop;
    }

    public static void SetLoop(SoundHandle handle, AudioLoopType loop) => SetLoop(handle, loop == AudioLoopType.Forever ? PlayingSound.Forever : PlaysOnce);

    /// <summary>Sets the volume, relative to the player's setting for the category. It is kept for the next time that the sound is played.</summary>
    public static void SetVolume(SoundHandle? handle, float volume)
    {
        if (handle is null)
            return;
        handle.VolumeItem = volume;
        handle.Item.Volume = handle.Volume;
    }

    public static float ReturnLength(SoundHandle handle) => handle.ClipLength;

    private static AudioManager.enumSoundType KindOf(string path) =>
        path.StartsWith("bgm", StringComparison.Ordinal) ? AudioManager.enumSoundType.BGM
        : path.StartsWith("voice", StringComparison.Ordinal) ? AudioManager.enumSoundType.VOICE
        : AudioManager.enumSoundType.SE;

    private static bool IsOfInterface(string path) => path.StartsWith("ui/", StringComparison.Ordinal) || AudioName.ListResourceSE.Contains(path);

    private static SoundHandle? PlaySoundFromSystem(AudioManager manager, AudioManager.enumSoundType kind, string path, bool autoStop)
    {
        if (!path.Contains('/'))
            return null;
        string bundle = OtherBundle == "" ? BundleOf(kind, path) : OtherBundle;
        OtherBundle = "";
        manager.SetSoundData(AssetBundleLoader.Load<SoundClip>(bundle, $"sound/{path}"), path, kind, loop: kind == AudioManager.enumSoundType.BGM);
        if (kind == AudioManager.enumSoundType.BGM)
            ABTag_PlayBGM = bundle;
        return PlayRegistered(manager, kind, path, autoStop);
    }

    /// <summary>While sounds are being developed, they are single files in the developer's folder.</summary>
    private static IEnumerator PlaySoundFromDropbox(AudioManager manager, AudioManager.enumSoundType kind, string path, bool autoStop,
        Action<SoundHandle?>? onSuccess)
    {
        const string Extension = ".wav";
        string folder = GlobalGameSetting.ResourcesInLocalDropboxPath;
        string? file = folder == "" ? null : FileHelper.PathInside(folder, $"sound/{path.RemoveFromEnd(Extension)}{Extension}");
        Task<WavFile?> reading = Work.Run(() => file is null ? null : WavFile.Read(file));
        yield return reading;
        SoundClip? clip = reading.Result is { } sound ? new SoundClip(path, sound.Rate, sound.Frames) : null;
        if (clip is null)
            Log.Note($"There is no sound \"{path}\" in the folder \"{folder}\".");
        manager.SetSoundData(clip, path, kind, loop: kind == AudioManager.enumSoundType.BGM);
        SoundHandle? playing = clip is null ? null : PlayRegistered(manager, kind, path, autoStop);
        onSuccess?.Invoke(playing);
    }

    /// <summary>The bundle of a path.</summary>
    internal static string BundleOf(AudioManager.enumSoundType kind, string path)
    {
        string name = Path.GetFileNameWithoutExtension(path);
        return kind switch
        {
            AudioManager.enumSoundType.BGM => $"bgm_{name.ToLowerInvariant()}",
            AudioManager.enumSoundType.VOICE => GlobalGameSetting.ParseVoiceABTag(name),
            _ => path[..path.IndexOf('/')],
        };
    }

    private static SoundHandle? PlayRegistered(AudioManager manager, AudioManager.enumSoundType kind, string path, bool autoStop) => kind switch
    {
        AudioManager.enumSoundType.BGM => manager.PlayBGM(path, manager.fMasterBGMVolume, autoSetData: false),
        AudioManager.enumSoundType.VOICE => manager.PlayVoice(path, autoStop, autoSetData: false),
        _ => manager.PlaySE(path, autoSetData: false),
    };
}
