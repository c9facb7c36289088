using Game.Framework.Util;

namespace Game.App;

/// <summary>
/// The stack of popups. A new popup either replaces the top one, which is hidden and comes back later, or is added on top of it, and the lower one stays
/// visible. Custom popups, whole screens of a feature, are shown outside the stack.
/// </summary>
public sealed partial class PopupController : Component
{
    // Set by the scene file
    public Node goCanvasPopup_Back = null!;
    public Node goCanvasPopup = null!;
    public Image imgPopupOverlay = null!;

    private readonly List<PopUpManager> _stack = [];
    private PopUpManager? _inFront;
    private PopUpManager? _closing;
    private PopUpManager? _inCallback;
    private PopupAnimationMode _mode;
    private bool _keepsOverlay;
    private Action? _whenClosed;

    public enum enumTargetParentPanel
    {
        Back = 0,
        Front = 1,
    }

    public bool isHavePopupShowing => _stack.Count > 0;

    public bool isPopupShowing => isHavePopupShowing || isShowCustomPopup;

    /// <summary>True while a popup is closing. The action that was passed to <see cref="PopupClose"/> is only called after that.</summary>
    public bool isPopupClosing => _closing.Exists();

    /// <summary>True while a custom popup is open, or a scene shows a popup of its own.</summary>
    public bool isShowCustomPopup { get; set; }

    public Node GetObject_CanvasPopup => goCanvasPopup;

    public Node PopupPanel => goCanvasPopup;

    private PopUpManager? Top => _stack.Count > 0 ? _stack[^1] : null;

    public Node? GetShowPopupObjct() => Top?.Node;

    /// <summary>Opens a popup template, on top of the current popup or instead of it. Its content can be changed until the next frame.</summary>
    public T? ShowPopup<T>(PopupViewMode viewMode, string name, PopupAnimationMode mode = PopupAnimationMode.Play) where T : PopUpManager
    {
        if (name == "")
            return null;
        if (_stack.Count > 1 && StandsBehind(_stack[^2]))
            Drop(_stack[^1]);                               // only one popup at a time can be on top of another
        else if (viewMode == PopupViewMode.Add && Top is { } below)
            PopupSetParent(below.Node, enumTargetParentPanel.Back);
        T popup = Template.Of($"Popup/{name}").Create(goCanvasPopup).Get<T>()!;
        popup.InitPopup();
        _stack.Add(popup);
        if (_stack.Count == 1)
            PopupOverlayEnable(true);
        _keepsOverlay = false;
        _mode = mode;
        Settle();
        return popup;
    }

    /// <summary>
    /// Closes the top popup, so that the one below opens again; or closes all popups and then calls the action. The action is also called if the closed popup
    /// was the only one. In the callback of a button, the button's popup counts as the top one.
    /// </summary>
    public void PopupClose(bool isAll = false, Action? destroyAction = null)
    {
        PopUpManager? popup = _inCallback is not null && _stack.Contains(_inCallback) ? _inCallback : Top;
        if (popup is not null)
            Close(popup, isAll, destroyAction);
    }

    /// <summary>
    /// Runs the callback of a button that was pressed a moment ago. A popup that has come on top since then stays when the callback closes its own.
    /// </summary>
    internal void RunCallback(PopUpManager popup, Action callback)
    {
        PopUpManager? outer = _inCallback;
        _inCallback = popup;
        try
        {
            callback();
        }
        finally
        {
            _inCallback = outer;
        }
    }

    /// <summary>Closes this popup, or with <paramref name="isAll"/> also those below it. Popups that were opened on top of it stay.</summary>
    public void Close(PopUpManager popup, bool isAll, Action? destroyAction = null)
    {
        int place = _stack.IndexOf(popup);
        if (place < 0)
            return;
        PopUpManager[] leaving = isAll ? [.. _stack[..(place + 1)]] : [popup];
        Array.ForEach(leaving, Drop);
        if (isAll || _stack.Count == 0)
            _whenClosed += destroyAction;
        if (_stack.Count == 0)
            DestroyNotices();
        _mode = PopupAnimationMode.Play;
        Settle();
    }

    /// <summary>Closes all popups because something else replaces them at once: the overlay and the blur stay.</summary>
    public void CloseAllButKeepOverlay(Action? destroyAction = null)
    {
        _keepsOverlay = isHavePopupShowing;
        PopupClose(isAll: true, destroyAction);
    }

    /// <summary>Removes everything immediately, including notices. No callbacks are called.</summary>
    public void PopupALLDestroy()
    {
        if (isPopupShowing || _closing.Exists())
        {
            CloseCustomPopup(ref _customPopup);
            PopUpAllDestroyNoDisble();
            PopupOverlayDisble();
        }
        DestroyNotices();
    }

    /// <summary>Removes everything that belongs to the scene from the popups' layers, even if it is just closing or fading.</summary>
    public void GoWithScene()
    {
        PopupALLDestroy();
        goCanvasPopup.DestroyChildren();
        foreach (Node child in goCanvasPopup_Back.Children)
        {
            if (child != imgPopupOverlay.Node)
                child.Destroy();
        }
        PopupOverlayDisble();
    }

    public void PopUpAllDestroyNoDisble()
    {
        foreach (PopUpManager? popup in (PopUpManager?[])[.. _stack, _closing])
        {
            if (popup.Exists())
                popup.Node.Destroy();
        }
        _stack.Clear();
        _inFront = _closing = null;
        _whenClosed = null;
    }

    /// <summary>Moves something in front of the scene's interface, or behind it, where it is blurred with the scene.</summary>
    public void PopupSetParent(Node target, enumTargetParentPanel panel)
    {
        Node? parent = panel switch
        {
            enumTargetParentPanel.Back => goCanvasPopup_Back,
            enumTargetParentPanel.Front => goCanvasPopup,
            _ => null,
        };
        if (parent is not null)
            target.SetParent(parent, keepWorldPlace: true);
    }

    private bool StandsBehind(PopUpManager popup) => popup.Node.Parent == goCanvasPopup_Back;

    /// <summary>Removes a popup from the stack. If it is visible, it closes with an animation.</summary>
    private void Drop(PopUpManager popup)
    {
        _stack.Remove(popup);
        popup.Setbool_DestroyPopup = true;
        if (StandsBehind(popup))
            popup.AnimationPlay_CLOSE();
        else if (popup != _inFront && popup != _closing)
            popup.DestroyPopup();
    }

    /// <summary>Only one popup moves at a time: a replaced one closes first, then the top one opens. Requests can come at any moment in between.</summary>
    private void Settle()
    {
        if (_closing.Exists())
            return;                                         // this is called again when it has closed
        if (_inFront.Exists() && _inFront != Top && !StandsBehind(_inFront))
        {
            PopUpManager popup = _closing = _inFront;
            _inFront = null;
            popup.Setbool_DestroyPopup = !_stack.Contains(popup);
            popup.AnimationPlay_CLOSE(_mode, () =>
            {
                if (_closing != popup)
                    return;
                _closing = null;
                Settle();
            });
            return;
        }
        if (Top is { } top && top != _inFront)
            Open(top);
        else if (!isPopupShowing && !_keepsOverlay)
            PopupOverlayEnable(overlay: false, blur: false);
        Action? then = _whenClosed;
        _whenClosed = null;
        then?.Invoke();
    }

    private void Open(PopUpManager popup)
    {
        _inFront = popup;
        bool stoodBehind = StandsBehind(popup);
        if (stoodBehind)
            PopupSetParent(popup.Node, enumTargetParentPanel.Front);
        popup.AnimationPlay_OPEN(stoodBehind ? PopupAnimationMode.Skip : _mode);
    }

    private void DestroyNotices()
    {
        foreach (Node child in goCanvasPopup.Children)
        {
            if (child.Name.Contains("OverflowNotice", StringComparison.Ordinal))
                child.Destroy();
        }
    }
}
