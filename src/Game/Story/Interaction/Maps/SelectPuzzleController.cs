using System.Globalization;

namespace Game.Story;

/// <summary>The player selects one of several pictures, and confirms it with another button.</summary>
public sealed class SelectPuzzleController : Component
{
    private const int Nothing = -1;

    private readonly Dictionary<int, Node[]> _images = [];
    private int _currentAnswer = Nothing;

    public string CorrectAnswer = "";
    public Action? OnCorrect;
    public Action? OnIncorrect;

    /// <summary>Called after each tap, with true if something is selected.</summary>
    public Action<bool>? OnAddedAnswer;

    public void SetImageRef(Node[] images, int index) => _images[index] = images;

    /// <summary>Selects a picture by its index. Selecting it again, or -1, clears the selection.</summary>
    public void AddAnswer(int answer)
    {
        _currentAnswer = answer == _currentAnswer ? Nothing : answer;
        foreach ((int index, Node[] images) in _images)
        {
            foreach (Node image in images)
                image.Active = index == _currentAnswer;
        }
        OnAddedAnswer?.Invoke(_currentAnswer != Nothing);
    }

    public void CheckAnswer()
    {
        bool isRight = _currentAnswer.ToString(CultureInfo.InvariantCulture) == CorrectAnswer;
        (isRight ? OnCorrect : OnIncorrect)?.Invoke();
        AddAnswer(Nothing);
    }
}
