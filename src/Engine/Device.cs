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
/// What the machine around the game does for it. This base only keeps a record of what was asked for, which is all that a test or a play
/// without a window has; the window's side does what a desktop can.
/// </summary>
public class Device
{
    private const int Most = 1000;

    private readonly Queue<string> _requests = new();
    private readonly HashSet<object> _watched = [];

    public static Device Current => World.Current.Options.Device;

    /// <summary>Told for every request, so that a development run can show a small mark.</summary>
    public event Action<string>? Requested;

    public IReadOnlyCollection<string> Requests => _requests;

    /// <summary>Frames in a second. Some rules of the game count frames, so it is the setting's and not the monitor's.</summary>
    public int FrameRate { get; set; } = 60;

    public virtual bool IsFullScreen { get; set; }

    /// <summary>The mouse is a hand: a click would do something.</summary>
    public virtual bool IsPointing { get; set; }

    public virtual string Clipboard { get; set; } = "";

    /// <summary>The monitor stays lit, though nobody touches mouse or keys.</summary>
    public bool IsKeptAwake => _watched.Count > 0;

    /// <summary>The game has asked to end; whoever runs the frames stops after this one.</summary>
    public bool IsQuitting { get; private set; }

    public void Quit()
    {
        Note("quit");
        IsQuitting = !StaysOpen;
    }

    /// <summary>Set while the player is in the middle of something. It asks him whether he means it, and answers false when it cannot.</summary>
    public Func<bool>? AsksBeforeClosing { get; set; }

    /// <summary>The player closes the window.</summary>
    public void Close()
    {
        if (AsksBeforeClosing?.Invoke() == true)
            return;
        Note("close");
        IsQuitting = true;
    }

    /// <summary>The game ends, and begins anew with all that it was started with.</summary>
    public bool IsRestarting { get; private set; }

    public void Restart()
    {
        Note("restart");
        IsRestarting = IsQuitting = !StaysOpen;
    }

    /// <summary>Whoever tries everything also tries to end the game, and shall go on all the same.</summary>
    internal bool StaysOpen { get; set; }

    /// <summary>Opens a page in the player's browser. Whatever is no whole http or https address opens nothing: servers and tables name them, too.</summary>
    public bool OpenPage(string address) => Open(address, "http", "https");

    /// <summary>Opens a page, or begins the letter that a mailto address tells.</summary>
    public bool OpenPageOrLetter(string address) => Open(address, "http", "https", "mailto");

    /// <summary>Begins a letter in the player's mail program.</summary>
    public void WriteMail(string to, string subject, string text) =>
        OpenPageOrLetter($"mailto:{to}?subject={Uri.EscapeDataString(subject)}&body={Uri.EscapeDataString(text)}");

    public virtual void Vibrate(Haptic pattern) => Note($"vibrate {pattern}");

    /// <summary>A longer pattern, by its name: once, or until another one or <see cref="StopVibrating"/>.</summary>
    public virtual void Vibrate(string clip, bool goesOn = false) => Note(goesOn ? $"vibrate {clip} on and on" : $"vibrate {clip}");

    public virtual void StopVibrating() => Note("vibrate no more");

    /// <summary>Which side of the screen is up.</summary>
    public virtual void Turn(Orientation orientation) => Note($"turn {orientation}");

    /// <summary>Whether this is to be seen though nobody touches anything. May be told in each frame.</summary>
    public void KeepAwake(object watched, bool isAwake)
    {
        if (!(isAwake ? _watched.Add(watched) : _watched.Remove(watched)) || _watched.Count != (isAwake ? 1 : 0))
            return;
        Note($"keep awake {isAwake}");
        OnKeepAwakeChanged();
    }

    /// <summary>Tells a service of the system that it may pass messages on. No desktop has one in common with the others.</summary>
    public virtual void ExpectMessages() => Note("expect messages");

    /// <summary>The graphics card and its driver, as they call themselves.</summary>
    public virtual string Graphics => "";

    /// <summary>What is seen now. Without a window that is nothing, as large as most screens.</summary>
    public virtual Photo TakePhoto() => new(1920, 1080, new byte[4 * 1920 * 1080]);

    public virtual void SavePhoto(Photo photo, string file) => Note($"photo {file}");

    /// <summary>Whoever only reads or watches would soon sit in the dark. Told when <see cref="IsKeptAwake"/> has changed.</summary>
    protected virtual void OnKeepAwakeChanged()
    {
    }

    /// <summary>Hands an address over to the system.</summary>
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
