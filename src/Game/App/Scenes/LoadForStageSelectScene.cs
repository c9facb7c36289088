using System.Collections;

namespace Game.App;

/// <summary>Story selection needs nothing before it opens.</summary>
public sealed class LoadForStageSelectScene : Component, IScenePreparation
{
    public SceneName Target => SceneName.StorySelect;

    public IEnumerator LoadResources()
    {
        yield return null;
    }
}
