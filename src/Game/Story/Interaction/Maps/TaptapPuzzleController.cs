using System.Collections;
using System.Globalization;
using Game.Framework;
using Game.Framework.Util;

namespace Game.Story;

/// <summary>Things that have to be tapped in the right order. Only the last taps count, as many as the answer has.</summary>
public sealed class TaptapPuzzleController : WaitBehaviour
{
    private const float TurnSeconds = 0.25f;

    private readonly List<string> _answer = [];
    private readonly Dictionary<int, Node[]> _images = [];
    private readonly Dictionary<int, float> _turns = [];
    private TmxButtonAnimation _animationType;
    private Node[]? _lamps;

    public string CorrectAnswer = "";

    /// <summary>The taps can come in any order. The answer itself is then written in ascending order.</summary>
    public bool IsRandomAnswer;

    public Node RootObject = null!;
    public SM_StoryGame Scene = null!;

    /// <summary>A picture that changes with each tap.</summary>
    public TmxImageLayerController? CountTmxImageLayer;

    /// <summary>Lamps that light up one by one, joined by commas.</summary>
    public string str_List_LED = "";

    public Action? OnCorrect;
    public Action? OnIncorrect;

    /// <summary>Lines of "input:degrees".</summary>
    public string RotateString
    {
        set
        {
            foreach (string line in value.SplitByNewLine())
            {
                if (TryReadTurn(line, out (int Input, float Degrees) turn))
                    _turns[turn.Input] = turn.Degrees;
            }
        }
    }

    /// <summary>The flag that saves the taps. All places share one; each close-up has its own.</summary>
    private string Flag => $"{RootObject.Parent?.Name}_taptap_puzzle";

    private Node[] Lamps => _lamps ??= [.. str_List_LED.Split(',').Select(name => name == "" ? null : RootObject.FindChild(name)).OfType<Node>()];

    private string Entry => string.Concat(IsRandomAnswer ? _answer.Order(StringComparer.Ordinal) : _answer);

    public void SetImageRef(Node[] images, int index, TmxButtonAnimation animation) => (_images[index], _animationType) = (images, animation);

    internal static bool TryReadTurn(string line, out (int Input, float Degrees) turn)
    {
        turn = default;
        return line.Split(':') is [var input, var degrees] && int.TryParse(input, CultureInfo.InvariantCulture, out turn.Input)
            && float.TryParse(degrees, CultureInfo.InvariantCulture, out turn.Degrees);
    }

    /// <summary>Restores the player's earlier input, without reporting it as right or wrong.</summary>
    public void Replay()
    {
        foreach (char digit in Scene.SaveController.GetFlag(Flag))
        {
            _answer.Add(digit.ToString());
            CountTmxImageLayer?.NextImageForPasswordPuzzle();
        }
    }

    /// <param name="answer">The index of the input.</param>
    public void AddAnswer(int answer)
    {
        if (_answer.Count > 0 && _answer.Count >= CorrectAnswer.Length)
            _answer.RemoveAt(0);
        _answer.Add((answer + 1).ToString(CultureInfo.InvariantCulture));
        Scene.SaveController.SetFlag(Flag, string.Concat(_answer));
        AnswerWithImages(answer);
        if (Entry == CorrectAnswer)
        {
            Light(_answer.Count - 1);
            CountTmxImageLayer?.NextImageForPasswordPuzzle();
            OnCorrect?.Invoke();
        }
        else if (Lamps.Length > 0)
        {
            Light(_answer.Count - 1);
            if (_answer.Count == Lamps.Length)
                Run(Fail(keepsFlag: true));
        }
        else if (CountTmxImageLayer is not null)
        {
            CountTmxImageLayer.NextImageForPasswordPuzzle();
            if (_answer.Count == CorrectAnswer.Length)
                Run(Fail(keepsFlag: false));
        }
    }

    /// <summary>Whether this is the next right input after those so far.</summary>
    public bool IsNext(int answer)
    {
        int right = Math.Min(_answer.Count, CorrectAnswer.Length - 1);
        while (!string.Concat(_answer.TakeLast(right)).Equals(CorrectAnswer[..right], StringComparison.Ordinal))
            right--;
        return CorrectAnswer[right] - '1' == answer;
    }

    public void Reset()
    {
        CountTmxImageLayer?.ResetImageToDefault();
        Forget(keepsFlag: false);
    }

    private void Light(int index)
    {
        if (index < Lamps.Length)
            Lamps[index].Active = true;
    }

    private void Forget(bool keepsFlag)
    {
        _answer.Clear();
        if (!keepsFlag)
            Scene.SaveController.SetFlag(Flag, "");
    }

    /// <summary>Taps are off for a second, or until the view is gone.</summary>
    private IEnumerator Fail(bool keepsFlag)
    {
        using IDisposable taps = Taps.Block();
        OnIncorrect?.Invoke();
        yield return Waits.Seconds(1f);
        Forget(keepsFlag);
        foreach (Node lamp in Lamps)
            lamp.Active = false;
        if (!keepsFlag)
            CountTmxImageLayer?.NextImageForPasswordPuzzle();
    }

    private void AnswerWithImages(int answer)
    {
        if (!_images.TryGetValue(answer, out Node[]? images))
            return;
        if (_animationType == TmxButtonAnimation.Rotate)
        {
            foreach (Node image in images)
                Run(Turn(image, _turns.GetValueOrDefault(answer + 1)));
        }
        else if (_animationType == TmxButtonAnimation.Show)
        {
            foreach ((int index, Node[] nodes) in _images)
            {
                foreach (Node image in nodes)
                    image.Active = index == answer;
            }
        }
    }

    /// <summary>After a wrong input it turns back, and the puzzle starts again.</summary>
    private IEnumerator Turn(Node image, float step)
    {
        using IDisposable taps = Taps.Block();
        yield return image.TurnTo(image.Rotation + step, TurnSeconds);
        if (CorrectAnswer.StartsWith(Entry, StringComparison.Ordinal))
            yield break;
        yield return Waits.Seconds(TurnSeconds);
        OnIncorrect?.Invoke();
        yield return image.TurnTo(0f, TurnSeconds);
        Reset();
    }
}
