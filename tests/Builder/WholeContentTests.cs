namespace Tests;

public sealed class WholeContentTests
{
    /// <summary>All names in scenes and templates exist, and all drawings can be drawn.</summary>
    [Fact]
    public void TheGamesContentHasNoMistake() => Assert.Empty(WholeContent.Problems);
}
