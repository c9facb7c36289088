using Game.Framework;

namespace Game.Story;

public sealed partial class GameMainController
{
    /// <summary>What each mode shows (true), hides (false) or does not change (null).</summary>
    private static readonly Dictionary<GameUIMode, View> Views = new()
    {
        //                                Panel  Box    Search Hint   People CloseUp
        [GameUIMode.TalkUI] = new View(true, true, false, null, true, true),
        [GameUIMode.SearchUI] = new View(true, false, true, null, true, true),
        [GameUIMode.StillUI] = new View(true, false, false, false, false, true),
        [GameUIMode.FullScreenUI] = new View(false, false, false, false, false, null, IsPassing: true),
        [GameUIMode.ConfigMenuHide] = new View(false, false, false, false, null, false, IsPassing: true),
        [GameUIMode.ZinmonUI] = new View(null, null, null, true, null, true),
        [GameUIMode.None] = new View(null, null, null, null, null, true),
    };

    public enum GameUIMode
    {
        TalkUI = 0,
        SearchUI = 1,
        StillUI = 2,
        FullScreenUI = 3,
        ConfigMenuHide = 4,
        ZinmonUI = 5,
        None = 6,
    }

    /// <summary>The mode that menus restore. Modes in which only the picture is visible for a while do not count.</summary>
    public GameUIMode CurrentGameUIMode { get; private set; } = GameUIMode.None;

    public void ChangeUIMode(GameUIMode mode)
    {
        View view = Views.GetValueOrDefault(mode) ?? Views[GameUIMode.None];
        GameCharacterStandingController people = SceneManager.CharacterStandingController;
        Switch(SceneManager.SceneObject.Panel_UI!, view.Panel);
        if (view.Box is { } box)
            _TalkUI.setTalkUiWithFade(box);
        Switch(_SearchUI, view.Search);
        if (view.Search == true)
            SceneManager.SearchUIController_.NameHand();
        Switch(_HintBtn, mode == GameUIMode.SearchUI && chkHintActiveStage(GlobalGameSetting.Current_Stage) ? true : view.Hint);
        Switch(people.Panel_SubCharacter, view.People);
        if (view.CloseUp == true)
            people.onNeko();
        else if (view.CloseUp == false)
            people.offNeko();
        if (bZinmonPart)
            _ZinmonUI.Active = mode != GameUIMode.StillUI;      // nothing covers a film
        if (view is { Box: false, Search: false })
            SceneManager.CloseMenu();                           // a film or a question with a time limit starts
        if (!view.IsPassing)
            CurrentGameUIMode = mode;
    }

    private static void Switch(Node node, bool? isShown)
    {
        if (isShown is { } active)
            node.Active = active;
    }

    private sealed record View(bool? Panel, bool? Box, bool? Search, bool? Hint, bool? People, bool? CloseUp, bool IsPassing = false);
}
