using System.Collections;
using Game.App;
using Game.Framework;
using Game.Framework.Util;

namespace Game.MiniGame;

/// <summary>
/// The tutorial for cleaning: three pieces by hand, a first fever, then free play up to the first new rank, and finally what the buttons are for. Only that
/// rank and the end are saved; a player who leaves earlier starts again.
/// </summary>
public sealed class Tutorial_TapGame : TapJobGameAbstract
{
    public const int Sweeping = 1;
    public const int Fever = 2;
    public const int Alone = 3;
    public const int Buttons = 4;
    public const int Over = TutorialManager.TUTORIAL_END_INDEX;

    private const int LastRank = 2;
    private const float AfterFeverSeconds = 1f;

    /// <summary>The reward for a piece flies to the header, and is counted there.</summary>
    private const float PaySeconds = 1.8f;
    private const float ArrowAbovePiece = 110f;

    private Dictionary<string, string> _words = [];
    private int _swept;

    /// <summary>The current part.</summary>
    public int TutorialIndex { get; private set; } = Over;

    public bool isTutorial => TutorialIndex < Over;

    /// <summary>True if the tutorial is finished. A player above its ranks counts as having finished it.</summary>
    public static bool IsOver =>
        PPManager.GetInt(PPKey.int_Tutorial_TapGame) == Over || UserInfoManager.GetUserInfo.Lv > LastRank;

    private static TutorialNavi Navi => TutorialManager.tutorialNavi!;

    private static HeaderManager Header => AppScene.HeaderMng!;

    private Node Controls => GC_MainUI.TargetObject;

    public int GetTutorialIndex() => TutorialIndex = PPManager.GetInt(PPKey.int_Tutorial_TapGame, Sweeping);

    /// <summary>Saves the player's progress for the next visit.</summary>
    public static void SetTutorialIndex(int value) => PPManager.SetInt(PPKey.int_Tutorial_TapGame, value, autoSync: true);

    public void TutorialStart()
    {
        TapJobGame_MainManager.SelectCleaningMode = enumCleaningMode.Manual;
        TapJobGame_MainManager.ForgetFever();
        _words = TextLoader.LoadToDictionary("tutorial", "Tutorial_TapGame");
        TutorialManager.CreateTutorialNavi();
        EventManager.Instance?.FirebaseLogEvent("tutorial_begin");
        if (TutorialIndex == Buttons)
        {
            Clean_4_1();
            return;
        }
        UserInfoManager.Save_UserInfo(new Json_UserInfo(), isRankUp: false, sync: true);
        GC_TapJobMainMng.initSaveData();
        Header.RefreshHeader_UserRank(isHomeMode: false, 0, 0f);
        Clean_1_1();
    }

    /// <summary>Called when a piece was swept in the first part.</summary>
    public void TrashClean()
    {
        _swept++;
        if (_swept == 1)
            Wait(PaySeconds, Clean_1_3);
        else if (_swept == 3)
            Wait(PaySeconds, Clean_2_1);
    }

    /// <summary>Called at the end of the tutorial's fever.</summary>
    public void Clean_2_3_FeverEnd()
    {
        GC_TapJobMainMng.UILock(true);
        Stroll();
        Run(TalkAfterFever());
    }

    /// <summary>Called after the first new rank was announced.</summary>
    public void Clean_4_1()
    {
        TutorialIndex = Buttons;
        GC_TapJobMainMng.UILock(true);
        Stroll();
        Show(Header.Common_LvMini, AnchorPresets.TopRight);
        Explain(TutorialNavi.NaviPostion.Top, "t_14", () => Explain(TutorialNavi.NaviPostion.Top, "t_15", Clean_4_3));
    }

    private void Clean_1_1()
    {
        TutorialIndex = Sweeping;
        _swept = 0;
        GC_TapJobMainMng.UILock(true);
        Stroll();
        Explain(TutorialNavi.NaviPostion.Center, "t_4", Clean_1_2);
    }

    private void Clean_1_2()
    {
        Explain(TutorialNavi.NaviPostion.Center, "t_5");
        CreateNewButton(0);
    }

    private void Clean_1_3()
    {
        HeaderSpot();
        Explain(TutorialNavi.NaviPostion.Top, "t_6", Clean_1_4);
    }

    private void Clean_1_4()
    {
        Navi.DestroyCreateItem();
        Explain(TutorialNavi.NaviPostion.Center, "t_7");
        CreateNewButton(0);
        CreateNewButton(1);
    }

    private void Clean_2_1()
    {
        TutorialIndex = Fever;
        HeaderSpot();
        Explain(TutorialNavi.NaviPostion.Top, "t_8", () =>
        {
            Navi.DestroyCreateItem();
            Explain(TutorialNavi.NaviPostion.Top, "t_8-2", () => Explain(TutorialNavi.NaviPostion.Top, "t_9", Clean_2_3));
        });
    }

    /// <summary>The highlighted button's bubble offers a single item, which is free.</summary>
    private void Clean_2_3()
    {
        GC_TapJobMainMng.UILock(false);
        Explain(TutorialNavi.NaviPostion.Top, "t_10");
        Node? arrow = null;
        Node button = Navi.SetNaviTarget(Controls.Part("UI_Btns_Right/Btn_fever"), () => arrow?.Destroy(), AnchorPresets.TopRight);
        arrow = Navi.SetNaviArrow(button, TutorialNavi.ArrowDirection.Right);
        button.Get<Btn_ItemUseAnim>()!.StaysOpen = true;
        MiniGameAnime_ItemSelection things = button.Part<MiniGameAnime_ItemSelection>("ItemSelection");
        GC_MainUI.fever_Tutorial(things);
        things.btn_ItemL.GreyedOut(true);
        Navi.SetNaviArrow(things.btn_ItemS.Node, TutorialNavi.ArrowDirection.Buttom, 0f, 190f);
        things.btn_ItemS.Clicked += PointAtUse;
    }

    /// <summary>In this popup only one button is enabled.</summary>
    private void PointAtUse()
    {
        Navi.SetActiveNaviPanle(false);
        Navi.DestroyCreateItem();
        PopUp_Common window = GC_PopupController.GetShowPopupObjct()!.Get<PopUp_Common>()!;
        window.Node.SetActive("Cross", false);
        window.Button_BackgroundCloseinteractable = false;
        Navi.SetNaviArrow_PopupButton(window.GetUIButton(PopupBtnIndex.Btn1).Node);
    }

    private IEnumerator TalkAfterFever()
    {
        using (Taps.Block())
            yield return Waits.Seconds(AfterFeverSeconds);
        Explain(TutorialNavi.NaviPostion.Center, "t_11",
            () => Explain(TutorialNavi.NaviPostion.Center, "t_12", () => Explain(TutorialNavi.NaviPostion.Top, "t_13", Clean_3_1)));
    }

    /// <summary>The player sweeps until the first new rank. The buttons stay locked: the last part explains them.</summary>
    private void Clean_3_1()
    {
        TutorialIndex = Alone;
        Navi.SetActiveNaviPanle(false);
        Navi.DestroyCreateItem();
    }

    private void Clean_4_3()
    {
        GC_TapJobMainMng.UILock(false);
        Show(Controls.Part("Btn_closet"), AnchorPresets.BottomLeft);
        Explain(TutorialNavi.NaviPostion.Top, "t_16", Clean_4_4);
    }

    private void Clean_4_4()
    {
        Show(Controls.Part("UI_Btns_Right/Btn_bell"), AnchorPresets.BottomRight);
        Explain(TutorialNavi.NaviPostion.Top, "t_17", () => Explain(TutorialNavi.NaviPostion.Top, "t_18", Clean_4_6));
    }

    private void Clean_4_6()
    {
        Show(Controls.Part("UI_Btns_Right/Btn_Auto"), AnchorPresets.BottomRight);
        Explain(TutorialNavi.NaviPostion.Center, "t_19",
            () => Explain(TutorialNavi.NaviPostion.Center, "t_20", () => Explain(TutorialNavi.NaviPostion.Center, "t_21", Clean_4_9)));
    }

    private void Clean_4_9()
    {
        Show(Controls.Part("MiningController/Btn_MiningReward"), AnchorPresets.BottomLeft);
        Explain(TutorialNavi.NaviPostion.Buttom, "t_22", () => Explain(TutorialNavi.NaviPostion.Buttom, "t_23", Clean_4_11));
    }

    /// <summary>Gives the coins that are still held back, together with the end of the tutorial.</summary>
    private void Clean_4_11()
    {
        PPManager.TogetherForGood(() =>
        {
            CoinManager.CoinKeyUpdate_Free(CoinManager.TempCoinValue, sync: true);
            SetTutorialIndex(Over);
        });
        TutorialIndex = Over;
        CoinManager.TempCoinValue = 0;
        Header.RefreshHeader_Coin(0, 0f);
        EventManager.Instance?.FirebaseLogEvent("tutorial_complete");
        Navi.DestroyCreateItem();
        GC_TapJobMainMng.UILock(false);
        Navi.SetNaviTarget_HeaderReturnBtn(TutorialManager.DeleteTutorialNavi);
        Explain(TutorialNavi.NaviPostion.Top, "t_24");
    }

    /// <param name="next">Called after a tap anywhere; without it only the highlighted things can be tapped.</param>
    private void Explain(TutorialNavi.NaviPostion place, string key, Action? next = null)
    {
        Navi.SetActiveNaviPanle(true);
        Navi.SetNaviPostion(place, _words[key].BreakLineReplacement());
        Navi.SetFullScreenTapEvent(next);
    }

    private static void Show(Node target, AnchorPresets place) => Navi.SetNaviTarget(target, null, place);

    private static void HeaderSpot()
    {
        Show(Header.Common_LvMini, AnchorPresets.TopRight);
        Navi.SetNaviTarget(Header.Common_Coin, null, AnchorPresets.TopRight, AutoDestroyChildren: false);
    }

    /// <summary>Highlights a piece. When it is taken, the room is shown again and she runs there.</summary>
    private void CreateNewButton(int trashIndex)
    {
        if (GC_Trash.GetRandomTrashTransform(trashIndex) is not { } trash)
            return;
        TrashObject piece = trash.Get<TrashObject>()!;
        piece.SetSortingOrder(SortingLayer.AppUIFront, 400, Layer.UIFront);
        Node place = new Node("Arrow");
        place.SetParent(Navi.GetCreateField, keepWorldPlace: false);
        place.WorldPosition = trash.WorldPosition;
        Navi.SetNaviArrow(place, TutorialNavi.ArrowDirection.Buttom, 0f, ArrowAbovePiece);
        piece.AddEventTrigger(() =>
        {
            Device.Current.Vibrate(Haptic.MediumImpact);
            piece.ResetSetSortingOrder();
            place.Destroy();
            Navi.SetActiveNaviPanle(false, OverlaysEnable: false);
        });
    }

    /// <summary>Lets her walk around freely.</summary>
    private void Stroll()
    {
        GC_Trash.ClearList_Trf_StackTrash();
        GC_CharacterMove.CreateMovePositionSetting(null);
        GC_CharacterMove.isUpdateMove = true;
    }
}
