using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Game.Framework;
using Raylib_cs;

namespace Desktop;

/// <summary>
/// Feeds the mixer's sound to the sound card, from its own thread. The device is two buffers ahead, so a garbage collection cannot be heard. Without a device,
/// or when it is lost, the game goes on in silence.
/// </summary>
internal sealed unsafe partial class SoundDevice : IDisposable
{
    private const int Portion = Mixer.Rate / 40;

    /// <summary>The volume to which Raylib reduces a centred sound.</summary>
    private const float Middle = 0.6875f;

    /// <summary>A lost device may never close.</summary>
    private static readonly TimeSpan LongestEnd = TimeSpan.FromSeconds(0.5);

    private readonly World _world;
    private readonly Thread _thread;
    private volatile bool _isClosing;

    public SoundDevice(World world)
    {
        _world = world;
        if (OperatingSystem.IsLinux())
            SetApplicationName();
        _thread = new Thread(Run) { IsBackground = true, Name = "Sound", Priority = ThreadPriority.Highest };
        _thread.Start();
    }

    public void Dispose()
    {
        _isClosing = true;
        _thread.Join(LongestEnd);
    }

    private void Run()
    {
        if (OperatingSystem.IsLinux())
            QuietAlsa();
        Raylib.InitAudioDevice();                       // can be slow
        if (!Raylib.IsAudioDeviceReady())
        {
            _world.Post(() => Log.Note("This machine has no sound device, so the game is silent."));
            if (!WaitForDevice())
                return;
        }
        Raylib.SetAudioStreamBufferSizeDefault(Portion);
        AudioStream stream = Raylib.LoadAudioStream(Mixer.Rate, sampleSize: 32, channels: 2);
        Raylib.SetAudioStreamVolume(stream, 1f / Middle);
        Raylib.PlayAudioStream(stream);
        try
        {
            Feed(stream);
        }
        catch (Exception exception)
        {
            _world.Post(() => Log.Error(exception, "Mixing the sound"));
        }
        Raylib.UnloadAudioStream(stream);
        Raylib.CloseAudioDevice();
    }

    /// <summary>Retries, for a headset may be plugged in later. Returns false if the game ends first.</summary>
    private bool WaitForDevice()
    {
        const int SleepsBetweenTries = 100;             // on Linux each try leaks a file handle and some memory
        for (int i = 1; !_isClosing && !Raylib.IsAudioDeviceReady(); i++)
        {
            Thread.Sleep(100);
            if (i % SleepsBetweenTries == 0)
                Raylib.InitAudioDevice();
        }
        return Raylib.IsAudioDeviceReady();
    }

    /// <summary>Otherwise the system's volume control would call the game "dotnet", with one volume for all .NET programs.</summary>
    private static void SetApplicationName()
    {
        SetNativeVariable("PULSE_PROP_application.name", AppInfo.ProductName, overwrite: 0);
        SetNativeVariable("PULSE_PROP_application.icon_name", "applications-games", overwrite: 0);
    }

    /// <summary>.NET's own SetEnvironmentVariable does not reach native libraries.</summary>
    [LibraryImport("libc", EntryPoint = "setenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetNativeVariable(string name, string value, int overwrite);

    /// <summary>On a machine without a sound card ALSA would print forty lines.</summary>
    private static void QuietAlsa()
    {
        try
        {
            SetAlsaErrorHandler(&Ignore);
        }
        catch (DllNotFoundException)
        {
            // No ALSA, no messages
        }
    }

    [LibraryImport("libasound.so.2", EntryPoint = "snd_lib_error_set_handler")]
    private static partial void SetAlsaErrorHandler(delegate* unmanaged[Cdecl]<void> handler);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Ignore()
    {
    }

    private void Feed(AudioStream stream)
    {
        float[] buffer = new float[2 * Portion];
        while (!_isClosing)
        {
            if (!Raylib.IsAudioStreamProcessed(stream))
            {
                Thread.Sleep(2);
                continue;
            }
            _world.Mixer.Fill(buffer);
            fixed (float* samples = buffer)
                Raylib.UpdateAudioStream(stream, samples, Portion);
        }
    }
}
