using System.Collections;
using Game.Framework;
using Game.Ui;

namespace Game.Story;

/// <summary>Close-ups of things in a place. One can be opened over another; only the top one is visible.</summary>
public sealed partial class GameBackgroundController
{
    /// <summary>The end of a name whose close-up has no cross: only the story closes it.</summary>
    internal const string HideClose = "#HideClose";

    private const string Cross = "OnTopLayer/Button_Close";
    private const float ZoomFadeSeconds = 0.2f;

    private static readonly string[] ZoomEdges = ["bg/Left", "bg/Right", "bg/Top", "bg/Bottom"];

    private readonly OrderedDictionary<string, Node> _zooms = new(StringComparer.Ordinal);
    private Node? _leaving;
    private Routine? _closing;
    private Routine? _afterClose;

    /// <summary>Actions of maps that run once the top close-up has been closed.</summary>
    public List<TmxActionData> ListActionAfterCloseZoom { get; } = [];

    /// <summary>The ways out of the place. They are hidden while a close-up is open.</summary>
    private Presence? Ways => CurrentBackground?.Get<TmxRootController>()?.goNavigation is { } ways ? Presence.Of(ways) : null;

    public bool IsClosingZoom => _closing is { IsOver: false };

    public string ActiveZoomName => _zooms.Count == 0 ? "" : _zooms.GetAt(_zooms.Count - 1).Key;

    /// <summary>Opens a close-up by the name that maps and scripts use: "zmbg_lamp", or "zmbg_lamp#HideClose".</summary>
    public void Load_ZoomBackground(string name)
    {
        SceneManager.SaveController.SetFlag(StoryFlag.Zoom, name);
        Load_ZoomBackground(new GameBackgroundData
        {
            BackgroundID = name.RemoveFromEnd(HideClose),
            AtStage = _stage,
            isMovable = name.EndsWith(HideClose, StringComparison.Ordinal) ? "hide" : "",
            Type = TmxRootType.Zoom,
        });
    }

    public void Load_ZoomBackground(GameBackgroundData data)
    {
        if (_zooms.ContainsKey(data.BackgroundID))
            return;
        Node view = Template.Of("ZoomBase").Create(_goZoomPanel, node => node.Name = data.BackgroundID);
        Node cross = view.Part(Cross);
        cross.Active = data.isMovable == "";
        foreach (Node way in cross.Active ? ZoomEdges.Select(edge => view.Part(edge)).Prepend(cross) : [])
            way.Get<Button>()!.Clicked += () => CloseZoom(isCloseAll: false);
        Node map = view.Part("Zoom");
        map.Get<TmxRootController>()!.Init(data);
        map.AddByName(data.BackgroundID);
        if (_zooms.Count == 0)
            Run(Appear(view));
        else
            _zooms.GetAt(_zooms.Count - 1).Value.Active = false;
        _zooms.Add(data.BackgroundID, view);
        Ways?.Hide(ZoomFadeSeconds);
        SceneManager.MainController.CheckAutoTalk(GameMainController.AutoTalkCheckType.Zoom);
    }

    /// <summary>Closes the top one, or all. One that is already closing is not closed twice.</summary>
    public void CloseZoom(bool isCloseAll)
    {
        if (_zooms.Count == 0)
            return;
        (string name, Node top) = _zooms.GetAt(_zooms.Count - 1);
        while (isCloseAll && _zooms.Count > 1)
        {
            _zooms.GetAt(0).Value.Destroy();
            _zooms.RemoveAt(0);
        }
        if (_zooms.Count == 1)
            Ways?.Show(ZoomFadeSeconds);
        if (top == _leaving)
            return;
        if (!SceneManager.MainController._TalkUI.Node.Active)
            AudioExtentions.Play("close");
        if (_zooms.Count > 1)
        {
            Node below = _zooms.GetAt(_zooms.Count - 2).Value;
            below.Active = true;
            below.Fade(0f, 1f, ZoomFadeSeconds);
        }
        SceneManager.SaveController.SetFlag(StoryFlag.Zoom, "");
        _closing = Run(_CloseZoom(name, top));
    }

    /// <summary>
    /// Called when the player leaves by the map: waiting actions that show or hide something in a place are carried out now, all others are dropped.
    /// </summary>
    public void CloseZoom_WhenMoveInMap()
    {
        foreach (TmxActionData action in ListActionAfterCloseZoom)
        {
            if (action.Type is TmxActionType.showbg or TmxActionType.showbg_sugu)
                FindInBackground<TmxUtility>(action.SearchPath ?? "")?.show(action.Parameter);
            else if (action.Type is TmxActionType.hidebg or TmxActionType.hidebg_sugu)
                FindInBackground<TmxUtility>(action.SearchPath ?? "")?.hide(action.Parameter);
        }
        ListActionAfterCloseZoom.Clear();
    }

    /// <summary>Finds a thing by its path of layers in the top close-up, or in the open one that the path begins with ("zmbg_lamp/wick").</summary>
    public Node? FindInZoom(string path)
    {
        Node? view = _zooms.Count == 0 ? null : _zooms.GetAt(_zooms.Count - 1).Value;
        if (path.StartsWith("zmbg_", StringComparison.Ordinal))
        {
            string[] parts = path.Split('/', 2);
            view = _zooms.GetValueOrDefault(parts[0]);
            path = parts.ElementAtOrDefault(1) ?? "";
        }
        return view?.Find(path == "" ? "Zoom" : $"Zoom/{path}");
    }

    /// <summary>Closes the top close-up if it has a cross and it is the player's turn. Returns false if none is open.</summary>
    public bool CloseByBackKey()
    {
        if (_zooms.Count == 0)
            return false;
        if (SceneManager.Turn.IsPlayers && _zooms.GetAt(_zooms.Count - 1).Value.Part(Cross).Active)
            CloseZoom(isCloseAll: false);
        return true;
    }

    /// <summary>Fades it in once all its pictures are loaded: otherwise a lid would appear before its dials.</summary>
    private IEnumerator Appear(Node view)
    {
        view.GetOrAdd<Group>().Alpha = 0f;
        while (view.Exists() && !Assets.Prepare(view))
            yield return null;
        if (view.Exists() && view != _leaving)
            view.FadeTo(1f, ZoomFadeSeconds);
    }

    private IEnumerator _CloseZoom(string name, Node view)
    {
        Node cover = SceneManager.ShowOverlay("");
        _leaving = view;
        yield return view.FadeTo(0f, ZoomFadeSeconds);
        if (_zooms.GetValueOrDefault(name) == view)
            _zooms.Remove(name);
        view.Destroy();
        if (_afterClose is { IsOver: false })
            cover.Destroy();                                // closed by the actions after another one, which are still running
        else
            _afterClose = Run(DoAfterClose());
    }

    /// <summary>
    /// Runs the waiting actions. Taps are on again at the end, even if an action fails. Then a talk may begin that only the close-up has delayed.
    /// </summary>
    private IEnumerator DoAfterClose()
    {
        try
        {
            yield return new AfterZoomRun(SceneManager).Steps();
        }
        finally
        {
            ListActionAfterCloseZoom.Clear();
            if (SceneManager.Exists())
            {
                SceneManager.SetActiveOverlayBackground(false);
                SceneManager.RemoveAllOverlay();
            }
        }
        yield return Waits.Until(() => SceneManager.InGamePopupController.Get(InGamePopupType.ItemGet) is null);
        if (_zooms.Count == 0 && SceneManager.MainController.CurrentGameMode == GameMainController.GameMode.SearchMode)
            SceneManager.MainController.CheckAutoTalk(GameMainController.AutoTalkCheckType.Talk);
    }

    /// <summary>Removes them without fades, and without the actions that would follow.</summary>
    private void DropZooms()
    {
        if (_zooms.Count == 0)
            return;
        foreach (Node view in _zooms.Values)
            view.Destroy();
        _zooms.Clear();
        SceneManager.SaveController.SetFlag(StoryFlag.Zoom, "");
        Ways?.Show();
    }
}
