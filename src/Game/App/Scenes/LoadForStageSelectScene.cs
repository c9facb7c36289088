using System.Collections;

namespace Game.App;

/// <summary>The stage chart needs no preparation.</summary>
public sealed class LoadForStageSelectScene : Component, IScenePreparation
{
    public SceneName Target => SceneName.StorySelect;

    public IEnumerator LoadResources()
    {
        yield return null;
    }
}
