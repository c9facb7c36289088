using Game.Framework.Util;
using Game.Ui;

namespace Tests;

public sealed class CameraEffectTests : InterfaceTest
{
    private const CamEfMng.enumTgLay Main = CamEfMng.enumTgLay.Main;

    private static CamEfMng Effects => CamEfMng.instance!;

    [Fact]
    public void TheCamerasOfEachSceneKeepTheTapsOffForABlurThatComesAndGoes()
    {
        Node cameras = Tree.Find("CameraS")!;
        cameras.Get<SuperBlurManager>()!.blurPing(cameras.Part<Camera>("CameraUI"), duration: 0.5f);
        Pass(1.5f);
        Assert.False(Taps.Enabled);
        Pass(0.2f);
        Assert.True(Taps.Enabled);
    }

    [Theory]
    [InlineData("blur")]
    [InlineData("soft blur")]
    [InlineData("bloom")]
    [InlineData("radial blur")]
    public void APulseComesAndGoes(string kind)
    {
        switch (kind)
        {
            case "blur": Effects.BlurOnOff(Main, 1f, 300f, 0.5f); break;
            case "soft blur": Effects.BlurOnOff_Mobile(Main, 0.5f, 1.5f, 0.5f); break;
            case "bloom": Effects.BloomOnOff(Main, 0f, 10f, 0.2f, 0.5f); break;
            case "radial blur": Effects.RedialBlurOnOff(Main, 0f, 1f, 0.5f); break;
        }
        float[] seen = [.. new[] { 0.1f, 0.4f, 0.4f }.Select(Strength)];
        Assert.True(0f < seen[0] && seen[0] < seen[1] && seen[2] < seen[1], string.Join(' ', seen));
        Assert.Equal(0f, Strength(0.2f));

        float Strength(float after)
        {
            Pass(after);
            ScreenEffects picture = ScreenEffects.Main;
            return picture.Blur + picture.Bloom + picture.RadialBlur;
        }
    }

    [Theory]
    [InlineData("blur")]
    [InlineData("soft blur")]
    [InlineData("bloom")]
    [InlineData("radial blur")]
    [InlineData("vignette")]
    public void WhatIsSwitchedOffWhileItStillComesIsGoneForGood(string kind)
    {
        Action on, off;
        (on, off) = kind switch
        {
            "blur" => (() => Effects.BlurOn(Main, true, 1f, 300f, 2f), () => Effects.BlurOff(Main, true, 300f, 1f, 0.5f)),
            "soft blur" => (() => Effects.BlurOn_Mobile(Main, true, 0.5f, 1.5f, 2f), () => Effects.BlurOff_Mobile(Main, false, 1.5f, 0.5f, 0f)),
            "bloom" => (() => Effects.BloomOn(Main, true, 0f, 10f, 0.2f, 2f), () => Effects.BloomOff(Main, true, 10f, 1f, 0.5f)),
            "radial blur" => (() => Effects.RedialBlurOn(Main, true, 0f, 0.2f, 7f), () => Effects.RedialBlurOff(Main, true, 0.2f, 0f, 3f)),
            _ => ((Action)(() => Effects.VignetteOn(Main, true, 0f, 0.3f, 2f, 0.2f, Color.Black)), (Action)Effects.ResetAll),
        };
        on();
        Pass(0.5f);
        off();
        Pass(3.1f);
        Assert.Equal(0f, ScreenEffects.Main.Blur + ScreenEffects.Main.Bloom + ScreenEffects.Main.RadialBlur + ScreenEffects.Main.Vignette);
    }

    [Theory]
    [InlineData(false, true)]
    [InlineData(true, false)]                       // one that appears slowly does not flicker
    public void AVignetteFlickersUntilItIsSwitchedOff(bool tween, bool flickers)
    {
        Effects.VignetteOn(CamEfMng.enumTgLay.UI, tween, 0f, 0.3f, 0.1f, 0.2f, Color.Black, shake: true);
        Pass(0.2f);
        float[] seen = [.. Enumerable.Range(0, 20).Select(_ =>
        {
            Pass(0.02f);
            return ScreenEffects.UI.Vignette;
        })];
        Assert.Equal(flickers, seen.Distinct().Count() > 3);
        Assert.All(seen, value => Assert.InRange(value, 0.279f, 0.301f));
        Effects.VignetteOff(CamEfMng.enumTgLay.UI, false, 0.3f, 0f, 0f);
        Pass(0.2f);
        Assert.Equal(0f, ScreenEffects.UI.Vignette);
    }

    [Fact]
    public void ANewSceneBeginsWithoutEffects()
    {
        Effects.BloomOn(Main, false, 0f, 10f, 0.2f, 0f);
        Effects.ColorAdjust(Main, true);
        Effects.VignetteOn(CamEfMng.enumTgLay.UI, false, 0f, 0.3f, 0f, 0.2f, Color.Black, shake: true);
        Scenes.Open("Controls");
        Pass(0.2f);
        Assert.Equal((0f, 0f, 0f), (ScreenEffects.Main.Bloom, ScreenEffects.Main.Sepia, ScreenEffects.UI.Vignette));
    }

    [Fact]
    public void TapsRestForTheTimeOfABlur()
    {
        var blur = Canvas.Add<SuperBlurManager>();
        blur.blurPing(Tree.Find("CameraS")!.GetBelow<Camera>()!);
        Pass(2.5f);
        Assert.False(Taps.Enabled);
        Pass(0.2f);
        Assert.True(Taps.Enabled);
    }
}
