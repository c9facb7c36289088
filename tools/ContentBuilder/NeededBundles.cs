using Game.Framework;
using Game.Story;

namespace ContentBuilder;

/// <summary>The bundles that the game requests, even if they are still empty. A host must have all of them.</summary>
internal static class NeededBundles
{
    public static IEnumerable<string> Of(Source[] sources)
    {
        Source[] scripts = [.. sources.Where(ScriptMaker.IsScript)];
        return scripts.SelectMany(script => StageBundles.Of(Path.GetFileName(script.Name)).Concat(ScriptMaker.BundlesOf(script)))
            .Concat(sources.Where(source => source.Path.EndsWith("SceneSO.json", StringComparison.Ordinal))
                .SelectMany(scene => JsonRecord.Read<LoadSceneSO>(scene.Text())?.List_Assetbundle ?? []))
            .Where(name => name != "");
    }
}
