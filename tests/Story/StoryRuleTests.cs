using Game.Story;
using static Game.Story.GameMainController;

namespace Tests;

/// <summary>The rules of the story player that need no screen.</summary>
public sealed class StoryRuleTests
{
    private static readonly string[] Flags = ["s1", "lamp", "door"];

    [Theory]
    [InlineData("csv1_3", StageExitKind.Normal, "csv1_3")]
    [InlineData("csv5_39", StageExitKind.Bad, "csv5_39")]
    [InlineData("csv1_3#lamp@csv1_4#rope@csv1_5#door", StageExitKind.Normal, "csv1_5")]        // the last open way is used
    [InlineData("csv1_3#rope@csv1_4#sail", StageExitKind.Normal, "csv1_3#rope@csv1_4#sail")]
    [InlineData("csv1_3@s9#rope", StageExitKind.Normal, "csv1_3@s9#rope")]                      // a way without a condition does not count
    [InlineData("s8#lamp@s9#door@csv1_3#lamp@s7#rope", StageExitKind.Block, "s9")]
    [InlineData("s8#lamp@csv6_11#door@csv2_23#lamp", StageExitKind.Bad, "csv6_11")]
    [InlineData("csv6_11#rope@s8#lamp", StageExitKind.Block, "s8")]
    public void AStageHasOneExit(string nextTag, StageExitKind kind, string tag) =>
        Assert.Equal(new StageExit(kind, tag), StageExit.Choose(nextTag, Flags.Contains));

    [Theory]
    [InlineData("s5", "s5")]
    [InlineData("tt-goose", "tt-goose")]
    [InlineData("tt-goose-iteminfo_wick", "tt-goose-iteminfo_wick tt-goose-itemwrong tt-itemwrong")]
    [InlineData("tt-goose-dashu", "tt-goose-dashu tt-goose-charawrong tt-charawrong")]
    public void WhoHasNothingToSayAboutAThingAnswersAsToAnyWrongOne(string tag, string candidates) =>
        Assert.Equal(candidates, string.Join(' ', PresentedTalk.Candidates(tag)));

    [Theory]
    [InlineData("wick", "s8")]                          // the last match is used
    [InlineData("pole", "tt-goose-pole")]
    [InlineData("rope", "tt-goose-rope")]
    public void SomeThingsHaveATalkOfTheirOwn(string shown, string talk)
    {
        var goose = new GameTalkMenuData { CharacterID = "goose" };
        goose.ListTeiji.AddRange(["wick@lamp:yes@s7", "wick@rope:no@s8", "wick@lamp:false@s9", "pole@rope:true@s7"]);
        Assert.Equal(talk, PresentedTalk.Choose(goose, shown, Flags.Contains));
    }

    [Theory]
    [InlineData("s5@lamp", "zoom, place, talk")]
    [InlineData("s5@lamp,rope:no,door:talk", "zoom, place, talk")]
    [InlineData("s5@rope", "")]
    [InlineData("s5@lamp:no", "")]
    [InlineData("s5@foyer:atbg", "zoom, place, talk")]
    [InlineData("s5@hall:atbg", "")]
    [InlineData("s5@foyer:bg", "place")]
    [InlineData("s5@clock:zmbg,lamp", "zoom")]
    [InlineData("s5@rope:zmbg", "")]
    public void ATalkBeginsByItselfAtItsMoment(string entry, string moments)
    {
        AutoTalkData talk = AutoTalkData.Read(entry)!;
        (AutoTalkCheckType Type, string Name)[] all = [(AutoTalkCheckType.Zoom, "zoom"), (AutoTalkCheckType.Background, "place"), (AutoTalkCheckType.Talk, "talk")];
        Assert.Equal(moments, string.Join(", ", all.Where(moment => talk.IsReady(moment.Type, "foyer", "clock", Flags.Contains)).Select(moment => moment.Name)));
        Assert.False(talk.IsReady(AutoTalkCheckType.Talk, "foyer", "clock", flag => flag != "s1" && Flags.Contains(flag)));     // no talk before the first line
    }
}
