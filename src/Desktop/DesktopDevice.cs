using System.Diagnostics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Desktop;

/// <summary>What a desktop can do for the game.</summary>
internal sealed class DesktopDevice : Device
{
    // Names for glGetString
    private const uint GraphicsCard = 0x1F01;
    private const uint GraphicsDriver = 0x1F02;

    /// <summary>Time for the window manager to carry out a request.</summary>
    private static readonly TimeSpan BetweenPolls = TimeSpan.FromSeconds(0.3);

    private bool _isFilled;
    private long _lastPoll;
    private ScreenWakeLock? _wakeLock;

    public override bool IsFullScreen
    {
        get
        {
            if (!OperatingSystem.IsWindows() && Stopwatch.GetElapsedTime(_lastPoll) > BetweenPolls)
            {
                _isFilled = OperatingSystem.IsMacOS() ? MacFullScreen.IsOn : X11FullScreen.IsOn;
                _lastPoll = Stopwatch.GetTimestamp();
            }
            return _isFilled || Raylib.IsWindowState(ConfigFlags.BorderlessWindowMode);
        }
        set
        {
            if (IsFullScreen == value)
                return;
            if (OperatingSystem.IsMacOS())
                MacFullScreen.Toggle();
            else if (!OperatingSystem.IsLinux() || Raylib.IsWindowState(ConfigFlags.BorderlessWindowMode) || !X11FullScreen.Request(value))
            {
                Raylib.ToggleBorderlessWindowed();
                Raylib.ClearWindowState(ConfigFlags.TopmostWindow);     // or it would cover the window that the player switches to
                return;
            }
            _isFilled = value;
            _lastPoll = Stopwatch.GetTimestamp();
        }
    }

    public override bool IsPointing
    {
        get => base.IsPointing;
        set
        {
            if (base.IsPointing == value)
                return;
            base.IsPointing = value;
            Raylib.SetMouseCursor(value ? MouseCursor.PointingHand : MouseCursor.Default);
        }
    }

    public override string Clipboard
    {
        get => Raylib.GetClipboardText_();
        set => Raylib.SetClipboardText(value);
    }

    public override unsafe string Graphics
    {
        get
        {
            string library = OperatingSystem.IsWindows() ? "opengl32.dll" : OperatingSystem.IsMacOS() ? "/System/Library/Frameworks/OpenGL.framework/OpenGL" : "libGL.so.1";
            if (!NativeLibrary.TryLoad(library, out nint gl) || !NativeLibrary.TryGetExport(gl, "glGetString", out nint getString))
                return "";
            var read = (delegate* unmanaged<uint, byte*>)getString;
            return $"{Marshal.PtrToStringUTF8((nint)read(GraphicsCard))}, {Marshal.PtrToStringUTF8((nint)read(GraphicsDriver))}";
        }
    }

    /// <summary>Set by the window. The game is paused then, and the monitor may turn off.</summary>
    public bool IsMinimised
    {
        private get;
        set
        {
            field = value;
            OnKeepAwakeChanged();
        }
    }

    /// <summary>Set by the window, which alone can read the picture.</summary>
    public Func<Photo>? Capture { get; set; }

    public override Photo TakePhoto() => Capture?.Invoke() ?? base.TakePhoto();

    /// <summary>Not by Raylib, which cannot open paths with characters outside the system's code page.</summary>
    public override void SavePhoto(Photo photo, string file) => File.WriteAllBytes(file, PictureFile.Encode(photo));

    /// <summary>Starts this program again. By then its files are closed; if the system refuses, the game has simply ended.</summary>
    public static void BeginAnew(string[] args)
    {
        string program = Environment.ProcessPath!;
        string[] own = Path.GetFileNameWithoutExtension(program) == "dotnet" ? [Environment.GetCommandLineArgs()[0], .. args] : args;
        try
        {
            Process.Start(new ProcessStartInfo(program, own))?.Dispose();
        }
        catch (System.ComponentModel.Win32Exception exception)
        {
            Console.Error.WriteLine($"Please start the game again: {exception.Message}");
        }
    }

    /// <summary>The system chooses the program. The address is passed as one argument, never through a shell.</summary>
    protected override void Open(Uri address)
    {
        try
        {
            Process.Start(OperatingSystem.IsWindows()
                ? new ProcessStartInfo(address.AbsoluteUri) { UseShellExecute = true }
                : new ProcessStartInfo(OperatingSystem.IsMacOS() ? "open" : "xdg-open", [address.AbsoluteUri]))?.Dispose();
        }
        catch (Exception exception) when (exception is System.ComponentModel.Win32Exception or FileNotFoundException)
        {
            Log.Note($"No program could open {address}: {exception.Message}");
        }
    }

    protected override void OnKeepAwakeChanged()
    {
        bool isHeld = IsKeptAwake && !IsMinimised;
        if (isHeld == _wakeLock is not null)
            return;
        _wakeLock?.Dispose();
        _wakeLock = isHeld ? new ScreenWakeLock() : null;
    }
}
