namespace Desktop;

/// <summary>
/// Chinese is typed into a program of the system's, which hands over a word when it is finished. The window hears its keys all the same; until the word
/// comes, Enter, Escape and Backspace are for that program.
/// </summary>
public sealed class UnfinishedWord
{
    /// <summary>The first Enter or Escape may only be for a list of words from which one chooses. When no word has come after the second, there is none.</summary>
    private const int MostInVain = 2;

    private int _letters;
    private int _texts;
    private int _inVain;

    /// <summary>To be told before the keys of the same look.</summary>
    /// <param name="texts">So many letters have come.</param>
    public void Look(int texts)
    {
        _texts = texts;
        if (texts > 0)
            _letters = 0;
    }

    /// <summary>A key that makes a letter went down while the player writes. Where no such program is, the letter has come with it.</summary>
    public void Press()
    {
        _inVain = 0;
        if (_texts-- <= 0)
            _letters++;
    }

    /// <summary>Whether one of the three keys is for that program. How much it takes back with it nobody tells, so sooner or later they are the game's again.</summary>
    public bool Takes(bool isBackspace)
    {
        if (_letters == 0)
            return false;
        _letters = isBackspace || ++_inVain < MostInVain ? _letters - 1 : 0;
        return true;
    }
}
