using System.Diagnostics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Desktop;

/// <summary>What a desktop can do for the game.</summary>
internal sealed class DesktopDevice : Device
{
    // What OpenGL can be asked for
    private const uint GraphicsCard = 0x1F01;
    private const uint GraphicsDriver = 0x1F02;

    /// <summary>The window manager has done by then what it was asked for.</summary>
    private static readonly TimeSpan BetweenLooks = TimeSpan.FromSeconds(0.3);

    private bool _isFilled;
    private long _lastLook;
    private LitMonitor? _lit;

    public override bool IsFullScreen
    {
        get
        {
            if (OperatingSystem.IsLinux() && Stopwatch.GetElapsedTime(_lastLook) > BetweenLooks)
            {
                _isFilled = X11FullScreen.IsOn;
                _lastLook = Stopwatch.GetTimestamp();
            }
            return _isFilled || Raylib.IsWindowState(ConfigFlags.BorderlessWindowMode);
        }
        set
        {
            if (IsFullScreen == value)
                return;
            if (OperatingSystem.IsLinux() && !Raylib.IsWindowState(ConfigFlags.BorderlessWindowMode) && X11FullScreen.Ask(value))
            {
                _isFilled = value;
                _lastLook = Stopwatch.GetTimestamp();
                return;
            }
            Raylib.ToggleBorderlessWindowed();
            Raylib.ClearWindowState(ConfigFlags.TopmostWindow);         // or the window that the player turns to would lie behind it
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

    /// <summary>Set by the window. The game stands still then, and the monitor may go dark like any other.</summary>
    public bool IsMinimised
    {
        private get;
        set
        {
            field = value;
            LightMonitor();
        }
    }

    /// <summary>Set by the window, which alone can see.</summary>
    public Func<Photo>? Camera { get; set; }

    public override Photo TakePhoto() => Camera?.Invoke() ?? base.TakePhoto();

    /// <summary>Not by Raylib, which finds no folder whose name has letters that the system's old code page lacks.</summary>
    public override void SavePhoto(Photo photo, string file) => File.WriteAllBytes(file, PictureFile.Encode(photo));

    /// <summary>Starts this program once more. Its files are free by then; if the system does not let it, the game has simply ended.</summary>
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

    /// <summary>The system chooses the program; the address is one argument and meets no command line.</summary>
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
            Log.Note($"Nothing on this machine opens {address}: {exception.Message}");
        }
    }

    protected override void LightMonitor()
    {
        bool isLit = IsKeptAwake && !IsMinimised;
        if (isLit == _lit is not null)
            return;
        _lit?.Dispose();
        _lit = isLit ? new LitMonitor() : null;
    }
}
