using Game.App;
using Game.Framework.Util;
using Game.Ui;

namespace Game.Gallery;

/// <summary>The gallery's full-screen view.</summary>
public sealed partial class SM_Gallery
{
    // Set by the scene file
    public FullView FullDisplay = null!;
    public UIButton btn_FullView = null!;
    public Node ViewItem = null!;

    private Action? _closed;
    private Action _back = () => { };

    /// <summary>The parent for the content of the full-screen view, which is removed with it.</summary>
    public Node GetFullViewObj => ViewItem;

    /// <summary>Sets the action for a tap, and for the back key unless that has its own.</summary>
    public void SetBtn_FullView_click(Action action, Action? back = null)
    {
        _back = back ?? action;
        btn_FullView.SetListener(action);
    }

    public void Play_FullView_Open()
    {
        PlaySound("open");
        OpenSilently();
    }

    /// <summary>For a button with a sound of its own.</summary>
    public void OpenSilently()
    {
        AppScene.HeaderMng?.SetHeaderEnable(false);
        FullDisplay.Open();
    }

    /// <summary>Closes the view. Without an action the last one is called again.</summary>
    public void Play_FullView_Close(Action? completion = null, string sound = "close")
    {
        _closed = completion ?? _closed;
        PlaySound(sound);
        AppScene.HeaderMng?.SetHeaderEnable(true);
        FullDisplay.Close(() =>
        {
            ViewItem.DestroyChildren();
            _closed?.Invoke();
        });
    }
}
