using Game.App;
using Game.Framework;

namespace Game.MiniGame;

/// <summary>Full-screen announcements of both games: a new rank, outfit or room.</summary>
public sealed partial class SM_MiniGame : IBackKeyScene
{
    private const float RoomScale = 1.3f;
    private const float NoticeDelay = 0.2f;
    private const int FirstOfNewSkins = 11;

    private Node? _rankPopup;
    private Node? _skinPopup;

    /// <summary>An outfit's picture from the wardrobe.</summary>
    public static Sprite? SkinPicture(string skinId)
    {
        string kind = MiniGameEx.NumberOf(skinId, MiniGameEx.Skin) >= FirstOfNewSkins ? "skin_new/Atlas_Closet_Skin_New" : "skin/Atlas_Closet_Skin";
        return AssetBundleLoader.Load<Sprite>($"mg_atlas_closet_{kind.Split('/')[0]}", $"MiniGame/mg_atlas_closet_{kind}/works_{skinId}");
    }

    /// <summary>A room's picture from the wardrobe.</summary>
    public static Sprite? RoomPicture(string roomId) => AssetBundleLoader.Load<Sprite>("mg_atlas_closet_bg",
        $"MiniGame/mg_atlas_closet_bg/Atlas_Closet_Bg/works_closet_{roomId.Replace("room_", "bg_", StringComparison.Ordinal)}");

    /// <summary>Announces a new rank. The action is called when the player has closed it.</summary>
    /// <param name="isClosePopup">True if nothing else is open below it.</param>
    public void RankUpAnimation(int newRank, Action? closeAction, bool isClosePopup)
    {
        if (AssetBundleLoader.Load<Template>("statusup_popup", "Popup/statusup_popup/StatusUP_Popup") is not { } template)
        {
            closeAction?.Invoke();
            return;
        }
        Node popup = _rankPopup = GC_PopupController.ShowCustomPopup(template);
        Device.Current.Vibrate(Haptic.Failure);
        StatusUP window = popup.Get<StatusUP>()!;
        window.startNekoRankUPAnim(UserInfoManager.OldUserRank, newRank, "");
        window.CloseTapAction = () => Close(popup, closeAction, isClosePopup);
        if (newRank == UserInfoManager.MaxUserRank)
            Wait(NoticeDelay, () => GC_AppScene.ShowOverflowNotice(CSV_UI["OverflowNotice_Rank100"].BreakLineReplacement()));
    }

    /// <summary>Announces the outfit that comes with a new rank, if there is one: from rank 20 on there are only rooms.</summary>
    public void AnnounceSkin(string skinId, Action goOn)
    {
        if (TitleOf("TapJobGame_SkinData", skinId) == "")
            goOn();
        else
            SkinGetAnimation(isSkinGet: true, skinId, goOn, isClosePopup: true);
    }

    /// <summary>Shows an outfit that is new, or was chosen.</summary>
    public void SkinGetAnimation(bool isSkinGet, string skinId, Action? closeAction, bool isClosePopup)
    {
        Device.Current.Vibrate(Haptic.LightImpact);
        string detail = isSkinGet ? CSV_UI.GetValueOrDefault("SkinGetDescription", "") : "";
        _skinPopup = ShowThing(isSkinGet, SkinPicture(skinId), TitleOf("TapJobGame_SkinData", skinId), detail, 1f, skinId, closeAction, isClosePopup);
    }

    /// <summary>Shows the room that was chosen.</summary>
    public void RoomChangeAnimation(string roomId, Action? closeAction, bool isClosePopup) =>
        ShowThing(isSkinGet: false, RoomPicture(roomId), TitleOf("TapJobGame_RoomData", roomId), "", RoomScale, "", closeAction, isClosePopup);

    /// <summary>
    /// Closes an announcement first, then the bubble with the items to use. While wages are counted, the key speeds that up, and then closes them.
    /// </summary>
    bool IBackKeyScene.CloseByBackKey()
    {
        if (_rankPopup.Exists())
            _rankPopup.Get<StatusUP>()!.Btn_CloseTap_Click();
        else if (_skinPopup.Exists())
            _skinPopup.Get<SkinGetPopup>()!.Btn_CloseTap_Click();
        else if (SceneObject.CanvasUI?.GetBelow<Result_Popup>() is { } wages)
            wages.CloseByBackKey();
        else if (Tree.All<Btn_ItemUseAnim>().Find(button => button is { isShowFukidashi: true, StaysOpen: false }) is { } open)
            open.FukidashiClose();
        else
            return false;
        return true;
    }

    internal static string TitleOf(string sheet, string id) => TextLoader.Load<ClosetCSVData>(UI, sheet).Find(row => row.ID == id)?.Title ?? "";

    private static Node ShowThing(bool isSkinGet, Sprite? picture, string title, string detail, float scale, string skinId, Action? closeAction, bool isClosePopup)
    {
        Node popup = GC_PopupController.ShowCustomPopup("SkinGet_Popup");
        SkinGetPopup window = popup.Get<SkinGetPopup>()!;
        window.PlayAnimation(isSkinGet, picture, title, detail, scale, skinId);
        window.CloseTapAction = () => Close(popup, closeAction, isClosePopup);
        return popup;
    }

    private static void Close(Node popup, Action? closeAction, bool isClosePopup)
    {
        Node? closed = popup;
        if (isClosePopup)
            GC_PopupController.CloseCustomPopup(ref closed);
        else
            popup.Destroy();
        closeAction?.Invoke();
    }
}
