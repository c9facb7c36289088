using Game.Framework;

namespace Game.App;

/// <summary>Tells the player that nothing can be saved: once in each scene, as soon as he can close the popup.</summary>
public sealed class FullDiskNotice : Component
{
    private string _shownIn = "";

    /// <summary>Returns false before the title, where no texts are loaded yet.</summary>
    public static bool TryShow()
    {
        if (GlobalText.Find_Common("Info_DiskFull") is not { } text || AppScene.Popup is not { } popups)
            return false;
        popups.ShowPopupText(Popup.S, GlobalText.Text_Info_Title, text, "btn_close");
        return true;
    }

    protected override void OnUpdate(float delta)
    {
        if (!PPManager.IsDiskFull)
            _shownIn = "";
        else if (_shownIn != Scenes.Active && Taps.Enabled && AppScene.Popup is { isPopupShowing: false } && TryShow())
            _shownIn = Scenes.Active;
    }
}
