using Desktop;

namespace Tests;

public sealed class ImeCompositionTests
{
    private readonly ImeComposition _ime = new();

    /// <summary>The Enter that ended a word in Chinese also printed the photo for which it was written, without the word.</summary>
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

    /// <summary>Escape never closed the window again, and Enter printed nothing until it had been pressed for each letter.</summary>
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
