using Game.App;
using Game.Framework;

namespace Game.MiniGame;

public sealed partial class TapJobGame_MainManager
{
    public const int RarityRateSum = 10000;
    private const int PaperRate = 8000;
    private const int CoinlessPercent = 30;
    private const float CountDelay = 0.8f;

    private int _newExp;
    private int _newCoins;

    /// <summary>Reduces the time between pieces of dirt, as a fraction.</summary>
    public double TrashTimeRateBonus { get; private set; }

    public double TrashRarityRateBonus { get; private set; }

    // Of 10,000; letters are what lies between gold and their own number
    public int TrashRarityRateN { get; private set; }

    public int TrashRarityRateR { get; private set; }

    public int TrashRarityRateSR { get; private set; }

    /// <summary>Applies the bonuses of the current rank.</summary>
    public void UpdateLvBonus()
    {
        MiniGame_UserInfoTable row = UserInfoManager.UserInfoTable[UserInfoManager.GetUserInfo.Lv];
        TrashTimeRateBonus = row.TrashTimeRateBonus;
        TrashRarityRateBonus = row.TrashRarityRateBonus;
        SetTrashRarityRate(TrashRarityRateBonus);
    }

    /// <summary>Seconds between two pieces of dirt.</summary>
    public float GetTrashCreateTimer() =>
        isPlayingFiverMode ? MiniGameEx.TRASH_TIMERATE_FEVER : (float)(MiniGameEx.TRASH_TIMERATE - MiniGameEx.TRASH_TIMERATE * TrashTimeRateBonus);

    public void SetTrashRarityRate(double bonus)
    {
        int more = (int)(bonus * RarityRateSum);
        TrashRarityRateR = MiniGameEx.TAPGAME_DROPRATE_GOLD + more;
        TrashRarityRateSR = MiniGameEx.TAPGAME_DROPRATE_RAINBOW + more;
        TrashRarityRateN = PaperRate - 2 * more;
    }

    /// <summary>Returns a random kind for the next piece.</summary>
    public int GetTrashRarity()
    {
        int draw = 1 + World.Current.Chance.Next(RarityRateSum);
        return SelectCleaningMode switch
        {
            enumCleaningMode.Fiver_Gold => TrashKind.Gold,
            enumCleaningMode.Fiver_Silver => draw <= 4000 ? TrashKind.Letter : TrashKind.Paper,
            enumCleaningMode.Fiver_Ads => draw <= 3000 ? TrashKind.Letter : TrashKind.Paper,
            _ => draw <= TrashRarityRateSR ? TrashKind.Gold : draw <= TrashRarityRateR ? TrashKind.Letter : TrashKind.Paper,
        };
    }

    /// <summary>Returns the reward for a piece. Some paper contains no coin, except in a fever.</summary>
    public (int Exp, int Coins) GetDropCoinAndGetExp(string trashName)
    {
        int kind = TrashKind.Of(trashName);
        (int exp, int least, int most) = TrashKind.Worth(kind);
        Random chance = World.Current.Chance;
        bool isEmpty = kind == TrashKind.Paper && !isPlayingFiverMode && chance.Next(100) < CoinlessPercent;
        return (exp, isEmpty ? 0 : chance.Next(least, most + 1));
    }

    /// <summary>Gives experience and coins. With sync the server is told, and the unlocks of a new rank are applied immediately.</summary>
    public void AddUserExpAndCoint(int exp, int coins, bool sync) => PPManager.Together(() =>
    {
        _newExp += exp;
        _newCoins += coins;
        initSaveData();                                 // the server may have revoked something
        if (GC_Tutorial is { TutorialIndex: Tutorial_TapGame.Fever } && UserSaveData.Exp + exp >= UserInfoManager.UserInfoTable[UserSaveData.Lv + 1].RankExp)
            exp = 0;                                    // no new rank during this lesson
        if (UserInfoManager.UserAddExp(ref UserSaveData.Lv, ref UserSaveData.Exp, exp))
            isPlayRankUPAnimation = true;
        UserInfoManager.Save_UserInfo(UserSaveData, isPlayRankUPAnimation && sync, sync);
        GiveCoins(coins, sync);
        if (!sync)
            return;
        SceneManager.GetSkinCheck(UserInfoManager.OldUserRank, UserSaveData.Lv, save: true);
        SceneManager.GetRoomCheck(UserInfoManager.OldUserRank, UserSaveData.Lv, save: true);
        if (isPlayRankUPAnimation)
            TakeRankBonus();
    });

    /// <summary>Lets the header count up everything received since the last time.</summary>
    public void RefreshHeader()
    {
        AppScene.HeaderMng?.RefreshHeader_UserRank(isHomeMode: false, _newExp, CountDelay);
        AppScene.HeaderMng?.RefreshHeader_Coin(_newCoins, CountDelay);
        _newExp = 0;
        _newCoins = 0;
    }

    /// <summary>During the lessons coins are held back until the first new rank.</summary>
    private void GiveCoins(int coins, bool sync)
    {
        if (GC_Tutorial is not { isTutorial: true } lesson)
        {
            CoinManager.CoinKeyUpdate_Free(coins, sync);
            return;
        }
        CoinManager.TempCoinValue += coins;
        if (!isPlayRankUPAnimation || lesson.TutorialIndex == Tutorial_TapGame.Buttons)
            return;
        Tutorial_TapGame.SetTutorialIndex(Tutorial_TapGame.Buttons);
        CoinManager.CoinKeyUpdate_Free(CoinManager.TempCoinValue, sync);
        CoinManager.TempCoinValue = 0;
    }

    private void TakeRankBonus()
    {
        UpdateLvBonus();
        GC_Trash.SetTrashCreateTimer(isInitData: false);
    }
}
