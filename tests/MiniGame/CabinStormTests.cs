using Game.App;
using Game.Framework;
using Game.MiniGame;
using Game.Ui;

namespace Tests;

/// <summary>
/// Everything that can happen in the cabin is started, interrupted and left in random order. When all of it has ended, the cabin works as on the first day.
/// </summary>
public sealed class CabinStormTests : SweeperTest
{
    private const int Steps = 60;

    public CabinStormTests() : base(rank: 8)
    {
        PPManager.SetString(PPKey.string_AppTutorial_Complete, "1111");
        foreach (string item in (string[])[AppItemKey.appitem_fever_ex, AppItemKey.appitem_bell_gold, AppItemKey.appitem_adskip])
            AppItemMnager.AddItemValue(item, 99, sync: false);
    }

    private static TapJobGame_MainManager Cabin => Tree.Find("SceneManager/TapJob")!.Get<TapJobGame_MainManager>()!;

    private static PopupController Popups => AppScene.Popup!;

    private static HeaderManager Header => AppScene.HeaderMng!;

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void AfterAnyEveningTheCabinWorks(int seed)
    {
        var chance = new Random(seed);
        var done = new List<string>();
        (string Name, Action Do)[] all =
        [
            ("sweep", () => Sweep(chance)),
            ("rest", () => Cabin.GC_CharacterMove.BreakTapBtton.Get<UIButton>()!.Click()),
            ("fever", () => Use("Btn_fever")),
            ("bell", () => Use("Btn_bell")),
            ("auto on", () => Click("UI_Btns_Right/Btn_Auto/btn_off")),
            ("auto off", () => Click("UI_Btns_Right/Btn_Auto/btn_on")),
            ("wardrobe", () => Click("Btn_closet")),
            ("basket", () => Click("MiningController/Btn_MiningReward")),
            ("lunch", () => Cabin.TapGameUIObj.Part<TapJobGame_FeverPresentBox>("PresentBox").Create_FeverPresentBox(0f)),
            ("eat", Eat),
            ("door", () => Click("Door/Picture")),
            ("back", () => Click(Header.Scene_header_btn_back)),
            ("window", () => Popups.GetShowPopupObjct()?.Get<PopUp_Common>()?.Btn_Click_Event(chance.Next(2) == 0 ? (int)PopupCallback.Button1 : (int)PopupCallback.ButtonClose)),
            ("rank", () => Cabin.AddUserExpAndCoint(4000, 0, sync: true)),
        ];
        Enter();
        for (int i = 0; i < Steps; i++)
        {
            (string name, Action act) = all[chance.Next(all.Length)];
            done.Add(name);
            if (Scenes.Active != "MiniGame" || GlobalData.MiniGame_Mode != MiniGameMode.TapJob)
                Enter();
            if (Taps.Enabled)
                act();
            Wait(chance.NextDouble() * chance.Next(1, 9));
        }
        string course = string.Join(", ", done);
        ComeToRest();
        Assert.True(Header.Menu_btn_home.IsInteractable && !Header.Menu_btn_home.IsGreyedOut, course);
        foreach (string path in (string[])["Door/Picture", "Btn_closet", "UI_Btns_Right/Btn_bell/Btn_Img", "MiningController/Btn_MiningReward"])
            Assert.True(Control(path) is { IsInteractable: true, IsGreyedOut: false }, $"{path}: {course}");
        Assert.True(AudioManager.AudioManagerInstance!.PlayingSounds.All(sound => sound.Loops == 1 || sound.AudioID == "bgm/works_bgm"), course);
        PPManager.SetString(PPKey.string_TapJob_Trash, "0");
        Cabin.GC_Trash.Init_CreateTrash();
        int before = PPManager.GetInt(PPKey.int_Mission_Garbage);
        Sweep(chance);
        Until(() => PPManager.GetInt(PPKey.int_Mission_Garbage) > before);
    }

    private static UIButton Control(string path) => Cabin.GC_MainUI.TargetObject.Part<UIButton>(path);

    private static void Click(string path)
    {
        if (Cabin.SceneManager.SceneObject.CanvasUI!.Get<Group>() is not { BlocksTaps: false })
            Click(Control(path));
    }

    private static void Click(UIButton button)
    {
        if (button.Node.ActiveInTree && button.IsInteractable && !Popups.isHavePopupShowing && !Popups.isShowCustomPopup)
            button.Click();
    }

    /// <summary>Uses the better item in a speech bubble, and says yes.</summary>
    private void Use(string button)
    {
        if (Popups.isHavePopupShowing || Popups.isShowCustomPopup || Control($"UI_Btns_Right/{button}/Btn_Img") is not { IsInteractable: true })
            return;
        Cabin.GC_MainUI.TargetObject.Part<MiniGameAnime_ItemSelection>($"UI_Btns_Right/{button}/ItemSelection").btn_ItemL.Click();
        Answer(PopupCallback.Button1);
    }

    private void Eat()
    {
        if (Popups.isHavePopupShowing || Tree.First<FeverModeChanceAnim>() is not { } lift)
            return;
        Click(lift.Box_Btn);
        Answer(PopupCallback.BtnTicket);
    }

    private void Answer(PopupCallback button)
    {
        Wait(0.6);
        Popups.GetShowPopupObjct()?.Get<PopUp_Common>()?.Btn_Click_Event((int)button);
    }

    private static void Sweep(Random chance)
    {
        NodeList pieces = Cabin.GC_Trash.GetParentPanel.Children;
        if (pieces.Count > 0)
            ((IPointerEnter)pieces[chance.Next(pieces.Count)].Get<TrashObject>()!).OnPointerEnter(null!);
    }

    private void Enter()
    {
        GlobalData.MiniGame_Mode = MiniGameMode.TapJob;
        Until(() => SceneLoadManager.Instance is { IsOnTheWay: false });
        SceneLoadManager.Instance!.LoadScene(SceneName.MiniGame);
        Until(() => Scenes.Active == "MiniGame" && Taps.Enabled && Cabin.TapGameMainObj.Active);
    }

    /// <summary>Closes everything that is open, and waits for what ends by itself.</summary>
    private void ComeToRest()
    {
        for (int i = 0; i < 60; i++)
        {
            if (Scenes.Active != "MiniGame" || GlobalData.MiniGame_Mode != MiniGameMode.TapJob)
                Enter();
            Popups.GetShowPopupObjct()?.Get<PopUpManager>()?.PressCloseButton();
            Tree.First<StatusUP>()?.Btn_CloseTap_Click();
            Tree.First<SkinGetPopup>()?.Btn_CloseTap_Click();
            if (Cabin.GC_MainUI.isShowFullViewMenu)
                Cabin.GC_MainUI.CloseCloset();
            if (Cabin.isAutoMode)
                Click("UI_Btns_Right/Btn_Auto/btn_on");
            Wait(1);
        }
    }
}
