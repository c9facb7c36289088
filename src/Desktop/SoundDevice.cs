using System.Runtime.InteropServices;
using Raylib_cs;

namespace Desktop;

/// <summary>
/// Hands the mixer's sound to the machine, on the sound device's own thread. A worker opens the device, since some take their time; where
/// there is none, or none any more, the game plays on in silence.
/// </summary>
internal sealed unsafe class SoundDevice : IDisposable
{
    private readonly World _world;
    private readonly FillBuffer _fill;                  // kept here, because the device holds only its address
    private readonly Task<AudioStream?> _opening;

    public SoundDevice(World world)
    {
        _world = world;
        _fill = Fill;
        _opening = Task.Run(Open);
    }

    [UnmanagedFunctionPointer(CallingConvention.Cdecl)]
    private delegate void FillBuffer(void* samples, uint frames);

    public void Dispose()
    {
        if (_opening.Result is { } stream)
            Raylib.UnloadAudioStream(stream);
        if (Raylib.IsAudioDeviceReady())
            Raylib.CloseAudioDevice();
    }

    private AudioStream? Open()
    {
        Raylib.InitAudioDevice();
        if (!Raylib.IsAudioDeviceReady())
            return null;
        AudioStream stream = Raylib.LoadAudioStream(Mixer.Rate, sampleSize: 32, channels: 2);
        Raylib.SetAudioStreamCallback(stream, (delegate* unmanaged[Cdecl]<void*, uint, void>)Marshal.GetFunctionPointerForDelegate(_fill));
        Raylib.PlayAudioStream(stream);
        return stream;
    }

    private void Fill(void* samples, uint frames)
    {
        var ears = new Span<float>(samples, 2 * (int)frames);
        try
        {
            _world.Mixer.Fill(ears);
        }
        catch (Exception exception)                     // nobody above could take it
        {
            ears.Clear();
            _world.Post(() => Log.Error(exception, "Mixing the sound"));
        }
    }
}
