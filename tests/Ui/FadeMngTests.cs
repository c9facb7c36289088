using Game.Ui;

namespace Tests;

public sealed class FadeMngTests : WorldTest
{
    private readonly Cover _cover;
    private readonly FadeMng _fades;
    private readonly List<string> _calls = [];

    public FadeMngTests()
    {
        _cover = new Node("Cover").AddToScene().Add<Cover>(cover => cover.Coverage = 0f);
        Sprite mask = new("mask", new Texture(1, 1), System.Numerics.Vector2.One);
        _fades = new Node("Fade").AddToScene().Add<FadeMng>(fades => (fades.C_fI, fades.MaskTexture) = (_cover, [mask]));
    }

    private (bool IsShown, float Coverage) Seen => (_cover.Node.Active, MathF.Round(_cover.Coverage, 2));

    [Fact]
    public void WhatIsDoneBetweenIsDoneBehindTheColour()
    {
        Assert.False(_cover.Node.Active);
        _fades.FadeWrapColor(0.2f, 0.2f, 0.4f, Color.White, () => Record("between"), () => Record("end"), peak: 0.5f);
        Pass(0.1f);
        Assert.Equal((true, 0.25f), Seen);
        Pass(0.4f);
        Assert.Equal((true, 0.5f), Seen);
        Pass(0.5f);
        Assert.Equal(["between at 0.5, shown True", "end at 0, shown False"], _calls);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ANewFadeCancelsTheOneBeforeAndWhatWouldHaveFollowed(bool isColour)
    {
        _fades.FadeOutBlack(0.2f, () => _calls.Add("first"));
        Pass(0.1f);
        if (isColour)
            _fades.FadeOutWhite(0.4f, () => _calls.Add("second"));
        else
            _fades.FadeOutCustom(0.4f, () => _calls.Add("second"));
        Pass(0.5f);
        Assert.Equal(["second"], _calls);
        Assert.Equal((true, 1f), Seen);
    }

    [Fact]
    public void AHiddenOverlayStaysHiddenUntilItHasAColour()
    {
        _fades.SetAlpha(1f);
        Assert.False(_cover.Node.Active);
        _fades.UpdateFadeMaterial(0);
        Assert.Equal((true, 1f), Seen);
        Assert.Equal(Color.Black, _cover.Color);
    }

    private void Record(string what) => _calls.Add($"{what} at {Seen.Coverage}, shown {Seen.IsShown}");
}
