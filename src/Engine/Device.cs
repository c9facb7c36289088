namespace Engine;

/// <summary>The ready-made patterns of a phone's vibration.</summary>
public enum Haptic
{
    Selection,
    LightImpact,
    MediumImpact,
    HeavyImpact,
    RigidImpact,
    SoftImpact,
    Success,
    Warning,
    Failure,
}

public enum Orientation
{
    Automatic,
    LandscapeRight,
    LandscapeLeft,
}

/// <summary>
/// What the game asks of the machine it runs on. This base class only records the requests, which is enough for tests and plays without a window; the window's
/// own subclass carries out those that a desktop can.
/// </summary>
public class Device
{
    private const int Most = 1000;

    private readonly Queue<string> _requests = new();
    private readonly HashSet<object> _watched = [];

    public static Device Current => World.Current.Options.Device;

    /// <summary>Raised for every request, so that a development run can show a small mark.</summary>
    public event Action<string>? Requested;

    public IReadOnlyCollection<string> Requests => _requests;

    /// <summary>Frames per second. Some rules of the game count frames, so it comes from the settings, not from the monitor.</summary>
    public int FrameRate { get; set; } = 60;

    public virtual bool IsFullScreen { get; set; }

    /// <summary>The mouse pointer is a hand: a click would do something.</summary>
    public virtual bool IsPointing { get; set; }

    public virtual string Clipboard { get; set; } = "";

    /// <summary>The monitor stays on even without input.</summary>
    public bool IsKeptAwake => _watched.Count > 0;

    /// <summary>The game has asked to quit: the main loop ends after this frame.</summary>
    public bool IsQuitting { get; private set; }

    public void Quit()
    {
        Note("quit");
        IsQuitting = !StaysOpen;
    }

    /// <summary>Set while the player is in the middle of something. It asks him to confirm, and returns false when it cannot ask.</summary>
    public Func<bool>? AsksBeforeClosing { get; set; }

    /// <summary>The player closes the window.</summary>
    public void Close()
    {
        if (AsksBeforeClosing?.Invoke() == true)
            return;
        Note("close");
        IsQuitting = true;
    }

    /// <summary>The game ends and starts again with the same arguments.</summary>
    public bool IsRestarting { get; private set; }

    public void Restart()
    {
        Note("restart");
        IsRestarting = IsQuitting = !StaysOpen;
    }

    /// <summary>The game ignores requests to quit: for random plays, which press everything.</summary>
    internal bool StaysOpen { get; set; }

    /// <summary>Opens a page in the player's browser. Only complete http and https addresses are opened, since servers and tables supply some.</summary>
    public bool OpenPage(string address) => Open(address, "http", "https");

    /// <summary>Opens a page, or starts an e-mail for a mailto address.</summary>
    public bool OpenPageOrLetter(string address) => Open(address, "http", "https", "mailto");

    /// <summary>Starts an e-mail in the player's mail program.</summary>
    public void WriteMail(string to, string subject, string text) =>
        OpenPageOrLetter($"mailto:{to}?subject={Uri.EscapeDataString(subject)}&body={Uri.EscapeDataString(text)}");

    public virtual void Vibrate(Haptic pattern) => Note($"vibrate {pattern}");

    /// <summary>A longer pattern, by its name: once, or until another one or <see cref="StopVibrating"/>.</summary>
    public virtual void Vibrate(string clip, bool goesOn = false) => Note(goesOn ? $"vibrate {clip} repeatedly" : $"vibrate {clip}");

    public virtual void StopVibrating() => Note("vibrate off");

    /// <summary>Which side of the screen is up.</summary>
    public virtual void Turn(Orientation orientation) => Note($"turn {orientation}");

    /// <summary>Whether something on screen needs the monitor to stay on without input. May be called in each frame.</summary>
    public void KeepAwake(object watched, bool isAwake)
    {
        if (!(isAwake ? _watched.Add(watched) : _watched.Remove(watched)) || _watched.Count != (isAwake ? 1 : 0))
            return;
        Note($"keep awake {isAwake}");
        OnKeepAwakeChanged();
    }

    /// <summary>Registers for push messages. Desktops have no common service for them.</summary>
    public virtual void ExpectMessages() => Note("expect messages");

    /// <summary>The names of the graphics card and its driver.</summary>
    public virtual string Graphics => "";

    /// <summary>What is on screen now. Without a window it is empty, in a common size.</summary>
    public virtual Photo TakePhoto() => new(1920, 1080, new byte[4 * 1920 * 1080]);

    public virtual void SavePhoto(Photo photo, string file) => Note($"photo {file}");

    /// <summary>Called when <see cref="IsKeptAwake"/> has changed.</summary>
    protected virtual void OnKeepAwakeChanged()
    {
    }

    /// <summary>Opens an address with the system's program for it.</summary>
    protected virtual void Open(Uri address)
    {
    }

    private bool Open(string address, params string[] schemes)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out Uri? uri) || !schemes.Contains(uri.Scheme))
            return false;
        Note($"open {uri.AbsoluteUri}");
        Open(uri);
        return true;
    }

    protected void Note(string request)
    {
        if (_requests.Count == Most)
            _requests.Dequeue();
        _requests.Enqueue(request);
        Requested?.Invoke(request);
    }
}
