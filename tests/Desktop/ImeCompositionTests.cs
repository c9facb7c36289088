using Desktop;

namespace Tests;

public sealed class ImeCompositionTests
{
    private readonly ImeComposition _ime = new();

    /// <summary>The Enter that completed a Chinese word used to print the photo as well, without the word.</summary>
    [Fact]
    public void TheEnterThatEndsAWordInChineseIsNotForTheGame()
    {
        Poll(keys: 1, characters: 1);
        Assert.False(_ime.Consumes(isBackspace: false));
        Poll(keys: 3);
        Assert.True(_ime.Consumes(isBackspace: false));
        Poll(characters: 1);
        Assert.False(_ime.Consumes(isBackspace: false));
    }

    /// <summary>After a word was cancelled, Escape did not close the popup any more, and Enter had to be pressed once for each letter.</summary>
    [Fact]
    public void WhoHasGivenAWordUpCanGoOn()
    {
        Poll(keys: 9);
        Assert.True(_ime.Consumes(isBackspace: true));
        Assert.True(_ime.Consumes(isBackspace: false));
        Assert.True(_ime.Consumes(isBackspace: false));
        Assert.False(_ime.Consumes(isBackspace: false));
    }

    private void Poll(int keys = 0, int characters = 0)
    {
        _ime.ReportCharacters(characters);
        for (; keys > 0; keys--)
            _ime.ReportLetterKey();
    }
}
