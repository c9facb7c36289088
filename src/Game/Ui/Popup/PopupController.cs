using System.Numerics;
namespace Game.Ui;

/// <summary>
/// The one stack of popups. A new popup takes the place of the top one, which waits hidden and comes back, or is added over it, and then
/// the lower one stays visible behind. Custom popups, whole screens of a feature, are shown beside the stack.
/// </summary>
public sealed partial class PopupController : Component
{
    // Set by the scene file
    public Node goCanvasPopup_Back = null!;
    public Node goCanvasPopup = null!;
    public Image imgPopupOverlay = null!;

    private readonly List<PopUpManager> _stack = [];
    private bool _hasAddedPopup;

    public enum enumTargetParentPanel
    {
        Back = 0,
        Front = 1,
    }

    public bool isHavePopupShowing => _stack.Count > 0;

    public bool isPopupShowing => isHavePopupShowing || isShowCustomPopup;

    /// <summary>A custom popup is on screen.</summary>
    public bool isShowCustomPopup { get; set; }

    public Node GetObject_CanvasPopup => goCanvasPopup;

    public Node PopupPanel => goCanvasPopup;

    public Node GetObject_CanvasPopup_Back => goCanvasPopup_Back;

    private PopUpManager? Top => _stack.Count > 0 ? _stack[^1] : null;

    public Node? GetShowPopupObjct() => Top?.Node;

    /// <summary>Opens a popup template over the present one or in its place. Its content can be changed until the next frame.</summary>
    public T? ShowPopup<T>(PopupViewMode viewMode, string name, PopupAnimationMode mode = PopupAnimationMode.Play) where T : PopUpManager
    {
        if (name == "")
            return null;
        PopUpManager? previous = Top;
        bool replacesAdded = _hasAddedPopup;
        if (replacesAdded)
            _stack.RemoveAt(_stack.Count - 1);
        T popup = Template.Of($"Popup/{name}").Create(goCanvasPopup).Get<T>()!;
        popup.InitPopup();
        _stack.Add(popup);
        if (previous is null)
        {
            PopupOverlayEnable(true);
            popup.AnimationPlay_OPEN(mode);
        }
        else if (viewMode == PopupViewMode.Overwrite || replacesAdded)
        {
            previous.Setbool_DestroyPopup = replacesAdded;
            previous.AnimationPlay_CLOSE(mode, () => popup.AnimationPlay_OPEN(mode));
        }
        else
        {
            _hasAddedPopup = true;
            PopupSetParent(previous.Node, enumTargetParentPanel.Back);
            popup.AnimationPlay_OPEN(mode);
        }
        return popup;
    }

    /// <summary>
    /// Closes the top popup, and the one below opens again; or all of them, and then the action comes. The action also comes when the
    /// closed popup was the only one.
    /// </summary>
    public void PopupClose(bool isAll = false, Action? destroyAction = null)
    {
        if (Top is not { } popup)
            return;
        _stack.RemoveAt(_stack.Count - 1);
        popup.Setbool_DestroyPopup = true;
        if (!isAll && _stack.Count > 0)
        {
            popup.AnimationPlay_CLOSE(PopupAnimationMode.Play, ReopenTop);
            return;
        }
        CloseWithAllBelow(popup, () =>
        {
            if (!isPopupShowing)
                PopupOverlayEnable(overlay: false, blur: false);
            destroyAction?.Invoke();
        });
    }

    /// <summary>Closes all popups for something that comes at once in their place: the overlay and the blur stay.</summary>
    public void CloseAllButKeepOverlay(Action? destroyAction = null)
    {
        if (Top is not { } popup)
            return;
        _stack.RemoveAt(_stack.Count - 1);
        popup.Setbool_DestroyPopup = true;
        CloseWithAllBelow(popup, destroyAction);
    }

    /// <summary>Takes everything away at once, notices included, as at a scene change. No callback comes.</summary>
    public void PopupALLDestroy()
    {
        if (isPopupShowing)
        {
            CloseCustomPopup(ref _customPopup);
            PopUpAllDestroyNoDisble();
            PopupOverlayDisble();
        }
        DestroyNotices();
    }

    public void PopUpAllDestroyNoDisble()
    {
        foreach (PopUpManager popup in TakeStack())
            popup.Node.Destroy();
    }

    public void ShowLastPopupIfHave() => Top?.AnimationPlay_OPEN(PopupAnimationMode.Play);

    /// <summary>Moves something in front of the scene's interface or behind it, where it blurs with the scene.</summary>
    public void PopupSetParent(Node target, enumTargetParentPanel panel)
    {
        Node? parent = panel switch
        {
            enumTargetParentPanel.Back => goCanvasPopup_Back,
            enumTargetParentPanel.Front => goCanvasPopup,
            _ => null,
        };
        if (parent is not null)
            target.SetParent(parent, keepPlaceOnScreen: true);
    }

    public void PopupSetParent(enumTargetParentPanel panel)
    {
        if (Top is { } popup)
            PopupSetParent(popup.Node, panel);
    }

    /// <summary>The top one closes before everybody's eyes, the others go with it. What opens meanwhile is not of their company and stays.</summary>
    private void CloseWithAllBelow(PopUpManager top, Action? destroyAction)
    {
        PopUpManager[] below = TakeStack();
        top.DestroyPopupCallback = destroyAction;
        top.AnimationPlay_CLOSE(PopupAnimationMode.Play, () =>
        {
            foreach (PopUpManager popup in below)
            {
                if (popup.Exists())
                    popup.Node.Destroy();
            }
            DestroyNotices();
        });
    }

    private PopUpManager[] TakeStack()
    {
        PopUpManager[] popups = [.. _stack.Where(popup => popup.Exists())];
        _stack.Clear();
        _hasAddedPopup = false;
        return popups;
    }

    private void DestroyNotices()
    {
        foreach (Node child in goCanvasPopup.Children)
        {
            if (child.Name.Contains("OverflowNotice", StringComparison.Ordinal))
                child.Destroy();
        }
    }

    private void ReopenTop()
    {
        if (Top is not { } popup)
            return;
        bool stoodBehind = popup.Node.Parent != goCanvasPopup;
        if (stoodBehind)
        {
            _hasAddedPopup = false;
            PopupSetParent(popup.Node, enumTargetParentPanel.Front);
        }
        popup.AnimationPlay_OPEN(stoodBehind ? PopupAnimationMode.Skip : PopupAnimationMode.Play);
    }

    private static Node MakeBelow(Template template, Node parent)
    {
        Node made = template.Create(parent);
        made.LocalPosition = Vector2.Zero;
        return made;
    }
}
