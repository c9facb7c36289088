using System.Collections;
using Game.App;
using Game.Framework;

namespace Game.Story;

/// <summary>Reads the script of the stage while the loading scene is open, to find out which bundles it needs.</summary>
public sealed class LoadForGameScene : Component, IScenePreparation
{
    public SceneName Target => SceneName.StoryGame;

    private SM_LoadBase Loading => Node.Get<SM_LoadBase>()!;

    /// <summary>Always ends. If the script cannot be loaded, the story scene reports that later.</summary>
    public IEnumerator LoadResources()
    {
        string stage = GlobalGameSetting.Current_Stage.ToLowerInvariant();
        string[]? lostStages = null;
        yield return Scan(stage, found => lostStages = found);
        if (lostStages is null)
            yield break;
        foreach (string lost in lostStages)             // they are played right after this stage, without the loading scene
            yield return Scan(lost, _ => { });
        Loading.AddAssetbundleTag(StageBundles.Of(stage));
        yield return null;
    }

    /// <summary>Calls back with the stages of the bad endings; not at all if the script cannot be loaded.</summary>
    private IEnumerator Scan(string stage, Action<string[]> lostStages)
    {
        (string tag, string sheet, _) = StageBundles.Split(stage);
        if (tag != "" && CachesText.CheckTag(tag) == TextLocation.Assetbundle)
        {
            bool? isThere = null;
            AssetBundleDownloader.Instance!.DownloadAssetBundle($"csv_{tag}", (_, isComplete, error) =>
                isThere = error is not null ? false : isComplete ? true : isThere);
            yield return Waits.Until(() => isThere is not null);
            if (isThere == false)
                yield break;
        }
        yield return Waits.For(done => TextLoader.Caches([(tag, sheet)], done));
        (List<string> bundles, string[] lost) = StageBundles.ProcessCSVData(TextLoader.Load<GameCSVData>(tag, sheet, skipHeader: true));
        Loading.AddAssetbundleTag(bundles);
        lostStages(lost);
    }
}
