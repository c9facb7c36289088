using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Game.Framework;
using Raylib_cs;

namespace Desktop;

/// <summary>
/// Hands the mixer's sound to the machine, from a thread of its own: the device takes two portions ahead, so that nobody hears when the
/// collector of unused memory stops all threads for a moment. Where there is no device, or none any more, the game plays on in silence.
/// </summary>
internal sealed unsafe partial class SoundDevice : IDisposable
{
    private const int Portion = Mixer.Rate / 40;

    /// <summary>What Raylib leaves of a sound that comes from the middle.</summary>
    private const float Middle = 0.6875f;

    /// <summary>A device that was lost may never close.</summary>
    private static readonly TimeSpan LongestEnd = TimeSpan.FromSeconds(0.5);

    private readonly World _world;
    private readonly Thread _thread;
    private volatile bool _isClosing;

    public SoundDevice(World world)
    {
        _world = world;
        if (OperatingSystem.IsLinux())
            TellName();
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
        Raylib.InitAudioDevice();                       // some take their time
        if (!Raylib.IsAudioDeviceReady())
        {
            _world.Post(() => Log.Note("This machine has no sound device, so the game plays in silence."));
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

    /// <summary>A headset may be plugged in later. False when the game ends before.</summary>
    private bool WaitForDevice()
    {
        const int BetweenLooks = 100;                   // under Linux each leaves a file open and some memory behind
        for (int i = 1; !_isClosing && !Raylib.IsAudioDeviceReady(); i++)
        {
            Thread.Sleep(100);
            if (i % BetweenLooks == 0)
                Raylib.InitAudioDevice();
        }
        return Raylib.IsAudioDeviceReady();
    }

    /// <summary>In the volume control the game would be called "dotnet", and share its volume with all others that run by it.</summary>
    private static void TellName()
    {
        SetNativeVariable("PULSE_PROP_application.name", AppInfo.ProductName, overwrite: 0);
        SetNativeVariable("PULSE_PROP_application.icon_name", "applications-games", overwrite: 0);
    }

    /// <summary>That of .NET reaches no library.</summary>
    [LibraryImport("libc", EntryPoint = "setenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetNativeVariable(string name, string value, int overwrite);

    /// <summary>On a machine without a sound card ALSA would tell so in forty lines.</summary>
    private static void QuietAlsa()
    {
        try
        {
            SetAlsaErrorHandler(&Ignore);
        }
        catch (DllNotFoundException)
        {
            // Nothing will be told then.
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
        float[] ears = new float[2 * Portion];
        while (!_isClosing)
        {
            if (!Raylib.IsAudioStreamProcessed(stream))
            {
                Thread.Sleep(2);
                continue;
            }
            _world.Mixer.Fill(ears);
            fixed (float* samples = ears)
                Raylib.UpdateAudioStream(stream, samples, Portion);
        }
    }
}
