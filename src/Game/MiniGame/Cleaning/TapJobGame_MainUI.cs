using System.Collections;
using Game.App;
using Game.Engagement;
using Game.Framework;
using Game.Ui;

namespace Game.MiniGame;

/// <summary>The buttons around the cabin: items and the wardrobe.</summary>
public sealed partial class TapJobGame_MainUI : TapJobGameAbstract
{
    private const string Fever = "UI_Btns_Right/Btn_fever";
    private const string Bell = "UI_Btns_Right/Btn_bell";
    private const int AnyHelper = -1;

    /// <summary>Buttons that are disabled while anything special is going on; some of them also while 發條小滿 works.</summary>
    private static readonly (string Path, bool RestsInAutoMode)[] Buttons =
    [
        ($"{Fever}/Btn_Img", true),
        ($"{Bell}/Btn_Img", true),
        ("Btn_closet", true),
        ("UI_Btns_Right/Btn_Auto/btn_off", false),
        ("MiningController/Btn_MiningReward", false),
    ];

    public Node TargetObject = null!;                   // set by the scene file

    /// <summary>True while the wardrobe hides the room.</summary>
    public bool isShowFullViewMenu { get; set; }

    /// <summary>Called when the game is shown.</summary>
    public void OnEnableEvent()
    {
        TargetObject.Active = true;
        InitBtnSetting_bell();
        InitBtnSetting_fever();
        TargetObject.Part<UIbtn_Door>("Door").OnEnableEvent_TapGame();
        SetHeader();
    }

    public void SetHeader()
    {
        if (AppScene.HeaderMng is not { } header)
            return;
        header.SetHeaderTitleWorks(SceneManager.CSV_UI["tapjob_header_main"], SceneManager.CSV_UI["tapjob_header_main_sub"]);
        header.Scene02_header_tutorialbtn.Node.Active = true;
        header.AddBackAction = () => SceneLoadManager.Instance?.LoadScene(SceneName.Home);
    }

    /// <param name="isAutoMode">If true, the switch itself and the coin box stay as they are.</param>
    public void InteractableUIButton(bool isInteractable, bool isAutoMode)
    {
        if (!isInteractable)
        {
            TargetObject.Part<Btn_ItemUseAnim>(Fever).FukidashiClose();
            TargetObject.Part<Btn_ItemUseAnim>(Bell).FukidashiClose();
        }
        foreach ((string path, bool restsInAutoMode) in Buttons)
        {
            if (restsInAutoMode || !isAutoMode)
                TargetObject.Part<UIButton>(path).GreyedOut(!isInteractable);
        }
    }

    public void InitBtnSetting_bell()
    {
        MiniGameAnime_ItemSelection bells = TargetObject.Part<MiniGameAnime_ItemSelection>($"{Bell}/ItemSelection");
        bells.Setting_BtnItemL(AppItemKey.appitem_bell_gold, () => CreateUseItemPopup(AppItemKey.appitem_bell_gold, () => Ring(isGold: true)));
        bells.Setting_BtnItemS(AppItemKey.appitem_bell_silver, () => CreateUseItemPopup(AppItemKey.appitem_bell_silver, () => Ring(isGold: false)));
    }

    public void InitBtnSetting_fever()
    {
        MiniGameAnime_ItemSelection fevers = TargetObject.Part<MiniGameAnime_ItemSelection>($"{Fever}/ItemSelection");
        fevers.Setting_BtnItemL(AppItemKey.appitem_fever_ex,
            () => CreateUseItemPopup(AppItemKey.appitem_fever_ex, () => Sweep(AppItemKey.appitem_fever_ex, enumCleaningMode.Fiver_Gold, MiniGameEx.ITEM_FEVER_EX_TIME)));
        fevers.Setting_BtnItemS(AppItemKey.appitem_fever_normal,
            () => CreateUseItemPopup(AppItemKey.appitem_fever_normal, () => Sweep(AppItemKey.appitem_fever_normal, enumCleaningMode.Fiver_Silver, MiniGameEx.ITEM_FEVER_NORMA_TIME)));
    }

    /// <summary>The bubble of the first fever, which is free.</summary>
    public void fever_Tutorial(MiniGameAnime_ItemSelection itemSelection)
    {
        itemSelection.Setting_BtnItemL(AppItemKey.appitem_fever_ex, () => { }, count: 0);
        itemSelection.Setting_BtnItemS(AppItemKey.appitem_fever_normal, () => Run(BeginLessonFever()), count: 1);
    }

    /// <summary>Asks whether to use an item. The action is called after the popup has closed.</summary>
    public void CreateUseItemPopup(string itemKey, Action useAction) => Run(AskAndUse(itemKey, useAction));

    private IEnumerator AskAndUse(string itemKey, Action useAction)
    {
        Answer<bool> uses = AskForUse(itemKey, isTutorial: false, out bool hasEnough);
        uses.WhyNotNow = () => hasEnough ? GC_TapJobMainMng.WhyNoItemNow : GlobalText.Get_Common("ShortOfItem");
        if (!hasEnough)
            uses.Window.SetBtn_NotActive(PopupBtnIndex.Btn1, buttonClickOFF: false, "cancel");
        yield return uses;
        if (!uses)
            yield break;
        GC_CharacterMove.isUpdateMove = false;
        yield return Waits.While(() => uses.Window.Exists());
        useAction();
    }

    private IEnumerator BeginLessonFever()
    {
        Answer<bool> uses = AskForUse(AppItemKey.appitem_fever_normal, isTutorial: true, out _);
        uses.Window.SetBtn_NotActive(PopupBtnIndex.BtnClose, buttonClickOFF: true, "cancel");
        yield return Waits.While(() => uses.Window.Exists());
        GC_Trash.SetTrashCreateUpdate(true);
        GC_TapJobMainMng.PlayFeverMod(enumCleaningMode.Fiver_Silver, MiniGameEx.ITEM_FEVER_NORMA_TIME);
    }

    private Answer<bool> AskForUse(string itemKey, bool isTutorial, out bool hasEnough)
    {
        Answer<bool> uses = GC_PopupController.Ask(SceneManager.CSV_UI["popup_title_useitem"], no: "btn_cancel", yes: "btn_use", size: Popup.M, body: Template.Of("UseSingleItem"));
        hasEnough = uses.Window.TemplateObject!.Get<UseSingleItem>()!.Init_UseItem(itemKey, 1, isTutorial);
        return uses;
    }

    /// <summary>Saves the item and its effect together, for good: the server cannot revoke a fever that the player has seen.</summary>
    private void Sweep(string itemKey, enumCleaningMode mode, int seconds)
    {
        PPManager.TogetherForGood(() =>
        {
            AppItemMnager.RemoveItemValue(itemKey, 1, sync: true);
            TapJobGame_MainManager.SaveFever(mode, seconds);
            MissionManager.AddMissionCount(enumMissionPlace.Fever, 1, sync: true);
        });
        InitBtnSetting_fever();
        GC_TapJobMainMng.PlayFeverMod(mode, seconds);
    }

    private void Ring(bool isGold)
    {
        PPManager.TogetherForGood(() =>
        {
            AppItemMnager.RemoveItemValue(isGold ? AppItemKey.appitem_bell_gold : AppItemKey.appitem_bell_silver, 1, sync: true);
            MissionManager.AddMissionCount(enumMissionPlace.CallBell, 1, sync: true);
            GC_TapJobMainMng.Create_HelpBell(isGold, isGold ? MiniGameEx.ITEM_BELL_GOLD_EXP : MiniGameEx.ITEM_BELL_SILVER_EXP, AnyHelper);
        });
        InitBtnSetting_bell();
    }
}
