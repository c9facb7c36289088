namespace Tests;

/// <summary>
/// Whoever taps whatever he can still comes to the end of a stage. Three strangers play each; a hundred do so after "STRANGERS=100 ./test NoStageHasADeadEnd".
/// </summary>
public sealed class StrangerTests
{
    private const int Usual = 3;

    private static readonly int Strangers = int.TryParse(Environment.GetEnvironmentVariable("STRANGERS"), out int count) ? count : Usual;

    /// <summary>Among many there is one who takes his time.</summary>
    private static int Patience => Strangers > Usual ? 12000 : 6000;

    [Theory]
    [InlineData("1_1")]
    [InlineData("1_2")]
    [InlineData("1_3")]
    [InlineData("1_4")]
    [InlineData("1_5")]
    [InlineData("1_6")]
    [InlineData("2_1")]
    [InlineData("2_2")]
    [InlineData("2_3")]
    [InlineData("2_4")]
    [InlineData("2_12")]
    [InlineData("2_20")]
    public void NoStageHasADeadEnd(string stage)
    {
        Assert.Empty(WholeContent.Problems);
        string file = Path.GetTempFileName();
        File.WriteAllText(file, $"scene Title\nstage {stage}\nwander {Patience}\nscene StorySelect within 60");
        Parallel.For(1, Strangers + 1, seed => PlayTests.Play(file, data: "", seed));
        File.Delete(file);
    }
}
