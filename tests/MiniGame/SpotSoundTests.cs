using Game.Framework;
using Game.MiniGame;
using Game.Ui;

namespace Tests;

public sealed class SpotSoundTests : GameOnServers
{
    private readonly List<string> _missing = [];

    private static AudioManager Sounds => AudioManager.AudioManagerInstance!;

    [Theory]
    [InlineData("dining")]
    [InlineData("kitchen")]
    [InlineData("front")]
    [InlineData("bar")]
    public void ItsSoundsAreHeardUntilThePlayerLeaves(string name)
    {
        GA_TimeJobBgBase place = Enter(name);
        for (int i = 0; i < 100; i++)
        {
            Wait(0.2);
            Assert.All(Sounds.PlayingSounds, sound => Assert.True(sound.VolumeItem > 0f, sound.AudioID));
        }
        place.ShowTapObject(isFadeAnimation: false);
        Wait(1);
        Assert.Contains(Sounds.PlayingSounds, sound => sound.AudioID == $"bgm/minigame_bgm/help_{name}");
        Assert.Empty(_missing);
        place.Node.Destroy();
        Wait(0.1);
        Assert.Empty(Sounds.PlayingSounds.Select(sound => sound.AudioID));
    }

    [Fact]
    public void TheMusicOfWhateverFollowsGoesOn()
    {
        GA_TimeJobBgBase place = Enter("kitchen");
        Wait(1);
        Sounds.PlayBGM("title", 0.2f);
        place.Node.Destroy();
        Wait(0.1);
        Assert.Equal(["title"], Sounds.PlayingSounds.Select(sound => sound.AudioID));
    }

    private GA_TimeJobBgBase Enter(string name)
    {
        World.Current.Log.Written += entry => _missing.Add(entry.Text);
        bool isThere = false;
        AssetBundleDownloader.Instance!.DownloadAssetBundle([$"spot_{name}", "spine_minigame", $"bgm_help_{name}"], (_, isComplete, _) => isThere |= isComplete);
        Until(() => isThere);
        Scenes.Open("Spot");
        Wait(0.1);
        return Template.Of($"MiniGame/spot_{name}/{name}").Create(Tree.Find("CanvasMain")!).Get<GA_TimeJobBgBase>()!;
    }
}
