using Game.Ui;

namespace Game.Framework;

/// <summary>Tells the player that nothing can be saved: once in each scene, as soon as he can close the window that says so.</summary>
public sealed class FullDiskNotice : Component
{
    private string _toldIn = "";

    protected override void OnUpdate(float delta)
    {
        if (!PPManager.IsDiskFull)
            _toldIn = "";
        else if (_toldIn != Scenes.Active && Taps.Enabled && AppScene.Popup is { isPopupShowing: false } popups)
            Tell(popups);
    }

    private void Tell(PopupController popups)
    {
        string text = GlobalText.Get_Common("Info_DiskFull");
        if (text == GlobalText.Missing)                 // before the title there are no texts yet
            return;
        _toldIn = Scenes.Active;
        popups.ShowPopupText(Popup.S, GlobalText.Text_Info_Title, text, "btn_close");
    }
}
