using System.Collections;

namespace Game.App;

/// <summary>The manager of the loading scene. It knows which scenes need a preparation, and which component beside it does that.</summary>
public sealed class SM_Load : SM_LoadBase
{
    protected override IEnumerator CustomizeSceneConditions(SceneName target)
    {
        foreach (IScenePreparation preparation in Node.Components.OfType<IScenePreparation>().Where(preparation => preparation.Target == target).ToList())
            yield return preparation.LoadResources();
        yield return null;
    }
}

/// <summary>Prepares a scene while the loading scene is open.</summary>
public interface IScenePreparation
{
    SceneName Target { get; }

    IEnumerator LoadResources();
}
