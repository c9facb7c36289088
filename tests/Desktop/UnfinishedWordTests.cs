using Desktop;

namespace Tests;

public sealed class UnfinishedWordTests
{
    private readonly UnfinishedWord _word = new();

    /// <summary>The Enter that ended a word in Chinese also printed the photo for which it was written, without the word.</summary>
    [Fact]
    public void TheEnterThatEndsAWordInChineseIsNotForTheGame()
    {
        Look(keys: 1, texts: 1);
        Assert.False(_word.Takes(isBackspace: false));
        Look(keys: 3);
        Assert.True(_word.Takes(isBackspace: false));
        Look(texts: 1);
        Assert.False(_word.Takes(isBackspace: false));
    }

    /// <summary>Escape never closed the window again, and Enter printed nothing until it had been pressed for each letter.</summary>
    [Fact]
    public void WhoHasGivenAWordUpCanGoOn()
    {
        Look(keys: 9);
        Assert.True(_word.Takes(isBackspace: true));
        Assert.True(_word.Takes(isBackspace: false));
        Assert.True(_word.Takes(isBackspace: false));
        Assert.False(_word.Takes(isBackspace: false));
    }

    private void Look(int keys = 0, int texts = 0)
    {
        _word.Look(texts);
        for (; keys > 0; keys--)
            _word.Press();
    }
}
