using System.Collections;

namespace Game.App;

/// <summary>The loading scene's manager: it knows which scenes prepare themselves, and by which component beside it.</summary>
public sealed class SM_Load : SM_LoadBase
{
    protected override IEnumerator CustomizeSceneConditions(SceneName target)
    {
        foreach (IScenePreparation preparation in Node.Components.OfType<IScenePreparation>().Where(preparation => preparation.Target == target).ToList())
            yield return preparation.LoadResources();
        yield return null;
    }
}

/// <summary>Gets a scene ready while the loading scene is up.</summary>
public interface IScenePreparation
{
    SceneName Target { get; }

    IEnumerator LoadResources();
}
