using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Desktop;

/// <summary>The window: it runs the frames and draws them.</summary>
internal sealed class GameWindow : IStage, IDisposable
{
    /// <summary>The last picture stays for so long while the next one's parts are being decoded.</summary>
    private const float LongestWait = 0.1f;

    /// <summary>A press and its release are missed when both fall between two looks at the mouse.</summary>
    private const double SecondsBetweenLooks = 0.004;

    /// <summary>In a smaller window nobody could read.</summary>
    private const int LeastWidth = 960;
    private const int LeastHeight = 444;

    /// <summary>The rest is for the window's frame and the system's bars.</summary>
    private const float MostOfMonitor = 0.9f;

    /// <summary>
    /// How Raylib begins to tell that there is no display, no OpenGL, none of this version, none for this screen, or none that Windows lets it have. After all
    /// but the first it falls over.
    /// </summary>
    private static readonly string[] NoWindow =
        ["GLFW: Failed to initialize", "GLFW: Error: 65542", "GLFW: Error: 65543", "GLFW: Error: 65545", "GLFW: Error: 65544 Description: WGL"];

    private static readonly TimeSpan LongestFrame = TimeSpan.FromMinutes(1);

    private readonly World _world;
    private readonly SpareMemory _spare = new();
    private readonly Painter _painter;
    private readonly Figures _figures = new();
    private readonly Hands _hands;
    private double _nextFrame;
    private float _waited;
    private DateTime _lastLook = DateTime.UtcNow;
    private bool _isWarm;
    private bool _hasDropped;
    private bool _isMinimised;
    private bool _hasFocus = true;

    /// <param name="isMeasured">Its frames never wait for the monitor, so that their cost can be seen.</param>
    public GameWindow(World world, int width, int height, string title, bool isMeasured)
    {
        _world = world;
        Raylib.SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.AlwaysRunWindow | (isMeasured ? 0 : ConfigFlags.VSyncHint));
        unsafe
        {
            Raylib.SetTraceLogCallback(&HearRaylib);
        }
        Raylib.InitWindow(width, height, title);
        Raylib.SetWindowMinSize(LeastWidth, LeastHeight);
        Raylib.SetExitKey(KeyboardKey.Null);
        _hands = new Hands();
        _painter = new Painter();
        Sprite icon = Assets.Sprite("ui/lantern");
        world.Renderer.Decoded += texture =>
        {
            if (texture == icon.Texture)
                ShowIcon(icon);
            GpuTexture.Of(texture);                     // the GPU may have it before it is seen
        };
        world.Renderer.Dropped += () => _hasDropped = true;
        Scenes.Loaded += _ => _figures.Restart();
    }

    /// <summary>One frame: the player's input, the game, the picture, and the wait for the next one.</summary>
    public void Frame(float seconds)
    {
        Screen.Resize(Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
        TellState();
        if (_isMinimised)
        {
            Raylib.WaitTime(0.05);
            Poll();
            return;
        }
        _figures.Begin();
        _world.Frame(seconds);
        _painter.Draw(_world.Renderer.List, Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
        if (_hasDropped)
            _painter.ForgetFrames();
        _waited = _painter.IsWaiting ? _waited + seconds : 0f;
        if (_waited is 0f or > LongestWait)
            Raylib.SwapScreenBuffer();
        _figures.End(_painter.DrawCalls);
        if (!_isWarm)
        {
            _isWarm = true;
            _painter.WarmUp();                          // the first scene is black for a while, and has begun to count
            _hasDropped = true;                         // what the shaders' compiler has used
        }
        if (Scenes.Active == "Title" && !_painter.IsWaiting)
            _figures.FirstPicture();
        if (_hasDropped)
            _spare.GiveBack();                          // now there is time
        _hasDropped = false;
        WaitForNextFrame();
    }

    public void Resize(int width, int height)
    {
        Raylib.SetWindowSize(width, height);
        Raylib.PollInputEvents();                       // the window knows it by now
    }

    /// <summary>Makes it as much larger as letters are on this monitor, and never larger than that.</summary>
    public void FitMonitor()
    {
        int monitor = Raylib.GetCurrentMonitor();
        var whole = new Vector2(Raylib.GetMonitorWidth(monitor), Raylib.GetMonitorHeight(monitor));
        var size = new Vector2(Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
        Vector2 most = MostOfMonitor * whole / size;
        float letters = OperatingSystem.IsMacOS() ? 1f : Raylib.GetWindowScaleDPI().X;      // there it is the system that enlarges all
        float scale = Math.Min(letters, Math.Min(most.X, most.Y));
        if (scale == 1f)
            return;
        size *= scale;
        Vector2 place = Raylib.GetMonitorPosition(monitor) + (whole - size) / 2f;
        Resize((int)size.X, (int)size.Y);
        Raylib.SetWindowPosition((int)place.X, (int)place.Y);
    }

    public string Figures() => _figures.Take();

    public unsafe Photo Look()
    {
        _painter.Draw(_world.Renderer.List, Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
        Raylib_cs.Image picture = Raylib.LoadImageFromScreen();
        byte[] pixels = new Span<byte>(picture.Data, 4 * picture.Width * picture.Height).ToArray();
        Raylib.UnloadImage(picture);
        return new Photo(picture.Width, picture.Height, pixels);
    }

    public void Dispose()
    {
        _hands.Dispose();
        _painter.Dispose();
        Raylib.CloseWindow();
    }

    /// <summary>Without a window Raylib would go on, and fall over its missing GPU. There is no way back from here, so the game ends.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static unsafe void HearRaylib(int level, sbyte* text, sbyte* values)
    {
        if (Raylib.IsWindowReady())
            return;
        string said = Logging.GetLogMessage((nint)text, (nint)values);
        if (!NoWindow.Any(start => said.StartsWith(start, StringComparison.Ordinal)))
            return;
        Console.Error.WriteLine("No window could be opened. Is there a display, and a driver for OpenGL 3.3?");
        Environment.Exit(1);
    }

    /// <summary>Marks the window in the lists of the player's system.</summary>
    private static unsafe void ShowIcon(Sprite sprite)
    {
        Texture all = sprite.Texture;
        (int left, int top) = ((int)(sprite.PlaceMin.X * all.Width), (int)(sprite.PlaceMin.Y * all.Height));
        (int width, int height) = ((int)(sprite.PlaceMax.X * all.Width) - left, (int)(sprite.PlaceMax.Y * all.Height) - top);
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

    /// <summary>Keeps the setting's frame rate, not the monitor's. Time that was lost is not caught up.</summary>
    private void WaitForNextFrame()
    {
        _nextFrame = Math.Max(_nextFrame + 1.0 / Device.Current.FrameRate, Raylib.GetTime());
        double left;
        do
        {
            left = _nextFrame - Raylib.GetTime();
            if (left > 0.0)
                Raylib.WaitTime(Math.Min(left, SecondsBetweenLooks));
            Poll();
            _hands.Report();
        }
        while (left > SecondsBetweenLooks);
    }

    /// <summary>With each look Raylib forgets whether the player wants to close the window.</summary>
    private void Poll()
    {
        Raylib.PollInputEvents();
        if (!Raylib.WindowShouldClose())
            return;
        Device.Current.Close();
        if (_isMinimised && !Device.Current.IsQuitting)
            Raylib.RestoreWindow();                     // else nobody sees that the game asks something
    }

    private void TellState()
    {
        DateTime now = DateTime.UtcNow;
        if (now - _lastLook > LongestFrame && !_isMinimised)
        {
            _world.Pause(true);                         // the machine has slept, and it may be another day
            _world.Pause(false);
        }
        _lastLook = now;
        if (_isMinimised != Raylib.IsWindowMinimized())
        {
            _world.Pause(_isMinimised = !_isMinimised);
            (Device.Current as DesktopDevice)?.IsMinimised = _isMinimised;
        }
        if (_hasFocus != Raylib.IsWindowFocused())
            _world.Focus(_hasFocus = !_hasFocus);
    }
}
