using Game.App;
using Game.Framework;
using Game.Ui;

using static Game.Ui.AudioManager;

namespace Tests;

public sealed class AudioManagerTests : WorldTest
{
    private readonly AudioManager _sounds;

    public AudioManagerTests() : base(frameSeconds: 0.02f) => _sounds = new Node("AudioManager").AddToScene().Add<AudioManager>();

    [Fact]
    public void TheMusicThatPlaysIsNotBegunAgain()
    {
        Register("a", enumSoundType.BGM, seconds: 10f);
        SoundHandle? first = _sounds.PlayBGM("a", 0.2f);
        Pass(1f);
        Assert.Null(_sounds.PlayBGM("a", 0.2f));
        Assert.True(first!.IsPlaying);
        _sounds.StopBGM(0.5f);
        Assert.True(first.IsPlaying);
        Pass(0.6f);
        Assert.True(first.IsOver);
        Assert.True(_sounds.PlayBGM("a", 0.2f)!.IsPlaying);
    }

    /// <summary>The time in seconds until the old music has ended.</summary>
    [Theory]
    [InlineData(enumFadeType.None, 0f)]
    [InlineData(enumFadeType.Cross, 1f)]
    [InlineData(enumFadeType.Custum, 3f)]
    public void AMusicTakesThePlaceOfAnother(enumFadeType fade, float seconds)
    {
        Register("a", enumSoundType.BGM, seconds: 10f);
        Register("b", enumSoundType.BGM, seconds: 10f);
        SoundHandle old = _sounds.PlayBGM("a", 0.2f)!;
        Pass(0.1f);
        SoundHandle next = _sounds.PlayBGM("b", 0.2f, fadeType: fade, fadeTime: 1f, fadeOutTime: 3f)!;
        Pass(seconds - 0.1f);
        Assert.Equal(seconds == 0f, old.IsOver);
        Pass(0.2f);
        Assert.True(old.IsOver);
        Assert.True(next.IsPlaying);
    }

    [Fact]
    public void OnePlaysOnceAndTheOtherFollowsForEver()
    {
        Register("a", enumSoundType.BGM, seconds: 1f, loop: false);
        Register("b", enumSoundType.BGM, seconds: 1f);
        _sounds.playAandBLoop("a", "b", 0.2f, 0.5f);
        Pass(0.5f);
        Assert.Equal("a", Assert.Single(PlayingNames()));
        Pass(5f);
        Assert.Equal("b", Assert.Single(PlayingNames()));
        _sounds.StopBGM(0f);
        Assert.Empty(PlayingNames());
        Assert.Equal("", _sounds.PlayBGMName + _sounds.PlayBGMNameAfter);
    }

    [Fact]
    public void AVoiceEndsTheOneBeforeAndOneThatIsMissingLetsThePlayerGoOn()
    {
        new Node("MainEventSystem").AddToScene().Add<MainEventSystem>();
        Register("a", enumSoundType.VOICE, seconds: 2f);
        Register("b", enumSoundType.VOICE, seconds: 1f);
        _sounds.PlayVoice("a", onlyOneVoice: true, autoSetData: false);
        _sounds.PlayVoice("b", onlyOneVoice: true, autoSetData: false);
        Assert.Equal("b", Assert.Single(PlayingNames()));
        Assert.Equal(1f, _sounds.returnUntilEndVoice());
        Assert.True(_sounds.returnPlayingVoice("b"));
        Pass(1.1f);
        Assert.False(_sounds.returnPlayingVoice("b"));

        ExtendedBehaviour.TapDisable();
        Assert.Null(_sounds._PlayVOICE("nobody"));
        Assert.True(Taps.Enabled);
    }

    [Fact]
    public void ASoundTakesAShareOfWhatThePlayerHasSet()
    {
        Register("a", enumSoundType.SE, seconds: 2f);
        _sounds.setSEVolume(0.7f);
        SoundHandle sound = _sounds._PlaySE("a")!;
        Assert.Equal(0.4f * 0.7f, sound.Volume, 0.001f);
        AudioExtentions.SetVolume(sound, 0.5f);
        Assert.Equal(0.35f, sound.Volume, 0.001f);
        _sounds.setSEVolume(0f);
        _sounds.setSEVolume(1f);
        Assert.Equal(0.5f, sound.Volume, 0.001f);
    }

    /// <summary>A name that was registered as a loop keeps repeating until it is requested at another volume.</summary>
    [Theory]
    [InlineData(true, 0.4f, false, PlayingSound.Forever)]
    [InlineData(true, 0.3f, false, 1)]
    [InlineData(false, 0.4f, true, PlayingSound.Forever)]
    public void ANameSoundsAsItWasRegistered(bool loop, float volume, bool nextLoop, int loops)
    {
        Assert.Empty(WholeContent.Problems);
        _sounds._SetData_SE("ok", 0.4f, loop);
        _sounds._PlaySE("ok");
        SoundHandle sound = _sounds.PlaySE("ok", volume, nextLoop)!;
        Assert.Equal((volume, loops), (sound.VolumeItem, sound.Loops));
    }

    [Fact]
    public void ASoundIsAsLoudAsThisSceneWantsItWhateverTheLastOneWanted()
    {
        Assert.Empty(WholeContent.Problems);
        _sounds.PlaySE("effect_wind", 1.3f);
        _sounds.UnloadAllAudio();
        Assert.Equal(0.13f, _sounds.PlaySE("effect_wind", 0.13f)!.VolumeItem);
    }

    [Fact]
    public void AVoiceFadesInFiveSteps()
    {
        Register("a", enumSoundType.VOICE, seconds: 5f);
        _sounds.volumeFadePlay("a", 1f, 0.2f, 1f);
        SoundHandle voice = _sounds.aoNowPlayingVoiceObj!;
        var volumes = new List<float>();
        for (int i = 0; i < 6; i++)
        {
            volumes.Add(MathF.Round(voice.VolumeItem, 3));
            Pass(0.21f);
        }
        Assert.Equal([1f, 0.84f, 0.68f, 0.52f, 0.36f, 0.2f], volumes);
    }

    /// <summary>For every path there is a bundle, and that of the music stays open.</summary>
    [Theory]
    [InlineData("ok", "")]
    [InlineData("ui/coinget", "")]
    [InlineData("se/paddle", "")]
    [InlineData("voice/talk_neko_1", "")]
    [InlineData("bgm/waltz", "bgm_waltz")]
    public void APathSaysWhereASoundLies(string path, string musicBundle)
    {
        Assert.Empty(WholeContent.Problems);
        AssetBundleDownloader bundles = new Node("AssetBundleDownloader").AddToScene().Add<AssetBundleDownloader>();
        bundles.DownloadAssetBundle(["ui", "se", "voice_talk", "bgm_waltz"], (_, _, _) => { });
        Pass(0.1f);
        SoundHandle? sound = null;
        AudioExtentions.Play(path, playing => sound = playing);
        Assert.Equal(path, sound?.AudioID);
        Assert.Equal(musicBundle, AudioExtentions.ABTag_PlayBGM);
        bundles.UnloadSAFE();
        _sounds.UnloadAllAudio();
        Assert.Equal(musicBundle != "", bundles.CheckLoadedAssetBundles(["bgm_waltz"]));
        Pass(0.1f);
        Assert.True(sound!.IsPlaying);                  // even without its bundle
        AudioExtentions.Stop(path, 0f);
        Assert.False(sound.IsPlaying);
    }

    [Theory]
    [InlineData("ms_01_tsumugu_3", "Resources")]
    [InlineData("ms_01_neko_3", "chap1_voice")]
    [InlineData("ms_12_neko", "chap12_voice")]
    [InlineData("ms_13_neko", "voice")]
    [InlineData("ss_02_neko", "ss2_voice")]
    [InlineData("osoto", "minigame_voice")]
    public void EachChapterHasABundleForItsVoices(string voice, string bundle) => Assert.Equal(bundle, AudioMasterClass.GetABTag_VOICE(voice));

    [Fact]
    public void AnInvalidPathCallsBackWithNull()
    {
        var answers = new List<SoundHandle?>();
        AudioExtentions.Play("nothing", answers.Add);
        AudioExtentions.Play("ui/nothing", answers.Add);
        Assert.Equal([null, null], answers);
    }

    private void Register(string name, enumSoundType type, float seconds, bool loop = true) =>
        _sounds.SetSoundData(new SoundClip(name, Mixer.Rate, new float[(int)(2 * seconds * Mixer.Rate)]), name, type, loop && type == enumSoundType.BGM);

    private IEnumerable<string> PlayingNames() => _sounds.PlayingSounds.Select(sound => sound.AudioID);
}
