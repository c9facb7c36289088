using System.Collections;
using System.Globalization;

namespace Game.Story;

/// <summary>Runs the actions of a map one after another. Taps that are off during a wait are on again after it, even if the run is stopped.</summary>
internal abstract class ActionRun(SM_StoryGame scene)
{
    private const string LoopMark = "animloop:";
    private const string OnceMark = "anim:";

    /// <summary>The actions that take no time.</summary>
    private static readonly Dictionary<TmxActionType, Action<ActionRun, TmxActionData>> Acts = new()
    {
        [TmxActionType.show] = (run, action) => run.Layer(action)?.show(action.Parameter),
        [TmxActionType.hide] = (run, action) => run.Layer(action)?.hide(action.Parameter),
        [TmxActionType.tap_talk] = (run, action) => run.Talk(action),
        [TmxActionType.se] = (run, action) => run.Scene.SoundController.Play_SE(action.SearchPath ?? ""),
        [TmxActionType.tap_vibra] = (run, action) => run.Scene.VibrationController.PlayVibra(action.SearchPath ?? ""),
        [TmxActionType.spine] = (run, action) => run.Move(action),
        [TmxActionType.tapNG] = (run, action) => run.KeepTapsAway(action),
        [TmxActionType.tapOK] = (run, _) => run.Cover(false),
    };

    /// <summary>Returns whether the talk, gift or movement that the run waits for is over; true if there is none.</summary>
    private Func<bool> _isOver = () => true;

    protected SM_StoryGame Scene => scene;

    /// <summary>The action after the current one. If it is a wait, it waits for the end of the current one.</summary>
    protected TmxActionType Next { get; private set; }

    /// <summary>True if no further action may run.</summary>
    protected virtual bool IsStopped => false;

    /// <summary>Runs the actions one after another. More can be added meanwhile.</summary>
    protected IEnumerator Steps(List<TmxActionData> actions)
    {
        for (int i = 0; i < actions.Count && !IsStopped; i++)
        {
            Next = i + 1 < actions.Count ? actions[i + 1].Type : TmxActionType.none;
            if (WaitFor(actions[i]) is { } wait)
                yield return wait;
            else
                Do(actions[i]);
        }
    }

    protected virtual IEnumerator? WaitFor(TmxActionData action) => action.Type switch
    {
        TmxActionType.wait => Covered(Waits.Seconds(Number(action.Parameter))),
        TmxActionType.wait_talk_end or TmxActionType.wait_getitem_end => Until(_isOver),
        TmxActionType.wait_spine_end when !_isOver() => Covered(Waits.Until(_isOver)),
        _ => null,
    };

    protected virtual void Do(TmxActionData action) => Acts.GetValueOrDefault(action.Type)?.Invoke(this, action);

    /// <summary>Adds an overlay that takes all taps, or removes it.</summary>
    protected abstract void Cover(bool isOn);

    /// <summary>Counts the runs that wait with taps off.</summary>
    protected virtual void CountWaiting(int change)
    {
    }

    protected virtual void KeepTapsAway(TmxActionData action) => Cover(true);

    /// <summary>Returns the node at the path of an action.</summary>
    protected abstract Node? Thing(TmxActionData action);

    private TmxUtility? Layer(TmxActionData action) => Thing(action)?.Get<TmxUtility>();

    /// <summary>Called when a puppet lacks the clip that an action wants to play.</summary>
    protected abstract void Miss();

    /// <summary>Returns the callback for the end of the current action, if the next one waits for it.</summary>
    protected Action? EndFor(TmxActionType wait)
    {
        if (Next != wait)
            return null;
        bool isOver = false;
        _isOver = () => isOver;
        return () => isOver = true;
    }

    /// <summary>Waits until a condition holds. It is checked at once, then in every frame.</summary>
    protected static IEnumerator Until(Func<bool> condition)
    {
        while (!condition())
            yield return null;
    }

    protected static float Number(string? text, float otherwise = 0f) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float number) ? number : otherwise;

    private IEnumerator Covered(IWait wait)
    {
        CountWaiting(1);
        Cover(true);
        try
        {
            yield return wait;
        }
        finally
        {
            CountWaiting(-1);
            if (scene.Exists())
                Cover(false);
        }
    }

    private void Talk(TmxActionData action)
    {
        Action? end = EndFor(TmxActionType.wait_talk_end);
        scene.MainController.ShowTalk(action.SearchPath ?? "", end is null ? null : _ => end());
    }

    /// <summary>Plays a clip. A puppet that is hidden counts as finished.</summary>
    private void Move(TmxActionData action)
    {
        _isOver = () => true;
        if (Thing(action)?.GetBelow<Puppet>() is not { } puppet)
            return;
        string text = action.Parameter ?? "";
        bool loops = text.StartsWith(LoopMark, StringComparison.Ordinal);
        string clip = loops ? text[LoopMark.Length..] : text[Math.Min(OnceMark.Length, text.Length)..];
        if (puppet.Play(clip, loops: loops) is not { } entry)
        {
            Miss();
            return;
        }
        bool isOver = false;
        entry.Completed += _ => isOver = true;
        _isOver = () => isOver || entry.IsOver || !puppet.Exists() || !puppet.IsLive;
    }
}
