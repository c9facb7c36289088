using System.Globalization;

namespace Game.Story;

/// <summary>One of several is chosen, and then judged by a button of its own.</summary>
public sealed class SelectPuzzleController : Component
{
    private const int Nothing = -1;

    private readonly Dictionary<int, Node[]> _images = [];
    private int _currentAnswer = Nothing;

    public string CorrectAnswer = "";
    public Action? OnCorrect;
    public Action? OnIncorrect;

    /// <summary>Called with whether something is chosen.</summary>
    public Action<bool>? OnAddedAnswer;

    public void SetImageRef(Node[] images, int index) => _images[index] = images;

    /// <summary>Chooses a position from 0 on; the chosen one again, or -1, chooses nothing.</summary>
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
