namespace Desktop;

/// <summary>
/// Follows the input method (IME) in which Chinese is typed. The IME sends a word only when it is finished, but the window gets all its keys, too: until
/// then Enter, Escape and Backspace are meant for the IME.
/// </summary>
public sealed class ImeComposition
{
    /// <summary>
    /// The first Enter or Escape may only close the IME's list of candidates. If no word has come after the second, nothing is being composed.
    /// </summary>
    private const int MostInVain = 2;

    private int _keys;
    private int _characters;
    private int _inVain;

    /// <summary>Call it before the keys of the same poll.</summary>
    /// <param name="count">How many characters have arrived.</param>
    public void ReportCharacters(int count)
    {
        _characters = count;
        if (count > 0)
            _keys = 0;
    }

    /// <summary>A letter key was pressed in a text field. Without an IME its character has arrived with it.</summary>
    public void ReportLetterKey()
    {
        _inVain = 0;
        if (_characters-- <= 0)
            _keys++;
    }

    /// <summary>
    /// Whether Enter, Escape or Backspace is meant for the IME. How many letters it deletes is unknown, so after a while the keys are the game's again.
    /// </summary>
    public bool Consumes(bool isBackspace)
    {
        if (_keys == 0)
            return false;
        _keys = isBackspace || ++_inVain < MostInVain ? _keys - 1 : 0;
        return true;
    }
}
