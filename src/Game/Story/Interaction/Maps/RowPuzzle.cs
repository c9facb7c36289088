namespace Game.Story;

/// <summary>A row of inputs, each with a value. <see cref="OnCorrect"/> is called whenever all are right, even a second time.</summary>
public abstract class RowPuzzle : Component
{
    private List<string> _currentAnswer = [];

    public Action? OnCorrect;

    /// <summary>The right values, joined by commas.</summary>
    public string CorrectAnswer
    {
        get;
        set => (field, _currentAnswer) = (value, [.. value.Split(',').Select(_ => "")]);
    } = "";

    public void Begin(string answer, Action solved) => (CorrectAnswer, OnCorrect) = (answer, solved);

    public bool IsRight(int index) => CorrectAnswer.Split(',').ElementAtOrDefault(index) == _currentAnswer.ElementAtOrDefault(index);

    /// <summary>Restores an input as the player has left it.</summary>
    public void InitAnswer(int index, string answer)
    {
        if (index >= 0 && index < _currentAnswer.Count)
            _currentAnswer[index] = answer;
    }

    public void AddAnswer(int index, string answer)
    {
        InitAnswer(index, answer);
        if (string.Join(',', _currentAnswer) == CorrectAnswer)
            OnCorrect?.Invoke();
    }
}

/// <summary>Dials, each with several pictures.</summary>
public sealed class PasswordPuzzleController : RowPuzzle;

/// <summary>Slots, each with an item or empty.</summary>
public sealed class ItemPuzzleController : RowPuzzle
{
    public void RemoveAnswer(int index) => AddAnswer(index, "");
}
