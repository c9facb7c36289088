using Game.Gallery;

namespace Game.Home;

/// <summary>The page for choosing the room.</summary>
public sealed partial class Popup_HomeSetting
{
    private static List<StillData> Rooms => Settings.GetList_BackgroundData();

    /// <summary>Shows the name of the new room.</summary>
    public void ShowPopup_HomeBackground_info(string name) => Confirm("home_Background_info", name);

    private void ShowBackgrounds() => BackgroundScrollController.Show(Rooms.Count, (cell, index) =>
    {
        var view = cell.Get<BackgroundCellView>()!;
        view.SetData(Rooms[index]);
        view.OnClick = BackgroundCellViewSelected;
    });

    private void BackgroundCellViewSelected(BackgroundCellView cell)
    {
        int tapped = cell.thisBackgroundData.Index;
        switch (Settings.GetStatusOfBackground(tapped))
        {
            case HomeStatus_Background.Lock:
                GC_AppScene.ShowOverflowNotice(_texts[cell.thisBackgroundData.HomeSetOpenStage == "" ? "home_Background_InShop" : "home_LockInfo"]);
                break;
            case HomeStatus_Background.Unlock:
                Settings.SetHomeBackgroundIndex(tapped);
                SetEnter(true);
                Refresh<BackgroundCellView>(BackgroundScrollController);
                break;
        }
    }

    private void btnEnterMethod_Background()
    {
        int chosen = Settings.HomeBackgroundIndex;
        if (Rooms.Find(room => room.Index == chosen) is not { } room)
            return;
        int before = Array.IndexOf(Settings.GetBackgroundStatusArray(), HomeStatus_Background.Set);
        if (before >= 0)
            Settings.UpdateStatusOfHomeBackground(before, HomeStatus_Background.Unlock);
        Settings.UpdateStatusOfHomeBackground(chosen, HomeStatus_Background.Set);
        Settings.SetStatusOfHomeBackground();
        Settings.InitHomeBackgroundIndex();
        Confirm("");
        OnBackgorundChanged?.Invoke(room);
        Refresh<BackgroundCellView>(BackgroundScrollController);
        SetEnter(false);
        Report();
    }
}
