using Game.Framework;
using Game.Framework.Util;

namespace Game.Story;

/// <summary>The kinds of puzzles that a group of layers can be.</summary>
public enum TmxPuzzleType
{
    None = 0,
    TapTap = 1,
    Password = 2,
    Item = 3,
    Select = 4,
    Customize = 5,
}

/// <summary>A group of layers. One with a "p_type" is a puzzle: it checks what is tapped in it, and runs its actions when it is solved.</summary>
public sealed class TmxGroupController : WaitBehaviour
{
    private string _tmxEffect = "f";

    public TmxPuzzleType PuzzleType { get; private set; }

    private TmxUtility _TmxUtility => Get<TmxUtility>()!;

    private PropertyDict Properties => _TmxUtility.ITmxLayer.Properties;

    private SM_StoryGame Scene => _TmxUtility._SceneManager!;

    private Node View => _TmxUtility.rootObject;

    public void Init()
    {
        _tmxEffect = Properties.GetValue("effect", _tmxEffect);
        if (_TmxUtility._SceneManager is null || _TmxUtility.tmxType == TmxRootType.Map)
            return;
        string answer = Properties.GetValue("p_answer");
        switch (Properties.GetValue("p_type"))
        {
            case "taptap":
                PuzzleType = TmxPuzzleType.TapTap;
                AddTapPuzzle(answer);
                break;
            case "select":
                PuzzleType = TmxPuzzleType.Select;
                AddSelectPuzzle(answer);
                break;
            case "password":
                PuzzleType = TmxPuzzleType.Password;
                Node.GetOrAdd<PasswordPuzzleController>().Begin(answer, PuzzleReslove);
                break;
            case "item":
                PuzzleType = TmxPuzzleType.Item;
                Node.GetOrAdd<ItemPuzzleController>().Begin(answer, PuzzleReslove);
                break;
            case "customize":
                PuzzleType = TmxPuzzleType.Customize;
                if (Node.AddByName(Properties.GetValue("p_classname")) is BasePuzzleController own)
                    (own.OnCorrect, own.OnIncorrect) = (PuzzleReslove, Refuse);
                break;
        }
    }

    /// <summary>Called when the layers of the group have been created, too.</summary>
    public void Complete()
    {
        if (PuzzleType != TmxPuzzleType.TapTap)
            return;
        TaptapPuzzleController puzzle = Get<TaptapPuzzleController>()!;
        puzzle.CountTmxImageLayer = View.FindChild<TmxImageLayerController>(Properties.GetValue("p_answer_count_image"));
        if (Properties.ContainsKey("p_isSaveData"))
            puzzle.Replay();
    }

    /// <summary>Called when the puzzle is solved.</summary>
    public void PuzzleReslove()
    {
        if (_tmxEffect != "no")
            Scene.EffectController.setDispEffect(_tmxEffect);
        if (Properties.TryGetValue("tap_set", out string? flag))
            Scene.SaveController.SetFlag(flag);
        if (Properties.SoundEffect != "no")
            Scene.SoundController.Play_SE(Properties.SoundEffect == "" ? "keyopen" : Properties.SoundEffect);
        _TmxUtility.DoAction(Properties.ACTIONS, Properties.ACTIONS_AFTERCLOSE);
    }

    private void AddTapPuzzle(string answer)
    {
        TaptapPuzzleController puzzle = Node.GetOrAdd<TaptapPuzzleController>();
        puzzle.CorrectAnswer = answer;
        puzzle.IsRandomAnswer = Properties.GetValue("p_answer_random").ToBool();
        puzzle.RootObject = View;
        puzzle.Scene = Scene;
        puzzle.RotateString = Properties.GetValue("p_rotate");
        puzzle.str_List_LED = Properties.GetValue("p_led");
        (puzzle.OnCorrect, puzzle.OnIncorrect) = (PuzzleReslove, Buzz);
    }

    private void AddSelectPuzzle(string answer)
    {
        SelectPuzzleController puzzle = Node.GetOrAdd<SelectPuzzleController>();
        (puzzle.CorrectAnswer, puzzle.OnCorrect, puzzle.OnIncorrect) = (answer, PuzzleReslove, Refuse);
        if (Properties.GetValue("p_teiji_button") is { Length: > 0 } button)
            puzzle.OnAddedAnswer = isSelected => View.FindChild(button)?.Active = isSelected;
    }

    private void Buzz()
    {
        if (View.FindChild<TmxUtility>(Properties.GetValue("p_ng_led")) is { } light)
        {
            light.show();
            Wait(1f, () => light.hide());
        }
        Scene.SoundController.Play_SE(Properties.GetValue("se_ng", "boo"));
    }

    private void Refuse()
    {
        if (Properties.List_TapTalk_NG is { } talks)
            Scene.MainController.ShowTalk(talks);
    }
}
