using Game.Backend;

namespace Game.MiniGame;

public sealed partial class TapJobGame_MainManager
{
    /// <summary>A new rank waits to be told.</summary>
    public bool isPlayRankUPAnimation { get; set; }

    /// <summary>Tells a new rank as soon as nothing else goes on; true while one waits for that, and she stands still.</summary>
    public bool RankUpCheck()
    {
        if (!isPlayRankUPAnimation || isAutoMode || SelectCleaningMode != enumCleaningMode.Manual)
            return false;
        if (GC_PopupController.isPopupClosing || !Allows(CabinEvent.TellRank))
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
            GC_CharacterMove.isUpdateMove = true;       // the server has taken it back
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

    /// <summary>Whoever left before he was told his new rank is told it now.</summary>
    private void RememberUntoldRank()
    {
        if (UserInfoManager.OldUserRank > UserSaveData.Lv)
            UserInfoManager.OldUserRank = 0;            // another player's
        isPlayRankUPAnimation = UserInfoManager.OldUserRank > 0 && UserSaveData.Lv > UserInfoManager.OldUserRank;
    }

    /// <summary>First the rank, then the outfit that comes with it. Rooms wait in the wardrobe.</summary>
    private void RankUpAnimation()
    {
        int rank = UserSaveData.Lv;
        SceneManager.RankUpAnimation(rank, () =>
        {
            string skin = SceneManager.GetSkinCheck(UserInfoManager.OldUserRank, rank, save: true);
            SceneManager.GetRoomCheck(UserInfoManager.OldUserRank, rank, save: true);
            UserInfoManager.OldUserRank = 0;
            if (skin == "")
                GoOnAfterRank();
            else
                SceneManager.SkinGetAnimation(isSkinGet: true, skin, GoOnAfterRank, isClosePopup: true);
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
