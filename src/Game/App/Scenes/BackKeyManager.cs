using System.Collections;
using Game.Framework;

namespace Game.App;

/// <summary>
/// The back key does what the player expects at that moment: it closes what is open, or leaves full screen, or presses "back", or asks whether to quit. A scene
/// reports what it has open by <see cref="IBackKeyScene"/>.
/// </summary>
public sealed class BackKeyManager : ExtendedBehaviour
{
    private const string BackKey = "Escape";

    /// <summary>A second press this soon after closing something is not meant to quit the game.</summary>
    private const float SlipSeconds = 0.5f;

    private static readonly Singleton<BackKeyManager> One = new();

    /// <summary>By scene: the steps that are tried in turn until one has acted. All other scenes have the last row.</summary>
    private static readonly (SceneName Scene, Func<BackKeyManager, bool>[] Steps)[] Rules =
    [
        (SceneName.StorySelect, [key => key.IsStorySelectLesson(), key => AnswerPopup(), key => key.CloseHomeMenu(), key => key.AskScene(),
            key => key.BackOrQuit()]),
        (SceneName.Shop, [key => AnswerPopup(), key => key.CloseHomeMenu(), key => key.BackOrQuit()]),
        (SceneName.Home, [key => AnswerPopup(), key => key.AskScene(), key => key.CloseHomeMenu(), key => key.AskSceneLast(), key => key.BackOrQuit()]),
        (SceneName.MiniGame, [key => !Taps.Enabled, key => AnswerPopup(), key => key.CloseHomeMenu(), key => key.AskScene(), key => key.BackOrQuit()]),
        (SceneName.Load, [key => AnswerPopup()]),
        (SceneName.Title, [key => key.AskScene(), key => AnswerPopup(), key => key.BackOrQuit()]),
        (SceneName.StoryGame, [key => AnswerPopup(), key => key.AskScene(), key => key.AskSceneLast()]),
        (SceneName.CampaignBonus, [key => AnswerPopup(), key => key.AskScene(), key => key.AskSceneLast()]),
        (SceneName.Gacha, [key => key.AskScene(), key => AnswerPopup(), key => key.CloseHomeMenu(), key => key.BackOrQuit()]),
        (SceneName.None, [key => AnswerPopup(), key => key.AskScene(), key => key.CloseHomeMenu(), key => key.BackOrQuit()]),
    ];

    private SceneName _scene;
    private float _sinceUsed = SlipSeconds;

    public static BackKeyManager? Instance => One.Instance;

    /// <summary>Something that covers the whole scene. While it is there, the key only works for it, and for a popup that it has shown.</summary>
    public IBackKeyScene? Cover { get; set; }

    private static IBackKeyScene? OpenScene => Tree.Tagged(GlobalData.Tag_SceneManager)?.Get<IBackKeyScene>();

    protected override void OnCreated() => One.Claim(this);

    protected override void OnStart() => Scenes.Loaded += SceneLoaded;

    protected override void OnDestroyed() => Scenes.Loaded -= SceneLoaded;

    protected override void OnUpdate(float delta)
    {
        _sinceUsed += delta;
        if (!Input.KeyDown(BackKey))
            return;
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
            {
                _sinceUsed = 0f;
                return;
            }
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

    /// <summary>A popup lies over all else that is open. The key does what its close button does, which may be nothing.</summary>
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

    private bool AskScene() => OpenScene?.CloseByBackKey() ?? false;

    private bool AskSceneLast() => LeaveFullScreen() || (OpenScene?.LeaveByBackKey() ?? false);

    private bool CloseHomeMenu()
    {
        if (AppScene.HeaderMng?.go_Popup_HomeMenu is not { } menu || !menu.Exists())
            return false;
        menu.Get<IHomeMenu>()?.CloseByBackKey();
        return true;
    }

    private bool BackOrQuit()
    {
        if (GC_PopupController.isShowCustomPopup)
            return true;                                // a feature's own screen has a way out of its own
        if (LeaveFullScreen())
            return true;
        if (AppScene.HeaderMng is { SceneGroup.ActiveInTree: true } header)
        {
            if (header.Scene_header_btn_back.IsInteractable)
                header.Btn_back_Click();
        }
        else if (_sinceUsed >= SlipSeconds && GlobalText.IsThere)
            Run(AskToQuit());
        return true;
    }
}

/// <summary>A scene's manager that has things of its own open, which the back key closes.</summary>
public interface IBackKeyScene
{
    /// <summary>Closes what comes before any popup; true when there was something, or when the key is to do nothing now.</summary>
    bool CloseByBackKey() => false;

    /// <summary>Does what the key does when nothing else is open.</summary>
    bool LeaveByBackKey() => false;
}

/// <summary>The header's menu, which may have opened a popup of its own.</summary>
public interface IHomeMenu
{
    void Init(Node menu);

    void CloseByBackKey();
}
