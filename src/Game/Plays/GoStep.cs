using Game.App;
using Game.Framework;
using Game.Story;

namespace Game.Plays;

/// <summary>
/// The step of a play that opens a scene directly, and the settings of random players: the scenes and stages they can open, and buttons with a special meaning.
/// </summary>
internal static class GoStep
{
    /// <summary>Scenes that have a file and are open to players. The story's own scene needs a stage.</summary>
    private static readonly SceneName[] Rooms =
        [SceneName.Title, SceneName.Home, SceneName.Shop, SceneName.Mission, SceneName.MiniGame, SceneName.Gallery, SceneName.Gacha, SceneName.StorySelect];

    public static void AddTo(Steps steps)
    {
        steps.Add("go SCENE", Go);
        RandomPlay.Current.WaysOut.UnionWith(["btn_Config", "btn_menu", "HintButton", "Hint"]);
        RandomPlay.Current.Shortcuts.Add("btn_skip");
        RandomPlay.Current.NotForPlayers.UnionWith(["btn_skip_to_end", "btn_flag"]);
        RandomPlay.Current.LeadsAway = button => button.Name == "Button_1" && IsAboutLeaving(button.GetAbove<PopUpManager>());
        RandomPlay.Current.IsTempting = button => button.GetAbove<TmxObjectGroupController>() is { IsUnfinished: true } || CombinesItems(button);
        RandomPlay.Current.Ways = Ways();
    }

    /// <summary>False while the game is starting: no step can change scenes then.</summary>
    internal static bool HasGameBegun => SceneLoadManager.Instance is not null && Scenes.Active is not (nameof(SceneName.InitApp) or nameof(SceneName.Load));

    private static bool StandsStill => HasGameBegun && Taps.Enabled && SceneLoadManager.Instance is { isSceneLoading: false } loader
        && loader.GetNextSceneName() == SceneName.None;

    private static IEnumerable<string> Ways()
    {
        foreach (SceneName room in Rooms)
            yield return $"go {room}";
        foreach (string stage in StageDataManager.SODB_StoryStatus.SODataBase.Select(stage => stage.StoryNo).Where(StageBundles.IsWritten))
            yield return $"stage {stage}";
    }

    /// <summary>Whether this is the popup that the back key and the last menu button of a stage open.</summary>
    private static bool IsAboutLeaving(PopUpManager? window) =>
        Tree.Tagged(GlobalData.Tag_SceneManager)?.Get<SM_StoryGame>()?.Get_UIText("gamequit_info") is { } question
        && window?.Node.GetAllBelow<Text>().Exists(text => text.Value == question) == true;

    /// <summary>Whether two items in the bag make a new one, and this is one of them, or leads to it.</summary>
    private static bool CombinesItems(Node button)
    {
        if (button.GetAbove<PopupItemsController>() is null)
            return false;
        GameItemsController items = Tree.Tagged(GlobalData.Tag_SceneManager)!.Get<SM_StoryGame>()!.ItemsController;
        string[][] recipes = [.. items.DictItemsCombinable.Keys.Select(recipe => recipe.Split('+')).Where(parts => parts.All(part => items.GetItemInfo(part) is not null))];
        return recipes.Length > 0 && (button.Name is "tab_gousei" or "ButtonKumiawase" || recipes.Any(parts => parts.Contains(button.Name)));
    }

    private static IEnumerable<string?> Go(StepLine line)
    {
        if (!Enum.TryParse(line[0], out SceneName scene))
            throw new StepException($"there is no scene \"{line[0]}\"");
        OpeningChapter.Skip();
        if (GlobalData.MiniGame_Mode == MiniGameMode.none)
            GlobalData.MiniGame_Mode = MiniGameMode.TapJob;         // in the game, the button that leads to the scene MiniGame sets this
        while (Scenes.Active != line[0] || !Taps.Enabled)
        {
            if (StandsStill)
                SceneLoadManager.Instance!.LoadScene(scene);        // again, in case something that was still running has opened another one
            yield return $"the open scene is \"{Scenes.Active}\"";
        }
    }
}
