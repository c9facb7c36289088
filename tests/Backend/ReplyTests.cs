using Game.Backend;

namespace Tests;

/// <summary>Replies are read as far as they make sense.</summary>
public sealed class ReplyTests
{
    [Theory]
    [InlineData("""[{"a":"x[1]","b":null,"c":3},{"a":"y"}]""", 2, "x[1]", "", "3")]
    [InlineData("""{"a":"x","c":{"d":[1]}}""", 1, "x", "", """{"d":[1]}""")]
    [InlineData("""{"a":"x"}]""", 1, "x", "", "")]                              // a stray bracket
    [InlineData("[]", 0, "", "", "")]
    [InlineData("", 0, "", "", "")]
    [InlineData("<html>", 0, "", "", "")]
    public void ARowIsReadFromWhateverComes(string reply, int count, string a, string b, string c)
    {
        Assert.Equal(count, Row.All(reply).Count);
        Row first = Row.First(reply);
        Assert.Equal((a, b, c), (first.Text("a"), first.Text("b"), first.Text("c")));
    }

    /// <summary>An older version of the game has removed all brackets from what it saved.</summary>
    [Theory]
    [InlineData("""{"Release":5,"FreeStage":false,"FromStages":{"FromStageNo":"1_1","LineColor":true},"NextStages":{"NextStageNo":"2_1","Flag":false},{"NextStageNo":"2_2","Flag":true}}""",
        """{"Release":5,"FreeStage":false,"FromStages":[{"FromStageNo":"1_1","LineColor":true}],"NextStages":[{"NextStageNo":"2_1","Flag":false},{"NextStageNo":"2_2","Flag":true}]}""")]
    [InlineData("""{"Release":5,"FromStages":,"NextStages":}""", """{"Release":5,"FromStages":[],"NextStages":[]}""")]
    [InlineData("""{"Release":1,"FromStages":[{"FromStageNo":"1_1","LineColor":true},{"FromStageNo":"1_2","LineColor":true}],"NextStages":[]}""", null)]
    [InlineData("no record", "")]
    [InlineData("", "")]
    public void AStageGetsItsListsBack(string text, string? expected) => Assert.Equal(expected ?? text, StageRecord.Repair(text));
}
