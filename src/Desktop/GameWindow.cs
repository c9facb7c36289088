using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Desktop;

/// <summary>The window: runs and draws the frames.</summary>
internal sealed class GameWindow : IWindow, IDisposable
{
    /// <summary>How long, in seconds, the last picture may stay while textures of the next one are being decoded.</summary>
    private const float LongestWait = 0.1f;

    /// <summary>The same while a whole place, a person or the dialogue box is missing. Without the place, the screen would be black.</summary>
    private const float LongestWaitForPlace = 0.5f;

    /// <summary>A press and its release between two polls would be missed.</summary>
    private const double SecondsBetweenPolls = 0.004;

    /// <summary>
    /// How much earlier than the settings' frame rate a frame may start, in seconds, so that a slightly faster monitor sets the pace: one of 60.05 Hz would
    /// otherwise show a frame twice every 20 s.
    /// </summary>
    private const double SecondsAhead = 0.001;

    /// <summary>In a smaller window the text would be illegible.</summary>
    private const int LeastWidth = 960;
    private const int LeastHeight = 444;

    /// <summary>Leaves room for the window's frame and the system's bars.</summary>
    private const float MostOfMonitor = 0.9f;

    /// <summary>
    /// The beginnings of Raylib's messages for: no display, no OpenGL, no such version, no matching format, or none allowed by Windows. After all but the first
    /// it crashes.
    /// </summary>
    private static readonly string[] NoWindow =
        ["GLFW: Failed to initialize", "GLFW: Error: 65542", "GLFW: Error: 65543", "GLFW: Error: 65545", "GLFW: Error: 65544 Description: WGL"];

    private static readonly TimeSpan LongestFrame = TimeSpan.FromMinutes(1);

    private readonly World _world;
    private readonly NativeHeap _nativeHeap = new();
    private readonly Painter _painter;
    private readonly FrameStats _stats = new();
    private readonly MouseAndKeyboard _input;
    private double _nextFrame;
    private float _waited;
    private DateTime _lastFrame = DateTime.UtcNow;
    private bool _isWarm;
    private bool _hasDropped;
    private bool _isMinimised;
    private bool _hasFocus = true;

    /// <param name="isMeasured">Turns off vertical sync, so that the cost of a frame can be measured.</param>
    public GameWindow(World world, int width, int height, string title, bool isMeasured)
    {
        _world = world;
        Raylib.SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.AlwaysRunWindow | (isMeasured ? 0 : ConfigFlags.VSyncHint));
        unsafe
        {
            Raylib.SetTraceLogCallback(&OnRaylibLog);
        }
        Raylib.InitWindow(width, height, title);
        Raylib.SetWindowMinSize(LeastWidth, LeastHeight);
        Raylib.SetExitKey(KeyboardKey.Null);
        _input = new MouseAndKeyboard();
        _painter = new Painter();
        Sprite icon = Assets.Sprite("ui/lantern");
        world.Renderer.Decoded += texture =>
        {
            if (texture == icon.Texture)
                ShowIcon(icon);
            GpuTexture.Of(texture);                     // uploads it before it is needed
        };
        world.Renderer.Dropped += () => _hasDropped = true;
        Scenes.Loaded += _ => _stats.Restart();
    }

    /// <summary>A Mac counts windows and the mouse in points, which on most of its monitors are two pixels wide.</summary>
    public static float PixelsPerPoint => OperatingSystem.IsMacOS() ? Raylib.GetWindowScaleDPI().X : 1f;

    private static int Width => (int)(Raylib.GetScreenWidth() * PixelsPerPoint);

    private static int Height => (int)(Raylib.GetScreenHeight() * PixelsPerPoint);

    /// <summary>Runs one frame: input, game, drawing, and the wait for the next one.</summary>
    public void Frame(float seconds)
    {
        Screen.Resize(Width, Height);
        ReportState();
        if (_isMinimised)
        {
            Thread.Sleep(50);                           // that of Raylib keeps a processor awake for a part of it
            Poll();
            return;
        }
        _stats.Begin();
        _world.Frame(seconds);
        _painter.Draw(_world.Renderer.List, Width, Height);
        if (_hasDropped)
            _painter.ForgetFrames();
        _waited = _painter.IsWaiting ? _waited + seconds : 0f;
        if (_waited == 0f || _waited > (_world.Renderer.List.IsIncomplete ? LongestWaitForPlace : LongestWait))
            Raylib.SwapScreenBuffer();
        _stats.End(_painter.DrawCalls);
        if (!_isWarm)
        {
            _isWarm = true;
            _painter.WarmUp();                          // the first scene is still black, and its clock is running
            _hasDropped = true;                         // frees what the shader compiler has used
        }
        if (Scenes.Active == "Title" && !_painter.IsWaiting)
            _stats.FirstPicture();
        if (_hasDropped)
            _nativeHeap.Trim();                          // before the wait, when it delays nothing
        _hasDropped = false;
        WaitForNextFrame();
    }

    public void Resize(int width, int height)
    {
        Raylib.SetWindowSize(width, height);
        Raylib.PollInputEvents();                       // applies the new size at once
    }

    /// <summary>Enlarges the window by the monitor's text scale, but not beyond the monitor.</summary>
    public void FitMonitor()
    {
        int monitor = Raylib.GetCurrentMonitor();
        var whole = new Vector2(Raylib.GetMonitorWidth(monitor), Raylib.GetMonitorHeight(monitor));
        var size = new Vector2(Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
        Vector2 most = MostOfMonitor * whole / size;
        float letters = OperatingSystem.IsMacOS() ? 1f : Raylib.GetWindowScaleDPI().X;      // macOS scales windows itself
        float scale = Math.Min(letters, Math.Min(most.X, most.Y));
        if (scale == 1f)
            return;
        size *= scale;
        Vector2 place = Raylib.GetMonitorPosition(monitor) + (whole - size) / 2f;
        Resize((int)size.X, (int)size.Y);
        Raylib.SetWindowPosition((int)place.X, (int)place.Y);
    }

    public string Figures() => _stats.Take();

    /// <summary>
    /// Does not use Raylib's LoadImageFromScreen: where the system scales letters, that picture is larger by the same factor, and black beside the game.
    /// </summary>
    public unsafe Photo Capture()
    {
        (int width, int height) = (Width, Height);
        _painter.Draw(_world.Renderer.List, width, height);
        byte* pixels = (byte*)Rlgl.ReadScreenPixels(width, height);
        var photo = new Photo(width, height, new Span<byte>(pixels, 4 * width * height).ToArray());
        Raylib.MemFree(pixels);
        return photo;
    }

    public void Dispose()
    {
        _input.Dispose();
        _painter.Dispose();
        Raylib.CloseWindow();
    }

    /// <summary>Receives Raylib's log. If no window could be opened, Raylib would crash next. A callback cannot prevent that, so it ends the program.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static unsafe void OnRaylibLog(int level, sbyte* text, sbyte* values)
    {
        if (Raylib.IsWindowReady())
            return;
        string message = Logging.GetLogMessage((nint)text, (nint)values);
        if (!NoWindow.Any(start => message.StartsWith(start, StringComparison.Ordinal)))
            return;
        Console.Error.WriteLine("No window could be opened. Is there a display, and a driver for OpenGL 3.3?");
        Environment.Exit(1);
    }

    /// <summary>Sets the window's icon.</summary>
    private static unsafe void ShowIcon(Sprite sprite)
    {
        Texture all = sprite.Texture;
        (int left, int top) = ((int)(sprite.UvMin.X * all.Width), (int)(sprite.UvMin.Y * all.Height));
        (int width, int height) = ((int)(sprite.UvMax.X * all.Width) - left, (int)(sprite.UvMax.Y * all.Height) - top);
        uint[] pixels = new uint[width * height];
        for (int y = 0; y < height; y++)
            MemoryMarshal.Cast<byte, uint>(all.Pixels).Slice((top + y) * all.Width + left, width).CopyTo(pixels.AsSpan(y * width));
        fixed (uint* first = pixels)
        {
            Raylib.SetWindowIcon(new Raylib_cs.Image
            {
                Data = first, Width = width, Height = height, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8,
            });
        }
    }

    /// <summary>Keeps the frame rate of the settings, not the monitor's. Lost time is not caught up.</summary>
    private void WaitForNextFrame()
    {
        double now = Raylib.GetTime();
        _nextFrame += 1.0 / Device.Current.FrameRate;
        if (_nextFrame < now + SecondsAhead)
            _nextFrame = now;
        double left;
        do
        {
            left = _nextFrame - Raylib.GetTime();
            if (left > 0.0)
                Raylib.WaitTime(Math.Min(left, SecondsBetweenPolls));
            Poll();
        }
        while (left > SecondsBetweenPolls);
    }

    /// <summary>
    /// Each poll resets Raylib's record of what was released, and its flag that the player wants to close the window, so both are read every time.
    /// Clicks are counted wherever they fall: if those beside a minimised window were not reported at once, the game would repeat them when it is restored.
    /// </summary>
    private void Poll()
    {
        Raylib.PollInputEvents();
        _input.Report();
        if (!Raylib.WindowShouldClose())
            return;
        Device.Current.Close();
        if (_isMinimised && !Device.Current.IsQuitting)
            Raylib.RestoreWindow();                     // or nobody would see the game's question
    }

    private void ReportState()
    {
        DateTime now = DateTime.UtcNow;
        if (now - _lastFrame > LongestFrame && !_isMinimised)
        {
            _world.Pause(true);                         // the machine was asleep, and it may be another day
            _world.Pause(false);
        }
        _lastFrame = now;
        if (_isMinimised != Raylib.IsWindowMinimized())
        {
            _world.Pause(_isMinimised = !_isMinimised);
            (Device.Current as DesktopDevice)?.IsMinimised = _isMinimised;
        }
        if (_hasFocus != Raylib.IsWindowFocused())
            _world.Focus(_hasFocus = !_hasFocus);
    }
}
