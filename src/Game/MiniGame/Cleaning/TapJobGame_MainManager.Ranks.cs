using Game.Backend;

namespace Game.MiniGame;

public sealed partial class TapJobGame_MainManager
{
    /// <summary>True if a new rank has to be announced.</summary>
    public bool isPlayRankUPAnimation { get; set; }

    /// <summary>Announces a new rank as soon as nothing else is going on. Returns true while it waits for that, and she stands still.</summary>
    public bool RankUpCheck()
    {
        if (!isPlayRankUPAnimation || isAutoMode || SelectCleaningMode != enumCleaningMode.Manual)
            return false;
        if (GC_PopupController.isPopupClosing || !Allows(CabinEvent.AnnounceRank))
            return true;
        if (GC_PopupController.isHavePopupShowing)
        {
            IDisposable taps = Taps.Block(this);
            GC_PopupController.PopupClose(isAll: true, taps.Dispose);
            return true;
        }
        isPlayRankUPAnimation = false;
        initSaveData();
        if (UserSaveData.Lv <= UserInfoManager.OldUserRank)
        {
            GC_CharacterMove.isUpdateMove = true;       // the server has revoked it
            return false;
        }
        GC_CharacterMove.isUpdateMove = false;
        GC_Trash.SetTrashCreateUpdate(false);
        C_FeverModeAnim?.PauseAnimation();
        RankUpAnimation();
        if (AWS_APIManager.AWS_APIManagerInstance is { } backend)
            backend.Run(backend.IEnumerator_CreateRankHistory(UserSaveData.Lv, null));
        return true;
    }

    /// <summary>Announces a new rank that the player has missed because he left.</summary>
    private void AnnounceMissedRank()
    {
        if (UserInfoManager.OldUserRank > UserSaveData.Lv)
            UserInfoManager.OldUserRank = 0;            // belongs to another player
        isPlayRankUPAnimation = UserInfoManager.OldUserRank > 0 && UserSaveData.Lv > UserInfoManager.OldUserRank;
    }

    /// <summary>First the rank, with its room if it has one, and then its outfit.</summary>
    private void RankUpAnimation()
    {
        int rank = UserSaveData.Lv;
        SceneManager.RankUpAnimation(rank, () =>
        {
            string skin = SceneManager.GetSkinCheck(UserInfoManager.OldUserRank, rank, save: true);
            SceneManager.GetRoomCheck(UserInfoManager.OldUserRank, rank, save: true);
            UserInfoManager.OldUserRank = 0;
            SceneManager.AnnounceSkin(skin, GoOnAfterRank);
        }, isClosePopup: true);
    }

    private void GoOnAfterRank()
    {
        initSaveData();
        UserInfoManager.Save_UserInfo(UserSaveData, isRankUp: true, sync: true);
        TakeRankBonus();
        if (GC_Tutorial is { TutorialIndex: Tutorial_TapGame.Alone } lesson)
            lesson.Clean_4_1();
        GC_CharacterMove.isUpdateMove = true;
        GC_Trash.SetTrashCreateUpdate(true);
        C_FeverModeAnim?.RestartAnimation();
    }
}
