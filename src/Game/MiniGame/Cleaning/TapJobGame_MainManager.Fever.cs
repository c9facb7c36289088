using Game.App;
using Game.Framework;
using Game.Framework.Util;

namespace Game.MiniGame;

public sealed partial class TapJobGame_MainManager
{
    /// <summary>The save keys of a fever: its kind, its length, and the remaining seconds. A player who leaves can return to it.</summary>
    private static readonly string[] FeverKeys = [PPKey.int_TapJob_FeverMode, PPKey.int_TapJob_FeverModeSecond, PPKey.int_TapJob_FeverModeTimeRemaining];

    private Node? _feverBoard;
    private bool _wasAutoMode;

    /// <summary>True while the board of a fever is there.</summary>
    public bool isPlayingFiverMode => C_FeverModeAnim is not null;

    /// <summary>The board of the current fever. A new day does not interrupt it.</summary>
    public FeverModeAnim? C_FeverModeAnim
    {
        get => field.Exists() ? field : null;
        private set
        {
            field = value;
            SceneManager.isSetCheckChangeDey = value is null;
        }
    }

    /// <summary>Saves a fever before its animation, so that it is not lost if the game ends.</summary>
    public static void SaveFever(enumCleaningMode mode, int seconds) => PPManager.Together(() =>
    {
        PPManager.SetInt(PPKey.int_TapJob_FeverMode, (int)mode, autoSync: true);
        PPManager.SetInt(PPKey.int_TapJob_FeverModeSecond, seconds, autoSync: true);
        PPManager.SetInt(PPKey.int_TapJob_FeverModeTimeRemaining, seconds, autoSync: true);
    });

    public static void ForgetFever() => PPManager.Together(() => Array.ForEach(FeverKeys, key => PPManager.DELETE_KEY(key, autoSync: true)));

    /// <summary>Starts a fever: the floor is swept and filled again, and from then on dirt rains.</summary>
    public void PlayFeverMod(enumCleaningMode mode, int seconds)
    {
        SelectCleaningMode = mode;
        SaveFever(mode, seconds);
        IDisposable taps = Taps.Block(this);
        GC_Trash.SetTrashCreateUpdate(false);
        GC_Trash.Run(GC_Trash.IE_FeverModeTrashAllCleanAndCreate(() =>
        {
            GC_Trash.SetTrashCreateUpdate(true);
            taps.Dispose();
            Create_FeverMode(seconds);
        }));
    }

    /// <summary>Runs the fever, from its start or from where the player left it.</summary>
    public void Create_FeverMode(int seconds)
    {
        UILock(true);
        GC_CharacterMove.EnableBreakTapBtton(false);
        _wasAutoMode = isAutoMode;
        AutoMode_ChangeEvent(mode: false, playSound: false);
        GC_AutoModeEnergy.Enable_AutoModeUI(false);
        PlayTapJobGameBGM(enumTapJobBGM.Fever);
        FeverModeAnim board = HangUpBoard();
        GC_Trash.SetTrashCreateTimer(isInitData: false);
        board.SecondUpdateEvent = new EasyTimer(1f, passed => PPManager.SetInt(PPKey.int_TapJob_FeverModeTimeRemaining,
            PPManager.GetInt(PPKey.int_TapJob_FeverModeTimeRemaining) - (int)passed));
        GC_CharacterMove.CreateMovePositionSetting(null);
        GC_CharacterMove.isUpdateMove = true;
        board.PlayAnimation(seconds, EndFever);
        int passed = PPManager.GetInt(PPKey.int_TapJob_FeverModeSecond) - PPManager.GetInt(PPKey.int_TapJob_FeverModeTimeRemaining);
        if (passed != 0)
            board.GotoAnimationFrame(passed);
    }

    /// <summary>Shows the effects of a fever, for developers.</summary>
    public void Enable_FeverMode(bool isOn)
    {
        if (isOn)
        {
            HangUpBoard().loopLightAnimation();
            PlayTapJobGameBGM(enumTapJobBGM.Fever);
        }
        else
        {
            C_FeverModeAnim = null;
            UITools.Destroy(_feverBoard);
            PlayTapJobGameBGM(enumTapJobBGM.Main);
        }
        GC_Trash.SetTrashCreateTimer(isInitData: false);
    }

    private FeverModeAnim HangUpBoard()
    {
        _feverBoard = TapGameUIObj.AddChildFromAssetbundle("mg_assets", "MiniGame/mg_assets/TemplateFaver/FeverMode")!;
        _feverBoard.Stretch();
        return C_FeverModeAnim = _feverBoard.Get<FeverModeAnim>()!;
    }

    private bool ResumeFever()
    {
        if (!PPManager.HasKey(PPKey.int_TapJob_FeverMode))
            return false;
        SelectCleaningMode = (enumCleaningMode)PPManager.GetInt(PPKey.int_TapJob_FeverMode);
        Create_FeverMode(PPManager.GetInt(PPKey.int_TapJob_FeverModeSecond));
        return true;
    }

    private void EndFever()
    {
        C_FeverModeAnim = null;
        ForgetFever();
        AddUserExpAndCoint(0, 0, sync: true);
        TapJobGame_Trash.UpdateDB();
        SelectCleaningMode = enumCleaningMode.Manual;
        GC_Trash.SetTrashCreateTimer(isInitData: false);
        UILock(false);
        AutoMode_ChangeEvent(_wasAutoMode, playSound: true);
        GC_AutoModeEnergy.Enable_AutoModeUI(_wasAutoMode);
        GC_MainUI.InteractableUIButton(!_wasAutoMode, isAutoMode: true);
        GC_CharacterMove.EnableBreakTapBtton(true);
        if (GC_Tutorial is not { TutorialIndex: Tutorial_TapGame.Fever } lesson)
            return;
        UILock(true);
        lesson.Clean_2_3_FeverEnd();
    }
}
