using System.Numerics;
using Game.App;

namespace Tests;

public sealed class RewardTests : WorldTest
{
    public RewardTests() : base(OpenGame("reward/ItemGet"))
    {
        Frame(0f);
    }

    [Fact]
    public void ABannerOpensAndATapClosesItTimeAfterTime()
    {
        DOTw_ItemGet banner = Tree.Find("Canvas")!.GetBelow<DOTw_ItemGet>()!;
        for (int i = 0; i < 2; i++)
        {
            banner.btn_AnimationStart();
            Tap();                                          // too early: it is still opening
            Assert.True(banner.goAnimationObjs.Active);
            Play(1.2f);
            Assert.Equal(1f, banner.rtfUI.Alpha, 0.001f);
            Tap();
            Play(0.5f);
            Assert.False(banner.goAnimationObjs.Active);
        }
    }

    [Fact]
    public void ASkippedOpeningDoesAllThatFollowsFromIt()
    {
        DOTw_ItemGet banner = Tree.Find("Canvas")!.GetBelow<DOTw_ItemGet>()!;
        int opened = 0;
        int closed = 0;
        banner.AnimationInit(() => opened++, () => closed++, autoButtonEvent: true, animationAutoSetting: true);
        banner.AnimationPlay();
        Frame(0.02f);
        banner.SkipAmOpen();
        Assert.Equal((1, 0, true), (opened, closed, banner.btn_TapScreen.Interactable));
        banner.AnimationPlayReverse();
        banner.SkipAmClose();
        Assert.Equal((1, 1, false), (opened, closed, banner.goAnimationObjs.Active));
    }

    private void Tap()
    {
        Frame(0.02f);
        Input.Press(0, new Vector2(500f, 400f));
        Frame(0.02f);
        Input.Release(0);
        Frame(0.02f);
    }

    private void Play(float seconds)
    {
        for (float time = 0f; time < seconds; time += 0.02f)
            Frame(0.02f);
    }
}
