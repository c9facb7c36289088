using System.Collections;
using Game.Framework;

namespace Game.App;

/// <summary>
/// The back key does what the player expects at that moment: it closes what is open; otherwise it presses the back button. If there is none, it leaves full
/// screen, or asks whether to quit. A scene reports what it has open through <see cref="IBackKeyScene"/>.
/// </summary>
public sealed class BackKeyManager : ExtendedBehaviour
{
    private const string BackKey = "Escape";

    /// <summary>Somebody who presses the key again this soon is on his way back: it neither leaves full screen nor asks whether to quit.</summary>
    private const float SlipSeconds = 0.5f;

    private static readonly Singleton<BackKeyManager> One = new();

    /// <summary>For each scene, the steps that are tried in turn until one has done something. All other scenes use the last row.</summary>
    private static readonly (SceneName Scene, Func<BackKeyManager, bool>[] Steps)[] Rules =
    [
        (SceneName.StorySelect, [key => key.IsStorySelectLesson(), key => AnswerPopup(), key => key.CloseHomeMenu(), key => key.CloseInScene(),
            key => key.BackOrQuit()]),
        (SceneName.Shop, [key => AnswerPopup(), key => key.CloseHomeMenu(), key => key.BackOrQuit()]),
        (SceneName.Home, [key => AnswerPopup(), key => key.CloseInScene(), key => key.CloseHomeMenu(), key => key.LeaveScene(), key => key.BackOrQuit()]),
        (SceneName.MiniGame, [key => !Taps.Enabled, key => AnswerPopup(), key => key.CloseHomeMenu(), key => key.CloseInScene(), key => key.BackOrQuit()]),
        (SceneName.Load, [key => AnswerPopup()]),
        (SceneName.Title, [key => key.CloseInScene(), key => AnswerPopup(), key => key.BackOrQuit()]),
        (SceneName.StoryGame, [key => AnswerPopup(), key => key.CloseInScene(), key => key.LeaveScene()]),
        (SceneName.CampaignBonus, [key => AnswerPopup(), key => key.CloseInScene(), key => key.LeaveScene()]),
        (SceneName.Gacha, [key => key.CloseInScene(), key => AnswerPopup(), key => key.CloseHomeMenu(), key => key.BackOrQuit()]),
        (SceneName.None, [key => AnswerPopup(), key => key.CloseInScene(), key => key.CloseHomeMenu(), key => key.BackOrQuit()]),
    ];

    private SceneName _scene;
    private float _sincePressed = SlipSeconds;

    public static BackKeyManager? Instance => One.Instance;

    /// <summary>Something that covers the whole scene. While it is open, the key only affects this, and popups that it has opened.</summary>
    public IBackKeyScene? Cover { get; set; }

    private static IBackKeyScene? OpenScene => Tree.Tagged(GlobalData.Tag_SceneManager)?.Get<IBackKeyScene>();

    protected override void OnCreated() => One.Claim(this);

    protected override void OnStart() => Scenes.Loaded += SceneLoaded;

    protected override void OnDestroyed() => Scenes.Loaded -= SceneLoaded;

    protected override void OnUpdate(float delta)
    {
        _sincePressed += delta;
        if (!Input.KeyDown(BackKey))
            return;
        GoBack();
        _sincePressed = 0f;
    }

    private void GoBack()
    {
        if (Cover is Component component && component.Exists())
        {
            if (!Cover.CloseByBackKey())
                AnswerPopup();
            return;
        }
        if (SceneLoadManager.Instance is { IsOnTheWay: true })
        {
            AnswerPopup();
            return;
        }
        int rule = Array.FindIndex(Rules, row => row.Scene == _scene);
        foreach (Func<BackKeyManager, bool> step in Rules[rule < 0 ? ^1 : rule].Steps)
        {
            if (step(this))
                return;
        }
    }

    private static bool LeaveFullScreen()
    {
        bool wasOn = FullScreen.IsOn;
        if (wasOn)
            FullScreen.IsOn = false;
        return wasOn;
    }

    private static IEnumerator AskToQuit()
    {
        Answer<bool> leaves = GC_PopupController.Ask(GlobalText.Get_Common("Info_Title"), GlobalText.Get_Common("Quit_Text"));
        yield return leaves;
        if (leaves)
            Device.Current.Quit();
    }

    /// <summary>Popups are on top of everything else. The key does the same as the popup's close button, which may be nothing.</summary>
    private static bool AnswerPopup()
    {
        if (GC_PopupController.GetShowPopupObjct()?.Get<PopUpManager>() is not { } popup)
            return GC_PopupController.isPopupClosing;
        if (Taps.Enabled)
            popup.PressCloseButton();
        return true;
    }

    private void SceneLoaded(string name) => _scene = SceneLoadManager.GetActiveSceneName();

    private bool IsStorySelectLesson() => PPManager.GetInt(PPKey.int_Tutorial_StorySelect) is 21 or 22;

    private bool CloseInScene() => OpenScene?.CloseByBackKey() ?? false;

    private bool LeaveScene() => OpenScene?.LeaveByBackKey() ?? false;

    private bool CloseHomeMenu()
    {
        if (AppScene.HeaderMng?.go_Popup_HomeMenu is not { } menu || !menu.Exists())
            return false;
        menu.Get<IHomeMenu>()?.CloseByBackKey();
        return true;
    }

    private bool BackOrQuit()
    {
        if (GC_PopupController.isShowCustomPopup || !Taps.Enabled)
            return true;                                // a feature's own screen has its own way out, and what a tap cannot press, the key cannot either
        if (AppScene.HeaderMng is { SceneGroup.ActiveInTree: true } header)
        {
            if (header.Scene_header_btn_back.IsInteractable)
                header.Btn_back_Click();
        }
        else if (_sincePressed >= SlipSeconds && !LeaveFullScreen() && GlobalText.IsThere)
        {
            Run(AskToQuit());
        }
        return true;
    }
}

/// <summary>For managers of scenes that can have something open which the back key should close.</summary>
public interface IBackKeyScene
{
    /// <summary>Closes what the scene has open. Returns true if there was something, or if the key should do nothing now.</summary>
    bool CloseByBackKey() => false;

    /// <summary>Called when nothing else is open. Returns true if it has done something.</summary>
    bool LeaveByBackKey() => false;
}

/// <summary>The header's menu, which may have opened its own popup.</summary>
public interface IHomeMenu
{
    void Init(Node menu);

    void CloseByBackKey();
}
