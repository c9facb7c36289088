using Game.App;
using Game.Framework;

namespace Game.MiniGame;

public enum enumCleaningMode
{
    Manual = 0,
    Auto = 1,
    Fiver_Gold = 10,
    Fiver_Silver = 11,
    Fiver_Ads = 12,
}

public enum enumTapJobBGM
{
    Main = 0,
    AutoMode = 1,
    Fever = 2,
    HelpBell = 3,
}

/// <summary>The cleaning game: whatever happens in the cabin begins here, and here it is decided what excludes what.</summary>
public sealed partial class TapJobGame_MainManager : ExtendedBehaviour<SM_MiniGame>
{
    private static readonly PerWorld<enumCleaningMode> CleaningMode = new();
    private static readonly PerWorld<Json_TapJob_MyRoomStatus> RoomStatus = new(() => new Json_TapJob_MyRoomStatus());

    // Set by the scene file
    public Node TapGameMainObj = null!;
    public Node TapGameUIObj = null!;

    public static enumCleaningMode SelectCleaningMode { get => CleaningMode.Value; set => CleaningMode.Value = value; }

    /// <summary>What she wears, and where she cleans.</summary>
    public static Json_TapJob_MyRoomStatus MyRoomStatus { get => RoomStatus.Value; set => RoomStatus.Value = value; }

    public static string SelectSkinID { get => MyRoomStatus.SkinID; set => MyRoomStatus.SkinID = value; }

    public static string SelectRoomID { get => MyRoomStatus.RoomID; set => MyRoomStatus.RoomID = value; }

    public bool isAutoMode { get; set; }

    public bool isAutoModeClearTras { get; set; }

    /// <summary>The window of the coin box is open.</summary>
    public bool isMiningPopup { get; set; }

    /// <summary>A new rank waits to be told.</summary>
    public bool isPlayRankUPAnimation { get; set; }

    public bool isPlayingFiverMode { get; private set; }

    public bool isPlayBellAnimation { get; set; }

    public Json_UserInfo UserSaveData { get; private set; } = new();

    public TapJobGame_Trash GC_Trash => null!;

    public TapJobGame_MainUI GC_MainUI => null!;

    public TapJobGame_CharacterMove GC_CharacterMove => null!;

    public SpineTapJob_CharacterBase SpineCharacter => null!;

    public SpineTapJob_Manual SpineCharacter_Manual => null!;

    public SpineTapJob_Auto SpineCharacter_Auto => null!;

    public void ShowGame()
    {
    }

    public void HideGame()
    {
    }

    public void LoadMyRoomStatus()
    {
    }

    public void SaveMyRoomStatus()
    {
    }

    public void initSaveData() => UserSaveData = UserInfoManager.GetUserInfo;

    public void MyRoomBackground_Create(string roomId)
    {
    }

    public void PlayWorkBgm()
    {
    }

    public void PlayTapJobGameBGM(enumTapJobBGM kind)
    {
    }

    public void UpdateSkinTalk()
    {
    }

    public void UILock(bool isLock)
    {
    }

    public void AutoMode_ChangeEvent(bool mode, bool playSound)
    {
    }

    public void SaboriAnimation_Create(string roomId)
    {
    }

    public void AddUserExpAndCoint(int exp, int coins, bool sync)
    {
    }

    public void RefreshHeader()
    {
    }

    public void PlayFeverMod(enumCleaningMode mode, int seconds)
    {
    }

    public bool Create_HelpBell(bool isGold, int addExp, int helpChara) => true;
}
