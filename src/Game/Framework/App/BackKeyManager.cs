using Game.Ui;

namespace Game.Framework;

/// <summary>
/// The back key does what the player would look for in the scene and the moment: it closes what is open, else presses "back", else ends
/// the game. What a scene has open of its own it tells by <see cref="IBackKeyScene"/>.
/// </summary>
public sealed class BackKeyManager : ExtendedBehaviour
{
    private const string BackKey = "Escape";

    private static readonly Only<BackKeyManager> One = new();

    /// <summary>By scene: the steps that are tried in turn until one has acted. All other scenes have the last row.</summary>
    private static readonly (SceneName Scene, Func<BackKeyManager, bool>[] Steps)[] Rules =
    [
        (SceneName.StorySelect, [key => key.IsStorySelectLesson(), key => key.CloseHomeMenu(), key => key.AskScene(), key => key.CloseTop(),
            key => key.BackOrQuit()]),
        (SceneName.Shop, [key => key.CloseHomeMenu(), key => key.CloseAll(), key => key.BackOrQuit()]),
        (SceneName.Home, [key => key.AskScene(), key => key.CloseHomeMenu(), key => key.CloseAll(), key => key.AskSceneLast(), key => key.BackOrQuit()]),
        (SceneName.MiniGame, [key => !Taps.Enabled, key => key.CloseHomeMenu(), key => key.AskScene(), key => key.IsLesson(), key => key.CloseTop(),
            key => key.BackOrQuit()]),
        (SceneName.Load, [key => key.PressClose()]),
        (SceneName.StoryGame, [key => key.AskScene(), key => key.CloseTop(), key => key.AskSceneLast()]),
        (SceneName.CampaignBonus, [key => key.AskScene(), key => key.CloseTop(), key => key.AskSceneLast()]),
        (SceneName.Gallery, [key => key.CloseHomeMenu(), key => key.CloseTop(), key => key.AskSceneLast(), key => Quit()]),
        (SceneName.None, [key => key.AskScene(), key => key.CloseHomeMenu(), key => key.IsLesson(), key => key.CloseTop(), key => key.BackOrQuit()]),
    ];

    private SceneName _scene;
    private int _storySelectLesson;

    public static BackKeyManager? Instance => One.Instance;

    private static IBackKeyScene? OpenScene => Tree.Tagged(GlobalData.Tag_SceneManager)?.Get<IBackKeyScene>();

    protected override void OnCreated() => One.Claim(this);

    protected override void OnStart() => Scenes.Loaded += SceneLoaded;

    protected override void OnDestroyed() => Scenes.Loaded -= SceneLoaded;

    protected override void OnUpdate(float delta)
    {
        if (!Input.KeyDown(BackKey) || PopupHoldsKey())
            return;
        int rule = Array.FindIndex(Rules, row => row.Scene == _scene);
        foreach (Func<BackKeyManager, bool> step in Rules[rule < 0 ? ^1 : rule].Steps)
        {
            if (step(this))
                return;
        }
    }

    private static bool Quit()
    {
        Device.Current.Quit();
        return true;
    }

    private static PopUpManager? TopPopup() => GC_PopupController.GetShowPopupObjct()?.Get<PopUpManager>();

    /// <summary>A popup on which play depends is never just closed.</summary>
    private static bool PopupHoldsKey()
    {
        if (TopPopup() is not { BackKey: not PopupBackKey.Closes } popup)
            return false;
        if (popup.BackKey == PopupBackKey.PressesCloseButton)
            popup.PressCloseButton();
        return true;
    }

    private void SceneLoaded(string name)
    {
        _scene = SceneLoadManager.GetActiveSceneName();
        _storySelectLesson = PPManager.GetInt(PPKey.int_Tutorial_StorySelect);
    }

    private bool IsLesson() => _storySelectLesson is >= 1 and <= 98;

    private bool IsStorySelectLesson() => PPManager.GetInt(PPKey.int_Tutorial_StorySelect) is 21 or 22;

    private bool AskScene() => OpenScene?.CloseByBackKey() ?? false;

    private bool AskSceneLast() => OpenScene?.LeaveByBackKey() ?? false;

    private bool CloseHomeMenu()
    {
        if (AppScene.HeaderMng?.go_Popup_HomeMenu is not { } menu || !menu.Exists())
            return false;
        menu.Get<IHomeMenu>()?.CloseByBackKey();
        return true;
    }

    private bool CloseTop() => Close(isAll: false);

    private bool CloseAll() => Close(isAll: true);

    private static bool Close(bool isAll)
    {
        if (!GC_PopupController.isPopupShowing)
            return false;
        GC_PopupController.PopupClose(isAll);
        return true;
    }

    private bool PressClose()
    {
        TopPopup()?.PressCloseButton();
        return true;
    }

    private bool BackOrQuit()
    {
        if (AppScene.HeaderMng is not { SceneGroup.ActiveInTree: true } header)
            return Quit();
        header.Btn_back_Click();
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
    void CloseByBackKey();
}
