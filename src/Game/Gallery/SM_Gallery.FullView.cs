using Game.App;
using Game.Framework.Util;
using Game.Ui;

namespace Game.Gallery;

/// <summary>What the player looks at as large as the screen.</summary>
public sealed partial class SM_Gallery
{
    // Set by the scene file
    public FullView FullDisplay = null!;
    public UIButton btn_FullView = null!;
    public Node ViewItem = null!;

    private Action? _closed;
    private Action _back = () => { };

    /// <summary>What is put here is seen in the full view, and goes with it.</summary>
    public Node GetFullViewObj => ViewItem;

    /// <summary>What a tap on it does, and the back key when that does nothing else.</summary>
    public void SetBtn_FullView_click(Action action, Action? back = null)
    {
        _back = back ?? action;
        btn_FullView.RemoveAllListeners();
        btn_FullView.Clicked += action;
    }

    public void Play_FullView_Open()
    {
        PlaySound("open");
        AppScene.HeaderMng?.SetHeaderEnable(false);
        FullDisplay.Open();
    }

    /// <summary>Without a word about what follows the same follows as the last time.</summary>
    public void Play_FullView_Close(Action? completion = null)
    {
        _closed = completion ?? _closed;
        PlaySound("close");
        AppScene.HeaderMng?.SetHeaderEnable(true);
        FullDisplay.Close(() =>
        {
            ViewItem.DestroyChildren();
            _closed?.Invoke();
        });
    }
}
