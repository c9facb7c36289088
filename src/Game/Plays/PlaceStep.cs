using Game.App;
using Game.Framework;
using Game.Story;

namespace Game.Plays;

/// <summary>The step of a play that shows a place of the story, or a close-up, without a stage.</summary>
internal static class PlaceStep
{
    public static void AddTo(Steps steps) => steps.Add("place ID [OPTIONS]", Show);

    private static IEnumerable<string?> Show(StepLine line)
    {
        while (!GoStep.HasGameBegun)
            yield return "the game is still starting";
        string id = line[0];
        if (Scenes.Active != nameof(SceneName.StoryGame))
            Scenes.Open(nameof(SceneName.StoryGame));
        bool isCloseUp = id.StartsWith("zmbg_", StringComparison.Ordinal);
        bool isThere = false;
        AssetBundleDownloader.Instance!.DownloadAssetBundle(isCloseUp ? "zmbg" : id, (_, isComplete, error) => isThere |= isComplete || error is not null);
        while (!isThere)
            yield return $"the bundle {id} is still loading";
        SM_StoryGame scene = Tree.Tagged(GlobalData.Tag_SceneManager)!.Get<SM_StoryGame>()!;
        scene.StillController.BlackPanel.Active = false;
        scene.MainController._TalkUI.Node.Active = false;
        if (isCloseUp)
            scene.BackgroundController.Load_ZoomBackground(id);
        else
            scene.BackgroundController.Load_Background(new GameBackgroundData { BackgroundID = id });
        if (line.Count > 1)
            scene.BackgroundController.BackgroundOption(line[1]);
    }
}
