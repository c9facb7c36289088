using Desktop;

namespace Tests;

public sealed class UnfinishedWordTests
{
    /// <summary>The Enter that ended a word in Chinese also printed the photo for which it was written, without the word.</summary>
    [Fact]
    public void TheEnterThatEndsAWordInChineseIsNotForTheGame()
    {
        var word = new UnfinishedWord();
        void Look(int keys, int texts)
        {
            word.Look(texts, isWriting: true);
            for (; keys > 0; keys--)
                word.Press();
        }

        Look(keys: 1, texts: 1);
        Assert.False(word.Takes(isEscape: false));
        for (int i = 0; i < 3; i++)
            Look(keys: 1, texts: 0);
        Assert.True(word.Takes(isEscape: false));
        Look(keys: 0, texts: 1);
        Assert.False(word.Takes(isEscape: false));
    }
}
