using System.Globalization;
using Game.App;
using Game.Framework;
using Game.Ui;

namespace Game.Story;

/// <summary>The sound cells of a script: a name plays, "no" stops, "after*" waits for the end of the block or of the row.</summary>
public sealed class GameSoundController : ExtendedBehaviour<SM_StoryGame>
{
    private const float CrossSeconds = 0.5f;
    private const float LoopVolume = 0.2f;

    /// <summary>The commands that a script's cells can contain; NAME is the name of a sound.</summary>
    internal static readonly string[] MusicOrders = ["NAME", "no", "no*2", "no_after*2", "after*NAME", "effect_after*NAME"];

    internal static readonly string[] EffectOrders = ["NAME", "FOLDER/NAME", "NAME*0.5", "NAME-NAME", "NAME-loop", "no", "no*2", "after*NAME"];

    /// <summary>Music in two parts: an intro and a loop.</summary>
    private const string Pair = "inputloopbgmhere";

    /// <summary>The music fades out when the next row begins.</summary>
    public bool bSAfterFadeOut;

    public float fSAfterFadeOutTime;

    /// <summary>A sound that waits for the next row.</summary>
    public string strAfterSound = "";

    /// <summary>The speaker is entering at the same time. The next voice is then loaded, but not played.</summary>
    public bool bMoveAfterVoice;

    private readonly List<SoundHandle> _loops = [];
    private Action? _missedMusic;

    private static AudioManager? Sound => AudioManager.AudioManagerInstance;

    public void Play_BGM(string command, Action<SoundHandle?>? callback = null)
    {
        string[] parts = command.Split('*');
        switch (parts[0])
        {
            case "no_after":
                bSAfterFadeOut = true;
                fSAfterFadeOutTime = parts.Length == 2 ? Seconds(parts[1]) : fSAfterFadeOutTime;
                return;
            case "after":
                return;
            case "effect_after" when parts.Length > 1 && Sound is { } sound:
                sound.PlayBGMNameEffectAfter = parts[1];
                return;
            case var _ when SceneManager.MainController.IsPassingOver:
                _missedMusic = () => Play_BGM(command, callback);
                return;
            case "no":
                Sound?.StopBGM(parts.Length is 2 or 4 ? Seconds(parts[^1]) : 0f);
                return;
        }
        if (Sound is null || IsPlaying(command))
            return;
        if (Sound.PlayBGMName == "")
        {
            Start(command, callback);
            return;
        }
        Sound.StopBGM(CrossSeconds);
        int order = Sound.MusicOrders;
        Tween.Call(Node, CrossSeconds, () =>
        {
            if (Sound.MusicOrders == order)             // only the last command counts
                Start(command, callback);
        });
    }

    /// <summary>Carries out the last music command of the rows that were skipped.</summary>
    public void PlayMissedMusic()
    {
        _missedMusic?.Invoke();
        _missedMusic = null;
    }

    /// <summary>Stops the music if the row before has asked for that.</summary>
    public void EndMusicAfterRow()
    {
        if (!bSAfterFadeOut)
            return;
        bSAfterFadeOut = false;
        Play_BGM(string.Create(CultureInfo.InvariantCulture, $"no*{fSAfterFadeOutTime}"));
    }

    /// <summary>Plays music that was to begin at the end of a block.</summary>
    public void chkAfterBGM(string music)
    {
        if (music.Split('*') is ["after", var name, ..])
            AudioExtentions.Play($"bgm/{name}");
    }

    public void Play_SE(string command, Action<SoundHandle?>? callback = null)
    {
        if (command.Split('*') is ["after", var later, ..])
        {
            strAfterSound = later;
            return;
        }
        if (command.StartsWith("no", StringComparison.Ordinal))
        {
            StopLoops(command.Split('*') is [_, var time, ..] ? Seconds(time) : 0f);
            return;
        }
        int slash = command.LastIndexOf('/');
        string folder = slash < 0 ? "se" : command[..slash];
        string name = command[(slash + 1)..];
        float volume = Sound?.fMasterSEVolume ?? 1f;
        if (name.Split('*') is [var plain, var loudness, ..])
            PlayEffect($"{folder}/{plain}", Seconds(loudness), callback);
        else if (name.EndsWith("loop", StringComparison.Ordinal))
            PlayLoop($"{folder}/{name.RemoveFromEnd("-loop")}", volume, callback);
        else
            foreach (string one in name.Split('-'))
                PlayEffect($"{folder}/{one}", volume, callback);
    }

    public void Play_Voice(string name, Action<SoundHandle?>? callback = null)
    {
        if (bMoveAfterVoice)
            Sound?._SetData_VOICE($"voice/{name}", 1f, loop: false);
        else
            AudioExtentions.Play($"voice/{name}", callback, autoStop: true);
        bMoveAfterVoice = false;
    }

    /// <summary>Fades out the looping sounds. Returns whether there were any.</summary>
    public bool StopLoops(float seconds)
    {
        bool isLooping = _loops.Exists(loop => !loop.IsOver);
        _loops.ForEach(loop => loop.Stop(seconds));
        _loops.Clear();
        return isLooping;
    }

    /// <summary>Returns what is wrong with a music cell; null when it is valid.</summary>
    internal static string? MistakeInMusic(string cell) => cell.Split('*') switch
    {
        [_] => null,
        ["no" or "no_after", var seconds] => IsNumber(seconds) ? null : $"\"{seconds}\" is not a number of seconds",
        ["after" or "effect_after", not ""] => null,
        _ => $"\"{cell}\" is not a command; there are {string.Join(", ", MusicOrders)}",
    };

    /// <summary>The same for a cell with a sound.</summary>
    internal static string? MistakeInEffect(string cell) => cell.Split('*') switch
    {
        ["no"] => null,
        ["no", var seconds] => IsNumber(seconds) ? null : $"\"{seconds}\" is not a number of seconds",
        [['n', 'o', ..], ..] => $"\"{cell}\" only stops looping sounds, like everything that starts with \"no\"",
        [_] or ["after", not ""] => null,
        [not "after", var volume] when IsNumber(volume) => null,
        _ => $"\"{cell}\" is not a command; there are {string.Join(", ", EffectOrders)}",
    };

    /// <summary>The files of a piece of music: one, or intro and loop.</summary>
    internal static string[] PiecesOf(string music) => music == Pair ? [$"{Pair}_A", $"{Pair}_B"] : [music];

    private static bool IsNumber(string text) => float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out _);

    private static float Seconds(string text) => float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float number) ? number : 0f;

    private static bool IsPlaying(string music) => Sound!.PlayBGMName == $"bgm/{music}" || music == Pair && Sound.PlayBGMName == $"bgm/{Pair}_A";

    private static void Start(string music, Action<SoundHandle?>? callback)
    {
        if (PiecesOf(music) is [var opening, var round])
            Sound?.playAandBLoop($"bgm/{opening}", $"bgm/{round}", LoopVolume, LoopVolume);
        else
            AudioExtentions.Play($"bgm/{music}", callback, autoStop: true);
    }

    /// <summary>Plays a sound once. It can last for several lines, and stops when the player leaves the stage.</summary>
    private void PlayEffect(string path, float volume, Action<SoundHandle?>? callback)
    {
        if (SceneManager.MainController.IsPassingOver)
            return;
        AudioExtentions.Play(path, playing =>
        {
            playing?.VolumeItem = volume;
            callback?.Invoke(playing);
            if (playing is not null)
                this.EndWith(() => playing.Stop(CrossSeconds), isOver: playing);
        });
    }

    /// <summary>Loops a sound until another place is shown.</summary>
    private void PlayLoop(string path, float volume, Action<SoundHandle?>? callback)
    {
        Component? place = SceneManager.BackgroundController.CurrentBackground?.Get<TmxRootController>();
        AudioExtentions.Loop(path, place ?? this, playing =>
        {
            foreach (SoundHandle same in _loops.Where(loop => loop.AudioID == path))
                same.Stop(CrossSeconds);
            _loops.RemoveAll(loop => loop.IsOver || loop.AudioID == path);
            _loops.Add(playing);
            playing.VolumeItem = volume;
            callback?.Invoke(playing);
        });
    }
}
