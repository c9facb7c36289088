namespace Tests;

public sealed class WholeContentTests
{
    /// <summary>Names in scenes and templates are found, drawings can be drawn.</summary>
    [Fact]
    public void TheGamesContentHasNoMistake() => Assert.Empty(WholeContent.Problems);
}
