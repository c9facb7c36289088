using System.Collections;
using Game.Framework;
using Game.Ui;

namespace Game.Story;

/// <summary>Close looks at things in a place. One can lie on another; only the top one is seen.</summary>
public sealed partial class GameBackgroundController
{
    /// <summary>At the end of a name: only the story closes it.</summary>
    internal const string HideClose = "#HideClose";

    private const string Cross = "OnTopLayer/Button_Close";
    private const float ZoomFadeSeconds = 0.2f;

    private static readonly string[] ZoomEdges = ["bg/Left", "bg/Right", "bg/Top", "bg/Bottom"];

    private readonly OrderedDictionary<string, Node> _zooms = new(StringComparer.Ordinal);
    private Node? _leaving;
    private Routine? _closing;
    private Routine? _afterClose;

    /// <summary>What maps make happen once the close look on top has been closed.</summary>
    public List<TmxActionData> ListActionAfterCloseZoom { get; } = [];

    /// <summary>Out of the place. Nobody sees them while he looks closely at something.</summary>
    private Presence? Ways => CurrentBackground?.Get<TmxRootController>()?.goNavigation is { } ways ? Presence.Of(ways) : null;

    public bool IsClosingZoom => _closing is { IsOver: false };

    public string ActiveZoomName => _zooms.Count == 0 ? "" : _zooms.GetAt(_zooms.Count - 1).Key;

    /// <summary>By its name, as maps and scripts have it: "zmbg_lamp", or "zmbg_lamp#HideClose".</summary>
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

    /// <summary>Closes the one on top, or with it all that lie below. One that is on its way is not closed twice.</summary>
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

    /// <summary>The player leaves by the map: what was to happen in the places happens now, and all else not at all.</summary>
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

    /// <summary>A thing at a path of layers in the close look on top, or in the open one that the path begins with ("zmbg_lamp/wick").</summary>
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

    /// <summary>Closes the close look on top if it has a cross; false when there is none. What is under way there is not cut short.</summary>
    public bool CloseByBackKey()
    {
        if (_zooms.Count == 0)
            return false;
        if (SceneManager.Turn.IsPlayers && _zooms.GetAt(_zooms.Count - 1).Value.Part(Cross).Active)
            CloseZoom(isCloseAll: false);
        return true;
    }

    /// <summary>Shows it only when all its pictures are ready: otherwise a lid would appear before its dials.</summary>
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
            cover.Destroy();                                // it was closed by what follows another, and that goes on
        else
            _afterClose = Run(DoAfterClose());
    }

    /// <summary>Taps come back at the end, whatever becomes of the actions. A talk for whose moment the close look has only been in the way begins then.</summary>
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

    /// <summary>Removes them without fades, and drops what was to follow.</summary>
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
