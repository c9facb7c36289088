using System.Collections;
using Game.Framework;

namespace Game.App;

/// <summary>
/// Shows a film: pictures that their puppet plays once, and the sound that lies beside them under the same name. It is a thing of a bundle, or a
/// file of its own, from a folder or from the web, which holds both as a bundle does.
/// </summary>
public sealed class FilmPlayer : Component
{
    private const string Movement = "film";
    private const string Folder = "Movie/";

    private Node? _film;
    private Puppet? _pictures;
    private PuppetEntry? _entry;
    private Engine.Clip? _sound;
    private PlayingSound? _heard;
    private Bundle? _file;
    private string _copy = "";
    private string _name = "";
    private float _volume = 1f;

    /// <summary>Raised when it can be played.</summary>
    public event Action? Prepared;

    /// <summary>Raised after the last picture.</summary>
    public event Action? EndReached;

    /// <summary>Raised with the reason when it cannot be shown.</summary>
    public event Action<string>? Failed;

    /// <summary>Where the file lies; empty for a film out of a bundle.</summary>
    public string Url { get; private set; } = "";

    /// <summary>It has been given something to show.</summary>
    public bool HasSource { get; private set; }

    public bool IsPrepared => _pictures.Exists();

    public bool IsPlaying => _entry is { IsComplete: false } && _pictures!.TimeScale > 0f;

    /// <summary>Why it cannot be shown; null while all is well.</summary>
    public string? Error { get; private set; }

    /// <summary>Seconds from its start, for the pictures and the sound.</summary>
    public float Time
    {
        get => _entry?.Time ?? 0f;
        set
        {
            _entry?.Time = value;
            _heard?.Position = value;
        }
    }

    public float Volume
    {
        get => _volume;
        set
        {
            _volume = value;
            _heard?.Volume = value;
        }
    }

    /// <summary>Makes it ready out of a bundle; both are null when the bundle has no such film.</summary>
    public void Prepare(Template? pictures, Engine.Clip? sound)
    {
        Clear();
        HasSource = pictures is not null;
        if (pictures is null)
            Fail("there is no such film");
        else
            Open(pictures, sound);
    }

    /// <summary>The same for a file, which takes its time.</summary>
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
        _heard?.Resume();
        _heard ??= _sound is null ? null : Sound.Play(_sound, SoundKind.Music, _volume);
    }

    public void Pause()
    {
        _pictures?.TimeScale = 0f;
        _heard?.Pause();
    }

    /// <summary>Takes the film away.</summary>
    public void Clear()
    {
        StopRoutines();
        _heard?.Stop();
        if (_film.Exists())
            _film.Destroy();
        (_film, _pictures, _entry, _sound, _heard, Error, Url, HasSource) = (null, null, null, null, null, null, "", false);
        _file?.Dispose();
        _file = null;
        if (_copy != "")
            File.Delete(_copy);
        _copy = "";
    }

    protected override void OnDestroyed() => Clear();

    private void Open(Template pictures, Engine.Clip? sound)
    {
        _film = pictures.Create(Node);
        _pictures = _film.GetBelow<Puppet>();
        if (_pictures?.Has(Movement) != true)
        {
            _pictures = null;
            Fail($"it has no movement \"{Movement}\"");
            return;
        }
        _pictures.TimeScale = 0f;                               // its first picture stands until it plays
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
        Log.Note($"The film {Url} cannot be shown: {reason}.");
        Failed?.Invoke(reason);
    }
}
