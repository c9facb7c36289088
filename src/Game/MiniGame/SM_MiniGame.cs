using Game.App;
using Game.Framework;
using Game.Framework.Util;
using Game.Ui;

namespace Game.MiniGame;

/// <summary>The scene of the two mini-games: cleaning a cabin, and the jobs on board. One of them is shown at a time.</summary>
public sealed partial class SM_MiniGame : SceneBaseManager
{
    private const float OpenSeconds = 0.8f;
    private const string UI = "minigame";

    // Set by the scene file
    public TapJobGame_MainManager TapJobGameMainMng = null!;
    public TimeJobGame_MainManager TimeJobGameMainMng = null!;

    /// <summary>The scene's texts.</summary>
    public Dictionary<string, string> CSV_UI { get; private set; } = [];

    /// <summary>For each rank the number that its skin and its room share.</summary>
    public Dictionary<string, string> CSV_RankUpReward { get; private set; } = [];

    /// <summary>True while the player is told to return to the title; that popup cannot be closed.</summary>
    internal bool IsLeavingForTitle => IsRetryShown;

    public override void ActionAfterCSVLoadisComplete()
    {
        if (AppScene.HeaderMng is { } header)
        {
            header.InitHeaderMode_MiniGame();
            header.SetHeaderTitleWorks("", "");
            header.AddBackAction = () => MoveTo(SceneName.Home);        // until one of the games replaces it
        }
        LoadItemData();
        CSV_UI = TextLoader.LoadToDictionary(UI, "MiniGame_UI");
        CSV_RankUpReward = TextLoader.LoadToDictionary(UI, "MiniGame_RankUpReward");
        if (InitSkinAndRoomSaveData())
            SelectMiniGameMode(GlobalData.MiniGame_Mode);
        else
            ShowFailure();
    }

    /// <summary>Shows one game and hides the other.</summary>
    public void SelectMiniGameMode(MiniGameMode mode)
    {
        GlobalData.MiniGame_Mode = mode;
        switch (mode)
        {
            case MiniGameMode.TapJob:
                TimeJobGameMainMng.HideGame();
                TapJobGameMainMng.ShowGame();
                break;
            case MiniGameMode.TimeJob or MiniGameMode.TimeJobPlay:
                TapJobGameMainMng.HideGame();
                TimeJobGameMainMng.ShowGame();          // it hides the loading view itself
                return;
        }
        HideNowLoadingView(OpenSeconds);
    }

    /// <summary>Creates a template on the scene's background.</summary>
    /// <param name="isBackground">If true, it is behind everything else there.</param>
    public Node? Create_MiniGameBackground(string path, bool isBackground)
    {
        Node? made = SceneObject.CanvasBg.AddChild(path);
        if (isBackground && made?.GetBelow<WorldSprite>(includeHidden: true) is { } picture)
            (picture.SortingLayer, picture.Order) = (SortingLayer.Background, 0);
        return made;
    }

    /// <summary>Creates a template from a bundle, as large as the interface.</summary>
    public Node? Create_MiniGameUIPopup(string bundle, string path)
    {
        Node? made = SceneObject.CanvasUI.AddChildFromAssetbundle(bundle, path);
        made?.Stretch();
        return made;
    }

    protected override void OnCreated()
    {
        ShowNowLoadingView(0f);
        PPManager.isPauseEs3Save = true;
        Beginnings.Moved += BeginAgain;
    }

    protected override void OnFocus(bool hasFocus) => Clock.Scale = hasFocus ? 1f : 0f;

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Beginnings.Moved -= BeginAgain;
        Clock.Scale = 1f;
        if (MainEventSystem.Instance is { } gate)
            gate.SetUpdateAction = null;
    }

    private static void BeginAgain() => SceneLoadManager.Instance?.RefreshThisScene();

    private void ShowFailure()
    {
        HideNowLoadingView(OpenSeconds);
        GC_PopupController.ShowPopupText(Popup.S, GlobalText.Text_Info_Title, GlobalText.Get_Common("Err_Data", "データの取得に失敗しました。\n[001]"), GlobalText.Text_btn_close,
            (PopupCallback _) => SceneLoadManager.Instance?.LoadScene(SceneName.Title));
    }
}
