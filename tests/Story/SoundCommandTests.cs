using Game.Story;
using Game.Ui;

namespace Tests;

/// <summary>The sound cells of a script, and what can be heard.</summary>
public sealed class SoundCommandTests() : StoryTest("bgm_waltz", "bgm_night", "bgm_normal", "se", "ui", "voice_talk")
{
    private static AudioManager Sounds => AudioManager.AudioManagerInstance!;

    private GameSoundController Commands => Scene.SoundController;

    /// <summary>The cells follow each other every 0.2 s; a music waits 0.5 s until the previous one has ended.</summary>
    [Theory]
    [InlineData("waltz", "bgm/waltz")]
    [InlineData("waltz night", "bgm/night")]
    [InlineData("waltz night waltz", "bgm/waltz")]
    [InlineData("waltz night no", "")]
    [InlineData("waltz night after*normal no_after*1", "bgm/night")]
    [InlineData("waltz night STOP", "")]
    [InlineData("waltz night PLAY", "bgm/normal")]
    [InlineData("waltz after*night effect_after*normal", "bgm/waltz")]
    public void TheLastOrderForMusicCounts(string cells, string heard)
    {
        foreach (string cell in cells.Split(' '))
        {
            Pass(0.2f);
            if (cell == "STOP")
                AudioExtentions.Stop("bgm/waltz", 0f);
            else if (cell == "PLAY")
                AudioExtentions.Play("bgm/normal");
            else
                Commands.Play_BGM(cell);
        }
        Pass(0.8f);
        Assert.Equal(heard, Sounds.PlayBGMName);
        Assert.Equal(heard == "" ? [] : [heard], Sounds.PlayingSounds.Select(sound => sound.AudioID));
    }

    [Fact]
    public void TheMusicOfTheRowBeforeGoesOn()
    {
        Commands.Play_BGM("waltz");
        SoundHandle music = Assert.Single(Sounds.PlayingSounds);
        Commands.Play_BGM("waltz");
        Pass(1f);
        Assert.Same(music, Assert.Single(Sounds.PlayingSounds));
        Commands.chkAfterBGM("after*night");
        Assert.Equal("bgm/night", Sounds.PlayBGMName);
    }

    [Theory]
    [InlineData("door", "se/door 0.4 1")]
    [InlineData("door*0.8", "se/door 0.8 1")]
    [InlineData("ui/get*0.5", "ui/get 0.5 1")]
    [InlineData("bell-wood", "se/bell 0.4 1|se/wood 0.4 1")]
    [InlineData("river-loop", "se/river 0.4 -1")]
    [InlineData("nobody", "")]                          // each "no…" is an order to stop
    [InlineData("after*door", "")]
    public void AnEffectSaysHowItSounds(string cell, string heard)
    {
        Commands.Play_SE(cell);
        Assert.Equal(heard, string.Join('|', Sounds.PlayingSounds.Select(sound => FormattableString.Invariant($"{sound.AudioID} {sound.VolumeItem:0.#} {sound.Loops}"))));
        Assert.Equal(cell.StartsWith("after", StringComparison.Ordinal) ? "door" : "", Commands.strAfterSound);
        Commands.Play_SE("no*0.2");
        Pass(0.3f);
        Assert.DoesNotContain(Sounds.PlayingSounds, sound => sound.Loops == PlayingSound.Forever);
    }

    [Fact]
    public void LoopsEndWithTheirPlace()
    {
        Scene.MainController.LoadBackground("bg_black", "");
        Commands.Play_SE("river-loop");
        Commands.Play_SE("wood-loop");
        Commands.Play_SE("wood-loop");
        Pass(0.6f);
        Assert.Equal(["se/river", "se/wood"], Sounds.PlayingSounds.Select(sound => sound.AudioID));
        Scene.MainController.LoadBackground("bg_white", "");
        Pass(0.4f);
        Assert.Empty(Sounds.PlayingSounds);
    }

    [Fact]
    public void ALongEffectEndsWithItsStage()
    {
        Commands.Play_SE("wheel_nears");
        Pass(1f);
        Assert.Equal("se/wheel_nears", Assert.Single(Sounds.PlayingSounds).AudioID);
        Commands.Destroy();
        Pass(0.6f);
        Assert.Empty(Sounds.PlayingSounds);
    }

    [Fact]
    public void TheSecondPieceOfMusicFollowsTheFirst()
    {
        Sounds.playAandBLoop("bgm/waltz", "bgm/night", 0.2f, 0.2f);
        Assert.Equal(("bgm/waltz", 1), (Assert.Single(Sounds.PlayingSounds).AudioID, Sounds.aoNowPlayingObj!.Loops));
        Pass(Sounds.aoNowPlayingObj.ClipLength + 0.2f);
        Assert.Equal("bgm/night", Assert.Single(Sounds.PlayingSounds).AudioID);
    }

    [Fact]
    public void TheNextVoiceIsOnlyMadeReadyAfterSomebodyCameInSpeaking()
    {
        Commands.bMoveAfterVoice = true;
        Commands.Play_Voice("talk_neko_1");
        Assert.Empty(Sounds.PlayingSounds);
        Assert.NotEqual(0f, Sounds.ReturnSoundLength("voice/talk_neko_1"));
        Commands.Play_Voice("talk_neko_1");
        Assert.Equal("voice/talk_neko_1", Assert.Single(Sounds.PlayingSounds).AudioID);
    }
}
