using System.Collections;
using Game.Framework;
using Game.Framework.Util;
using Game.Ui;

namespace Game.Story;

/// <summary>
/// Runs the actions of a layer. From the first one that closes a close-up, they wait until it is closed: <see cref="GameBackgroundController"/> runs them then.
/// Between the tap and the last action other taps are ignored, but a talk can be read and a popup answered.
/// </summary>
internal sealed class LayerRun(SM_StoryGame scene, TmxUtility layer) : ActionRun(scene)
{
    private const float UsualAngle = 180f;
    private const float UsualSeconds = 0.5f;

    private static readonly Dictionary<TmxActionType, Action<LayerRun, TmxActionData>> OwnActs = new()
    {
        [TmxActionType.showbg] = (run, action) => run.DoLater(action),
        [TmxActionType.hidebg] = (run, action) => run.DoLater(action),
        [TmxActionType.showbg_sugu] = (run, action) => run.InPlace(action)?.show(action.Parameter),
        [TmxActionType.hidebg_sugu] = (run, action) => run.InPlace(action)?.hide(action.Parameter),
        [TmxActionType.rotate] = (run, action) => run.Turn(action),
        [TmxActionType.addanswer] = (run, action) => run.Thing(action)?.Get<TaptapPuzzleController>()?.AddAnswer((int)Number(action.Parameter)),
        [TmxActionType.call] = (run, action) => run.Call(action),
        [TmxActionType.sendmessage] = (_, action) => NotificationCenter.Instance?.PostNotification(action.SearchPath ?? "", action.Parameter),
        [TmxActionType.effect] = (run, action) => run.Scene.EffectController.setDispEffect(action.SearchPath ?? ""),
        [TmxActionType.getitem] = (run, action) =>
            run.Scene.ItemsController.AddItemInfo(action.Parameter ?? "", isShowPopup: true, run.EndFor(TmxActionType.wait_getitem_end)),
        [TmxActionType.stop_bgm] = (run, action) => run.StopSound(action),
    };

    /// <summary>Taps are off because a tap has started this run, not because one of its actions says so.</summary>
    private bool _isCoveredByTap;

    private bool _hasMissed;

    /// <summary>An action can hide the layer itself: that ends the run, too.</summary>
    protected override bool IsStopped => _hasMissed || !layer.IsLive;

    public IEnumerator Steps(List<TmxActionData> before, List<TmxActionData> after)
    {
        try
        {
            yield return Steps(before);
            if (!IsStopped)
                Leave(after);
        }
        finally
        {
            if (_isCoveredByTap && Scene.Exists())
                Cover(false);
        }
    }

    protected override IEnumerator? WaitFor(TmxActionData action) => action.Type == TmxActionType.WaitUntil
        ? Until(() => Scene.SaveController.GetBoolFlag(action.Parameter ?? ""))
        : base.WaitFor(action);

    protected override void Do(TmxActionData action)
    {
        if (OwnActs.TryGetValue(action.Type, out Action<LayerRun, TmxActionData>? act))
            act(this, action);
        else
            base.Do(action);
    }

    protected override void Cover(bool isOn)
    {
        _isCoveredByTap = false;
        Scene.SetActiveOverlayUI(isOn);
    }

    protected override void CountWaiting(int change) => Scene.WaitingRuns += change;

    protected override void KeepTapsAway(TmxActionData action)
    {
        Cover(true);
        _isCoveredByTap = ReferenceEquals(action, PropertyDict.FirstOfTap);
    }

    /// <summary>Finds the node of a path. If it does not name a place or a close-up, it begins below the layer's own view.</summary>
    protected override Node? Thing(TmxActionData action) => action.SearchPath switch
    {
        { } path when path.StartsWith("bg", StringComparison.Ordinal) => Scene.BackgroundController.FindInBackground(path),
        { } path when path.StartsWith("zmbg", StringComparison.Ordinal) => Scene.BackgroundController.FindInZoom(path),
        { } path => layer.rootObject.FindChild(path),
        null => null,
    };

    /// <summary>Ends the run. Its last action will not switch taps on again, so that happens here.</summary>
    protected override void Miss()
    {
        _hasMissed = true;
        Cover(false);
    }

    private TmxUtility? InPlace(TmxActionData action) => Scene.BackgroundController.FindInBackground<TmxUtility>(action.SearchPath ?? "");

    private void DoLater(TmxActionData action) => Scene.BackgroundController.ListActionAfterCloseZoom.Add(action);

    /// <summary>Postpones the remaining actions and closes the close-up. The last closing action decides whether all close-ups are closed.</summary>
    private void Leave(List<TmxActionData> after)
    {
        after.ForEach(DoLater);
        if (after.FindLast(action => action.ClosesZoom) is { } close)
            Scene.BackgroundController.CloseZoom(close.Type == TmxActionType.close_all_zoom);
    }

    /// <summary>"angle:90#timer:1".</summary>
    private void Turn(TmxActionData action)
    {
        if (layer.rootObject.FindChild(action.SearchPath ?? "") is not { } thing)
            return;
        Dictionary<string, string> settings = (action.Parameter ?? "").Split('#').Select(item => item.Split(':'))
            .Where(item => item.Length > 1).DistinctBy(item => item[0]).ToDictionary(item => item[0], item => item[1], StringComparer.Ordinal);
        float angle = Number(settings.GetValueOrDefault("angle"), UsualAngle);
        thing.TurnTo(layer.Node.Rotation + angle, Number(settings.GetValueOrDefault("timer"), UsualSeconds));
    }

    /// <summary>"method:argument".</summary>
    private void Call(TmxActionData action)
    {
        string[] parts = (action.Parameter ?? "").Split(':');
        if (layer.rootObject.FindChild(action.SearchPath ?? "") is { } thing)
            thing.Send(parts[0], parts.ElementAtOrDefault(1));
    }

    private void StopSound(TmxActionData action)
    {
        Scene.BackgroundController.isStopedBGM = true;
        AudioExtentions.Stop(action.SearchPath ?? "", 0f);
    }
}
