using System.Collections;
using System.Globalization;
using Game.Framework;
using Game.Framework.Util;

namespace Game.Story;

/// <summary>A layer of a map: when it is visible, and what it has besides its own picture.</summary>
public sealed partial class TmxUtility : Component
{
    private string[] _watched = [];
    private bool _isRefreshing;

    /// <summary>Hidden when it was made: its automatic actions run when it is first shown.</summary>
    private bool _mustDoAutoActions;

    public SM_StoryGame? _SceneManager { get; private set; }

    public TmxLayer ITmxLayer { get; private set; } = null!;

    public TmxRootType tmxType { get; private set; }

    /// <summary>The view to which it belongs. Paths of layers begin there.</summary>
    public Node rootObject { get; private set; } = null!;

    public int currentSortingOrder { get; private set; }

    public SortingLayer currentSortingLayerName => tmxType switch
    {
        TmxRootType.Background => SortingLayer.Background,
        TmxRootType.Zoom => SortingLayer.MainBack,
        _ => SortingLayer.Popup,
    };

    private PropertyDict Properties => ITmxLayer.Properties;

    /// <param name="number">Its number, from back to front.</param>
    public void InitObj(SM_StoryGame? scene, TmxLayer layer, Node root, int number, TmxRootType type)
    {
        (_SceneManager, ITmxLayer, rootObject, currentSortingOrder, tmxType) = (scene, layer, root, number, type);
        Node.Active = ITmxLayer.IsVisible;
        Refresh(null);
        string character = Properties.GetValue("tap_talkmenu_chara") is { Length: > 0 } path ? path : Properties.GetValue("tap_chara");
        if (character != "" && rootObject.FindChild(character) is { } person)
            _SceneManager?.BackgroundController.SetupBackgroundCharacter(person);
        if (Properties.ContainsKey("auto_refresh"))
            SetupRefresh();
        if (Properties.AUTO_ACTIONS is not null)
        {
            _mustDoAutoActions = !Node.Active;
            if (Node.Active)
                DoAction(Properties.AUTO_ACTIONS, null);
        }
        AddParts();
    }

    /// <summary>Runs the actions, until the layer is hidden or destroyed.</summary>
    /// <param name="actionAfter">Actions that run once the close-up has been closed.</param>
    public void DoAction(IEnumerable<TmxActionData>? actionBefore, IEnumerable<TmxActionData>? actionAfter) => Run(_DoAction(actionBefore, actionAfter));

    public IEnumerator _DoAction(IEnumerable<TmxActionData>? actionBefore, IEnumerable<TmxActionData>? actionAfter) =>
        _SceneManager is null ? Enumerable.Empty<object>().GetEnumerator() : new LayerRun(_SceneManager, this).Steps([.. actionBefore ?? []], [.. actionAfter ?? []]);

    /// <summary>Shows it if its conditions hold. "fade:0.5" takes half a second.</summary>
    public void show(string? value = null)
    {
        if (!MayShow())
            return;
        if (string.IsNullOrEmpty(value))
            Presence.Of(Node).Show();
        else
            DoFade(true, value);
    }

    public void hide(string? value = null)
    {
        if (!Holds(Properties.HIDE_WHEN))
            return;
        SetFlag("hided_set");
        if (string.IsNullOrEmpty(value))
            Presence.Of(Node).Hide();
        else
            DoFade(false, value);
    }

    public void DoFade(bool active, string parameter)
    {
        var presence = Presence.Of(Node);
        if (presence.IsThere == active)
            return;
        float seconds = float.TryParse(parameter.Split(':').ElementAtOrDefault(1), CultureInfo.InvariantCulture, out float given) ? given : 0f;
        if (active)
            presence.Show(seconds);
        else
            presence.Hide(seconds);
    }

    /// <summary>From now on it is refreshed at each change of its flags.</summary>
    public void SetupRefresh()
    {
        if (_SceneManager is null)
            return;
        _SceneManager.BackgroundController.EndWithPlaces(StopRefresh);
        _watched = [.. new[] { Properties.SHOW_WHEN, Properties.HIDE_WHEN }.SelectMany(conditions => conditions?.Keys.ToArray() ?? [])];
        foreach (string flag in _watched)
        {
            _SceneManager.SaveController.ListAutoRefresh.Add(flag);
            NotificationCenter.Instance?.AddObserver(flag, Refresh);
        }
    }

    /// <summary>Checks the flags again. They do not call back a layer that is fading out. Layers that set each other's flags do not loop for ever.</summary>
    public void Refresh(object? value)
    {
        if (_isRefreshing)
            return;
        _isRefreshing = true;
        try
        {
            if (Properties.SHOW_WHEN is not null && MayShow() && Presence.Of(Node) is { IsLeaving: false } presence)
                presence.Show();
            if (Properties.HIDE_WHEN is not null)
                hide();
        }
        finally
        {
            _isRefreshing = false;
        }
    }

    protected override void OnEnabled()
    {
        if (!_mustDoAutoActions)
            return;
        _mustDoAutoActions = false;
        DoAction(Properties.AUTO_ACTIONS, null);
    }

    protected override void OnDestroyed() => StopRefresh();

    private void StopRefresh()
    {
        foreach (string flag in _watched)
            NotificationCenter.Instance?.RemoveObserver(flag, Refresh);
    }

    private bool MayShow()
    {
        if (!Holds(Properties.SHOW_WHEN))
            return false;
        SetFlag("showed_set");
        return true;
    }

    private bool Holds(Dictionary<string, bool>? conditions) =>
        conditions is null || conditions.Count > 0 &&
            conditions.All(condition => (_SceneManager?.SaveController.GetBoolFlag(condition.Key) ?? false) == condition.Value);

    /// <summary>The small copy for the plan sets none: it is refreshed first, and the layer itself may wait for this flag.</summary>
    private void SetFlag(string property)
    {
        if (tmxType != TmxRootType.Map && Properties.TryGetValue(property, out string? flag))
            _SceneManager?.SaveController.SetFlag(flag);
    }
}
