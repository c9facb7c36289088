using Game.Framework;
using Game.Story;

namespace Tests;

/// <summary>Whether a lamp is turned away or not: what players see who know the ending, and what is saved.</summary>
public sealed class EndFlagTests : StoryTest
{
    private const string Saved = "string_save_osoto_4_43";

    /// <summary>The star is the dark shape over the lamp.</summary>
    [Theory]
    [InlineData("", "true", 1f)]
    [InlineData("no", "true", 1f)]
    [InlineData("yes", "true", 1f)]                     // it stays turned away
    [InlineData("yes", "false", 0f)]
    [InlineData("", "false", 0f)]                       // it stays as it was
    public void TheLampTurnsAndThePopupCloses(string before, string now, float star)
    {
        PPManager.SetBool(PPKey.bool_TrueEnd, true);
        if (before != "")
            PPManager.SetString(Saved, before);
        StageDataManager.Instance!.SetEndFlag("save_osoto_4_43", before == "yes");
        StageDataManager.Instance!.EndFlagValue_Swap("save_osoto_4_43");
        Scene.Node.Add<Stage_4_43>();
        Pass(0.1f);
        NotificationCenter.Instance!.PostNotification("showendingpopup", now);
        Pass(1.5f);
        DOTw_StoryEndFlag lamps = Tree.First<DOTw_StoryEndFlag>()!;
        Assert.Equal(star, lamps.ImageStarON1.Alpha);
        Pass(1.5f);
        Assert.False(lamps.Exists());

        PPManager.SetString(Saved, now == "true" ? "yes" : "no");       // as at the end of the stage
        StageDataManager.Instance!.GiveEarned();
        Assert.Equal(now == "true", StageDataManager.Instance!.GetEndFlagStatus("save_osoto_4_43"));
    }

    [Fact]
    public void WhoDoesNotKnowTheEndSeesNothingOfIt()
    {
        Scene.Node.Add<Stage_4_43>();
        Pass(0.1f);
        NotificationCenter.Instance!.PostNotification("showendingpopup", "true");
        Pass(0.1f);
        Assert.Null(Tree.First<DOTw_StoryEndFlag>());
    }

    [Fact]
    public void ThePanelNamesTheNightsAndStampsTheFirstLamp()
    {
        GA_chap8_endflag panel = Template.Of("GA_chap8_endflag").Create(Scene.SceneObject.CanvasUI).Get<GA_chap8_endflag>()!;
        Pass(0.8f);
        Assert.Equal("四盞轉開的燈", panel.uitTitle.Value);
        Assert.Equal("紙鳥\n二十四", panel.uitBtn_4.Value);
        Assert.DoesNotContain(panel.goStars, star => star.Node.Active);
        Pass(1.5f);
        Assert.Equal([true, false, false, false], panel.goStars.Select(star => star.Node.Active));
        Assert.Equal(1f, panel.goStars[0].Alpha);
        panel.GetStampAnimation_back(panel.goStars[0].Node);
        Pass(2.2f);
        Assert.Equal(0f, panel.goStars[0].Alpha);
    }
}
