using System.Globalization;
using Game.Framework;
using Game.MiniGame;

namespace Game.Plays;

/// <summary>The step of a play that shows a workplace without a job: "spot front 3" is the foyer after its last renovation.</summary>
internal static class SpotStep
{
    public static void AddTo(Steps steps) => steps.Add("spot NAME [LOOK]", Show);

    private static IEnumerable<string?> Show(StepLine line)
    {
        while (!GoStep.HasGameBegun)
            yield return "the game is still starting";
        string name = line[0];
        int look = line.Count > 1 ? int.Parse(line[1], CultureInfo.InvariantCulture) : 1;
        bool isThere = false;
        AssetBundleDownloader.Instance!.DownloadAssetBundle([$"spot_{name}", "spine_minigame", $"bgm_help_{name}"],
            (_, isComplete, error) => isThere |= isComplete || error is not null);
        while (!isThere)
            yield return $"the workplace {name} is still loading";
        Scenes.Open("Spot");
        yield return null;
        Node room = AssetBundleLoader.Load<Template>($"spot_{name}", $"MiniGame/spot_{name}/{name}")!.Create(Tree.Find("CanvasMain")!);
        room.Scale = new System.Numerics.Vector2(0.56f);
        GA_TimeJobBgBase place = room.Get<GA_TimeJobBgBase>()!;
        place.InitAnimation();
        place.changeSkinByPlaceLv(look);
        place.Wait(2f, () => place.ShowTapObject(isFadeAnimation: true));
    }
}
