using Game.Framework;
using Game.Ui;

namespace Tests;

/// <summary>While sounds are being developed, they are single files beside the game.</summary>
public sealed class LooseSoundTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("sounds").FullName;
    private readonly SmallContent _content = new();

    public void Dispose()
    {
        _content.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    [Theory]
    [InlineData("se/knock", 0.5f)]
    [InlineData("se/knock.wav", 0.5f)]
    [InlineData("se/nothing", null)]
    [InlineData("se/picture", null)]
    [InlineData("../../secret", null)]
    public void ASoundIsReadFromItsFolderAndFromNowhereElse(string path, float? seconds)
    {
        string sounds = Path.Combine(_folder, "Resources", "sound", "se");
        Directory.CreateDirectory(sounds);
        File.WriteAllBytes(Path.Combine(sounds, "knock.wav"), Wav(frames: 4000, rate: 8000));
        File.WriteAllBytes(Path.Combine(sounds, "picture.wav"), [1, 2, 3]);
        File.WriteAllBytes(Path.Combine(_folder, "secret.wav"), Wav(frames: 4000, rate: 8000));
        using World world = _content.With("tables/CustomURLPath.txt", Path.Combine(_folder, "Resources")).Open();
        GlobalGameSetting.LoadingRegion = ResourcesRegion.Dropbox;
        new Node("AudioManager").AddToScene().Add<AudioManager>();
        var told = new List<float?>();
        AudioExtentions.Play(path, sound => told.Add(sound?.ClipLength));
        SpinWait.SpinUntil(() => Work.Pending == 0);
        world.Frame(0.02f);
        Assert.Empty(world.Log.Errors);
        Assert.Equal([seconds], told);
    }

    /// <summary>A file with one channel and 16 bits per sample.</summary>
    private static byte[] Wav(int frames, int rate)
    {
        using var file = new MemoryStream();
        using var writer = new BinaryWriter(file);
        writer.Write("RIFF"u8);
        writer.Write(36 + 2 * frames);
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)1);
        writer.Write((short)1);
        writer.Write(rate);
        writer.Write(2 * rate);
        writer.Write((short)2);
        writer.Write((short)16);
        writer.Write("data"u8);
        writer.Write(2 * frames);
        writer.Write(new byte[2 * frames]);
        return file.ToArray();
    }
}
