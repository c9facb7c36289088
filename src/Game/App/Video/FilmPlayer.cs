using System.Collections;
using Game.Framework;

namespace Game.App;

/// <summary>
/// Plays a film: pictures that are animated by a puppet, and a sound beside them with the same name. It comes from a bundle, or from a file of its own in a
/// folder or on the web, which contains both in the format of a bundle.
/// </summary>
public sealed class FilmPlayer : Component
{
    private const string Movement = "film";
    private const string Folder = "Movie/";

    private Node? _film;
    private Puppet? _pictures;
    private PuppetEntry? _entry;
    private SoundClip? _sound;
    private PlayingSound? _playingSound;
    private Bundle? _file;
    private string _copy = "";
    private string _name = "";
    private float _volume = 1f;

    /// <summary>Raised when the film can be played.</summary>
    public event Action? Prepared;

    /// <summary>Raised after the last picture.</summary>
    public event Action? EndReached;

    /// <summary>Raised with the reason if the film cannot be played.</summary>
    public event Action<string>? Failed;

    /// <summary>The path or address of the file; empty if the film comes from a bundle.</summary>
    public string Url { get; private set; } = "";

    /// <summary>True if a film has been set.</summary>
    public bool HasSource { get; private set; }

    public bool IsPrepared => _pictures.Exists();

    public bool IsPlaying => _entry is { IsComplete: false } && _pictures!.TimeScale > 0f;

    /// <summary>Why the film cannot be played; null if there is no error.</summary>
    public string? Error { get; private set; }

    /// <summary>The position in seconds, for pictures and sound.</summary>
    public float Time
    {
        get => _entry?.Time ?? 0f;
        set
        {
            _entry?.Time = value;
            _playingSound?.Position = value;
        }
    }

    public float Volume
    {
        get => _volume;
        set
        {
            _volume = value;
            _playingSound?.Volume = value;
        }
    }

    /// <summary>Prepares a film from a bundle; both are null if the bundle does not have it.</summary>
    public void Prepare(Template? pictures, SoundClip? sound)
    {
        Clear();
        HasSource = pictures is not null;
        if (pictures is null)
            Fail("there is no such film");
        else
            Open(pictures, sound);
    }

    /// <summary>The same for a file, which takes longer.</summary>
    public void Prepare(string url, string name)
    {
        Clear();
        HasSource = true;
        Url = url;
        _name = name;
        Run(Fetch(url, Folder + name));
    }

    /// <summary>Tries again to load the file.</summary>
    public void PrepareAgain()
    {
        if (Url != "")
            Prepare(Url, _name);
    }

    public void Play()
    {
        if (!IsPrepared)
            return;
        _pictures!.TimeScale = 1f;
        _playingSound?.Resume();
        _playingSound ??= _sound is null ? null : Sound.Play(_sound, SoundKind.Music, _volume);
    }

    public void Pause()
    {
        _pictures?.TimeScale = 0f;
        _playingSound?.Pause();
    }

    /// <summary>Removes the film.</summary>
    public void Clear()
    {
        StopRoutines();
        _playingSound?.Stop();
        if (_film.Exists())
            _film.Destroy();
        (_film, _pictures, _entry, _sound, _playingSound, Error, Url, HasSource) = (null, null, null, null, null, null, "", false);
        _file?.Dispose();
        _file = null;
        if (_copy != "")
            File.Delete(_copy);
        _copy = "";
    }

    protected override void OnDestroyed() => Clear();

    private void Open(Template pictures, SoundClip? sound)
    {
        _film = pictures.Create(Node);
        _pictures = _film.GetBelow<Puppet>();
        if (_pictures?.Has(Movement) != true)
        {
            _pictures = null;
            Fail($"it has no movement \"{Movement}\"");
            return;
        }
        _pictures.TimeScale = 0f;                               // the first picture stands still until the film is played
        _entry = _pictures.Play(Movement, loops: false, mixSeconds: 0f);
        _entry!.Completed += _ => EndReached?.Invoke();
        _sound = sound;
        Prepared?.Invoke();
    }

    private IEnumerator Fetch(string url, string film)
    {
        string path = url;
        if (url.StartsWith("http", StringComparison.Ordinal))
        {
            path = _copy = Path.GetTempFileName();
            WebRequest request = WebRequest.Download(url, path);
            yield return request;
            if (request.Error is not null)
            {
                Fail(request.Error);
                yield break;
            }
        }
        try
        {
            _file = Bundle.Open(path);
        }
        catch (Exception exception) when (exception is InvalidDataException or IOException or UnauthorizedAccessException)
        {
            Fail(exception.Message);
            yield break;
        }
        if (_file.Template(film) is { } pictures)
            Open(pictures, _file.Clip(film));
        else
            Fail($"the file has no \"{film}\"");
    }

    private void Fail(string reason)
    {
        Error = reason;
        Log.Note($"The film {Url} cannot be played: {reason}.");
        Failed?.Invoke(reason);
    }
}
