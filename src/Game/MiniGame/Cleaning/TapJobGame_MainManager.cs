using Game.App;
using Game.Framework;
using Game.Framework.Util;
using Game.Ui;

namespace Game.MiniGame;

public enum enumCleaningMode
{
    Manual = 0,
    Auto = 1,
    Fiver_Gold = 10,
    Fiver_Silver = 11,
    Fiver_Ads = 12,
}

/// <summary>
/// The cleaning game. Everything that happens in the cabin starts here, if nothing that excludes it is going on. It is active while the cabin is open.
/// </summary>
public sealed partial class TapJobGame_MainManager : ExtendedBehaviour<SM_MiniGame>
{
    /// <summary>The path of the cabin's sounds.</summary>
    internal const string Sounds = "spine_minigame/minigame_myroom/";

    private static readonly PerWorld<enumCleaningMode> CleaningMode = new();

    // Set by the scene file
    public Node TapGameMainObj = null!;
    public Node TapGameUIObj = null!;

    public static enumCleaningMode SelectCleaningMode { get => CleaningMode.Value; set => CleaningMode.Value = value; }

    /// <summary>True while the popup of the coin box is open.</summary>
    public bool isMiningPopup { get; set; }

    /// <summary>Developers' option to sweep very fast.</summary>
    public bool isBlackMode { get; set; }

    public Json_UserInfo UserSaveData { get; private set; } = new();

    public TapJobGame_Trash GC_Trash => field ??= TapGameMainObj.Get<TapJobGame_Trash>()!;

    public TapJobGame_CharacterMove GC_CharacterMove => field ??= TapGameMainObj.Get<TapJobGame_CharacterMove>()!;

    public TapJobGame_MainUI GC_MainUI => field ??= TapGameUIObj.Part<TapJobGame_MainUI>("MainUI");

    public TapJob_AutoModeEnergy GC_AutoModeEnergy => field ??= TapGameUIObj.Part<TapJob_AutoModeEnergy>("MainUI");

    public TapJobGame_Mining GC_Mining => field ??= TapGameUIObj.GetBelow<TapJobGame_Mining>(includeHidden: true)!;

    /// <summary>Null if the tutorial was already finished when the cabin was opened.</summary>
    public Tutorial_TapGame? GC_Tutorial { get; private set; }

    public SpineTapJob_Manual SpineCharacter_Manual => GC_CharacterMove.SpineCharacter_Manual;

    public SpineTapJob_Auto SpineCharacter_Auto => GC_CharacterMove.SpineCharacter_Auto;

    public SpineTapJob_CharacterBase SpineCharacter => isAutoMode ? SpineCharacter_Auto : SpineCharacter_Manual;

    /// <summary>Everything that is going on now.</summary>
    public CabinState State =>
        When(GC_Trash.isCleanAnimation, CabinState.Cleaning)
        | When(GC_Trash.isStackTrash(), CabinState.Busy)
        | When(SpineCharacter_Manual.isBreakAnimation, CabinState.Break)
        | When(isPlayingFiverMode || SelectCleaningMode >= enumCleaningMode.Fiver_Gold, CabinState.Fever)
        | When(isPlayBellAnimation, CabinState.Bell)
        | When(isAutoMode, CabinState.Auto)
        | When(isPlayRankUPAnimation && !isAutoMode, CabinState.RankUp)
        | When(GC_PopupController.isHavePopupShowing, CabinState.Popup)
        | When(GC_PopupController.isShowCustomPopup, CabinState.Screen)
        | When(isMiningPopup, CabinState.CoinBox)
        | When(SceneLoadManager.Instance?.isSceneLoading == true || SceneManager.IsLeavingForTitle, CabinState.Leaving)
        | When(GC_Tutorial?.isTutorial == true, CabinState.Lesson);

    /// <summary>Whether an event can happen in the current state.</summary>
    public bool Allows(CabinEvent what) => CabinRules.Allow(what, State);

    /// <summary>The reason why no item can be used now; null if it can.</summary>
    public string? WhyNoItemNow => Allows(CabinEvent.UseItem) ? null : SceneManager.CSV_UI["Event_Running"];

    /// <summary>Opens the cabin as it was left, with all the dirt that has come since.</summary>
    public void ShowGame()
    {
        GlobalData.MiniGame_Mode = MiniGameMode.TapJob;
        Enabled = true;
        TapGameMainObj.Active = true;
        TapGameUIObj.Active = true;
        GC_Trash.Init_TrashCreateArea();
        Dress(SpineCharacter_Manual, "mg_spine_neko", "Spine_characterNeko");
        Dress(SpineCharacter_Auto, "mg_spine_neko_auto", "Spine_characterAuto");
        isAutoMode = false;
        GC_MainUI.OnEnableEvent();
        LoadMyRoomStatus();
        MyRoomBackground_Create(SelectRoomID);
        SpineCharacter_Manual.Spine_SetSkin(SelectSkinID);
        UpdateSkinTalk();
        initSaveData();
        AnnounceMissedRank();
        GC_Tutorial = Tutorial_TapGame.IsOver ? null : Get<Tutorial_TapGame>();
        if (GC_Tutorial is { } lesson)
        {
            lesson.GetTutorialIndex();
            lesson.TutorialStart();
        }
        else
        {
            UIButton help = AppScene.HeaderMng!.Scene02_header_tutorialbtn;
            help.SetListener(() => TutorialManager.TutorialPopup("works_tutorial", complete: true));
        }
        GC_Trash.Init_CreateTrash();
        GC_CharacterMove.SetMoveArea();
        GC_CharacterMove.isUpdateMove = true;
        if (!ResumeFever())
            PlayTapJobGameBGM(enumTapJobBGM.Main);
    }

    public void HideGame() => Enabled = false;

    /// <summary>Reads the player's rank from the save.</summary>
    public void initSaveData() => UserSaveData = UserInfoManager.GetUserInfo;

    /// <summary>Locks the buttons around the cabin. During a fever they stay locked until its end.</summary>
    public void UILock(bool isLock)
    {
        if (!isLock && !Allows(CabinEvent.Unlock))
            return;
        SceneManager.SceneObject.CanvasUI!.GetOrAdd<Group>().BlocksTaps = !isLock;      // what lies behind the buttons can be swept
        LockButtons(isLock);
    }

    protected override void OnUpdate(float delta)
    {
        Device.Current.KeepAwake(this, isAutoMode && GC_AutoModeEnergy.isAutoModeEnergy);
        if (!isMiningPopup)
            RankUpCheck();
    }

    /// <summary>
    /// The cabin always closes here, by the door or with the whole scene. Its parts clean up when they are hidden; this cleans up what reaches beyond them.
    /// Saved states continue when it opens again.
    /// </summary>
    protected override void OnDisabled()
    {
        Device.Current.KeepAwake(this, false);
        TutorialManager.DeleteTutorialNavi();
        StopVoice();
        SelectCleaningMode = enumCleaningMode.Manual;
        if (TapGameUIObj.Exists() && TapGameUIObj.Active)
            ClearRoom();                                // otherwise it has been destroyed with the scene
        AppScene.HeaderMng?.UILock(false, false);
    }

    private void ClearRoom()
    {
        isPlayBellAnimation = false;
        C_FeverModeAnim = null;
        UILock(false);
        RefreshHeader();                                // what she was still sweeping is already paid
        GC_MainUI.CloseCloset();
        MyRoomBackground_Destroy();
        SaboriAnimation_Destroy();
        TapGameMainObj.Active = false;
        TapGameUIObj.Active = false;
    }

    private void LockButtons(bool isLocked)
    {
        bool isHeaderLocked = isLocked || !Allows(CabinEvent.Leave);
        AppScene.HeaderMng?.UILock(isHeaderLocked, isHeaderLocked);
        GC_MainUI.InteractableUIButton(!isLocked, isAutoMode: false);
    }

    private static CabinState When(bool isSo, CabinState state) => isSo ? state : CabinState.Idle;

    private static void Dress(SpineTapJob_CharacterBase character, string bundle, string template) =>
        character.Spine_SkAnimation ??= character.Node.AddChildFromAssetbundle(bundle, $"MiniGame/{bundle}/Template/{template}")?.GetBelow<Puppet>(includeHidden: true);
}
