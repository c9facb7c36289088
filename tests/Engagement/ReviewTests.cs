using Game.Engagement;
using Game.Framework;

namespace Tests;

/// <summary>The visitors' book, which the player is asked to sign at the end of some chapters.</summary>
public sealed class ReviewTests : InterfaceTest
{
    public ReviewTests()
    {
        AssetBundleDownloader.Instance!.DownloadAssetBundle(["gameanimation", "ui"], (_, _, _) => { });
        Pass(0.1f);
    }

    private static ReviewPopup_Mng? Prompt => Popups.goCanvasPopup.GetBelow<ReviewPopup_Mng>();

    [Theory]
    [InlineData("2_20", "", true)]
    [InlineData("2_20", "3", true)]
    [InlineData("2_20", "4", false)]                    // he has already signed
    [InlineData("1_6", "", false)]
    public void SomeChaptersEndWithAQuestion(string stage, string answer, bool isAsked)
    {
        PPManager.SetString(PPKey.string_Game_Review, answer);
        Assert.Equal(isAsked, ReviewPopup_Mng.IsWantedAfter(stage));
    }

    [Fact]
    public void WhoBringsTheBookRisesFromBelow()
    {
        Ask("");
        float first = Height();
        Pass(2f);
        Assert.True(Height() - first > 1300f);

        static float Height() => Prompt!.skaReview_neko.PlaceOf("body").Position.Y;
    }

    [Theory]
    [InlineData("", "")]
    [InlineData("0", "1")]
    [InlineData("2", "3")]
    [InlineData("3", "3")]
    public void WhoPutsItOffGoesOn(string answer, string expected)
    {
        Ask(answer);
        Pass(2f);
        Tap(Prompt!.uibBtn_L.Node);
        Pass(4f);
        Assert.Equal((expected, false, true), (PPManager.GetString(PPKey.string_Game_Review), Popups.isPopupShowing, Taps.Enabled));
        Assert.Null(Prompt);
    }

    [Theory]
    [InlineData(0)]                                     // the web page never appeared in front of the game
    [InlineData(1)]
    [InlineData(2)]
    public void WhoWritesIsThanked(int journeys)
    {
        Ask("1");
        Pass(2f);
        Tap(Prompt!.uibBtn_R.Node);
        Assert.Equal("4", PPManager.GetString(PPKey.string_Game_Review));
        for (int i = 0; i < journeys; i++)
        {
            World.Focus(false);
            Pass(8f);
            Assert.Equal(i > 0, Prompt.CG.Interactable);
            World.Focus(true);
            Pass(1f);
        }
        Pass(3.5f);
        Assert.False(Prompt.uibBtn_R.Node.Active);
        Tap(Prompt.uibBtn_L.Node);
        World.Focus(false);
        World.Focus(true);
        Pass(3f);
        Assert.Null(Prompt);
        Assert.False(Popups.isPopupShowing);
    }

    private void Ask(string answer)
    {
        PPManager.SetString(PPKey.string_Game_Review, answer);
        Background.Run(ReviewPopup_Mng.Ask());
        Pass(0.1f);
    }
}
