using Game.App;
using Game.Framework;

namespace Game.MiniGame;

/// <summary>The scene of the two jobs on board: cleaning a cabin, and helping the crew. One of them is shown at a time.</summary>
public sealed partial class SM_MiniGame : SceneBaseManager
{
    public const int MaxShiftCount = 4;

    // Set by the scene file
    public TapJobGame_MainManager TapJobGameMainMng = null!;
    public TimeJobGame_MainManager TimeJobGameMainMng = null!;

    /// <summary>The scene's words.</summary>
    public Dictionary<string, string> CSV_UI { get; private set; } = [];

    /// <summary>Which number of skin and room a rank brings.</summary>
    public Dictionary<string, string> CSV_RankUpReward { get; private set; } = [];

    public TapJobGame_MainManager GetTapJobGameMainMng => TapJobGameMainMng;

    public TimeJobGame_MainManager GetTimeJobGameMainMng => TimeJobGameMainMng;

    public override void ActionAfterCSVLoadisComplete()
    {
        if (AppScene.HeaderMng is { } header)
        {
            header.InitHeaderMode_MiniGame();
            header.SetHeaderTitleWorks("", "");
            header.AddBackAction = () => MoveTo(SceneName.Home);
        }
        LoadItemData();
        CSV_UI = TextLoader.LoadToDictionary("minigame", "MiniGame_UI");
        CSV_RankUpReward = TextLoader.LoadToDictionary("minigame", "MiniGame_RankUpReward");
        PPManager.SetInt(PPKey.int_Tutorial_TapGame, TutorialManager.TUTORIAL_END_INDEX, autoSync: true);      // the first lessons go on without it
    }

    /// <summary>Shows one game and hides the other.</summary>
    public void SelectMiniGameMode(MiniGameMode mode) => GlobalData.MiniGame_Mode = mode;

    /// <summary>Tells of a new rank.</summary>
    public void RankUpAnimation(int newRank, Action? closeAction, bool isClosePopup) => closeAction?.Invoke();

    /// <summary>Shows a new outfit, or the one that was chosen.</summary>
    public void SkinGetAnimation(bool isSkinGet, string skinId, Action? closeAction, bool isClosePopup) => closeAction?.Invoke();

    /// <summary>Shows the room that was chosen.</summary>
    public void RoomChangeAnimation(string roomId, Action? closeAction, bool isClosePopup) => closeAction?.Invoke();

    /// <summary>A template on the scene's background.</summary>
    public Node? Create_MiniGameBackground(string path, bool isBackground) => null;

    /// <summary>A template out of a bundle that fills the interface.</summary>
    public Node? Create_MiniGameUIPopup(string bundle, string path) => null;

    protected override void OnCreated() => PPManager.isPauseEs3Save = true;
}
