using Game.Story;

namespace Tests;

/// <summary>Which stages the chart opens, and how it draws the lines between them.</summary>
public sealed class StageChartTests
{
    private static readonly Dictionary<string, (int Column, int HalfRow)> Places = new()
    {
        ["2_12"] = (5, 0), ["2_20"] = (6, 0), ["2_21"] = (5, 2), ["8_11"] = (3, 0), ["8_13"] = (3, -2), ["5_25"] = (3, 0), ["5_26"] = (4, 2), ["5_27"] = (5, 0),
        ["8_5"] = (2, 0), ["8_6"] = (1, 0), ["8_8"] = (4, 0), ["8_12"] = (4, 0), ["7_22"] = (5, 0), ["7_23"] = (2, 2), ["9_1"] = (2, -2),
    };

    /// <param name="from">The levels of the stages that lead here, with "!" if the player has taken the way to this one.</param>
    [Theory]
    [InlineData("", "", "5!", 3)]
    [InlineData("", "", "5", 0)]                        // the player has taken the way to another stage
    [InlineData("", "", "4!", 0)]
    [InlineData("", "", "0 5!", 3)]
    [InlineData("", "", "", 0)]                         // the first stage of a chapter opens with the chapter
    [InlineData("a hint", "", "5", 2)]
    [InlineData("a hint", "", "3", 0)]
    [InlineData("", "3", "5!", 1)]
    public void OnlyAWayThatWasTakenOpensAStage(string hint, string rank, string from, int level)
    {
        var stage = new StoryStatus { StoryNo = "4_8", StoryHint = hint, MissionLv = rank };
        StoryNormalStage_Json[] froms =
        [
            .. from.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(text => new StoryNormalStage_Json
            {
                Release = text[0] - '0',
                NextStages = [new() { NextStageNo = "4_9" }, new() { NextStageNo = "4_8", Flag = text.EndsWith('!') }],
            }),
        ];
        Assert.Equal(level, UnlockRule.LevelOf(stage, new StoryNormalStage_Json { Release = 1 }, froms));
        Assert.Equal(4, UnlockRule.LevelOf(stage, new StoryNormalStage_Json { Release = 4 }, froms));
    }

    [Fact]
    public void EachStageHasThePictureOfItsRoomAndAWayThere()
    {
        Assert.Empty(WholeContent.Problems);
        using World world = Game.GameStart.Begin(new PlayOptions { Headless = true });
        List<StoryStatus> stages = StageDataManager.SODB_StoryStatus.SODataBase;
        Assert.Empty(stages.Where(stage => Assets.FindSprite($"Atlas_StorySelect/room_{stage.Room}") is null).Select(stage => stage.StoryNo));
        Assert.Empty(stages.SelectMany(stage => (stage.FromStage ?? "").Split('-', StringSplitOptions.RemoveEmptyEntries)).Except(stages.Select(stage => stage.StoryNo)));
    }

    /// <param name="lines">Each part of the line with its length; "own" marks those that belong to the cell of the next stage.</param>
    [Theory]
    [InlineData("2_12", "2_20", 0, "", "Main 74")]
    [InlineData("2_12", "2_21", 0, "", "Up 126")]
    [InlineData("8_11", "8_13", 0, "", "Down 126")]
    [InlineData("5_25", "5_26", 0, "", "Up 214, Right 346")]
    [InlineData("5_25", "5_27", 0, "", "Main 684")]
    [InlineData("5_26", "5_27", 1, "", "own Left 346, own Up 214")]
    [InlineData("8_5", "8_8", 0, "", "Up 186, Right 1228, own Up 186")]
    [InlineData("8_6", "8_8", 1, "", "Up 186, Right 0, own Up 186")]
    [InlineData("8_6", "8_8", 1, "8_6>8_8", "Up 186, Right 1838, own Up 186")]
    [InlineData("8_11", "8_12", 0, "", "BranchAcross")]
    [InlineData("8_11", "8_12", 0, "8_11>8_12", "BranchUp, BranchAcross")]
    [InlineData("7_22", "7_23", 0, "", "Up 214, Left 1830")]
    [InlineData("7_22", "7_23", 0, "7_22>7_23", "Up 214, Left 2760")]
    [InlineData("2_12", "9_1", 0, "", "falling Up 214, Left 1566")]
    public void AWayGoesAlongRowsAndColumns(string from, string to, int order, string taken, string lines) =>
        Assert.Equal(lines, string.Join(", ", RouteLines.Between(PositionOf(from), PositionOf(to), order, (a, b) => $"{a}>{b}" == taken).Select(Words)));

    /// <summary>Two lines join. While the second is being drawn, only its first part is new.</summary>
    [Theory]
    [InlineData("", 1838f)]
    [InlineData("8_5>8_8", 0f)]
    public void AWayThatRunsIntoATakenOneEndsThere(string taken, float length) =>
        Assert.Equal(length, RouteLines.Between(PositionOf("8_6"), PositionOf("8_8"), 1, (a, b) => $"{a}>{b}" == taken, isBeingDrawn: true)[1].Length);

    [Theory]
    [InlineData(1, 6, 0f)]
    [InlineData(6, 6, 1f)]
    [InlineData(3, 6, 0.4f)]
    [InlineData(2, 6, 0.1333f)]
    [InlineData(1, 1, 0f)]
    public void TheStageInFocusComesToTheMiddle(int column, int columns, float scrolled) =>
        Assert.Equal(scrolled, ChartPosition.ScrollTo(column, columns), 0.001f);

    /// <summary>In the first chapter, the player continues where he was, even if the way that he took is not saved yet.</summary>
    [Theory]
    [InlineData("1_1", "", "1_1")]
    [InlineData("1_2", "1_1", "1_2")]
    [InlineData("1_2", "1_1 1_2", "1_3")]
    [InlineData("1_6", "1_1 1_6", null)]
    [InlineData("9_9", "1_1", "1_1")]
    public void TheFirstChapterLeadsItselfOn(string focus, string cleared, string? next) => Assert.Equal(next, OpeningChapter.Next(focus, stage =>
        stage[0] != '1' ? null : new StoryNormalStage_Json
        {
            Release = cleared.Split(' ').Contains(stage) ? 5 : 3,
            NextStages = [new() { NextStageNo = $"1_{stage[2] - '0' + 1}" }],
        }));

    private static ChartPosition PositionOf(string stage) =>
        ChartPosition.Of(new StoryStatus { StoryNo = stage, PosX = $"{Places[stage].Column}", PosY = $"{Places[stage].HalfRow}" });

    private static string Words(RouteLine line) => $"{(line.IsOfTarget ? "own " : "")}{(line.Falls ? "falling " : "")}{line.Stroke} {line.Length}".TrimEnd();
}
