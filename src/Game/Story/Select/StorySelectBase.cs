using Game.App;

namespace Game.Story;

/// <summary>A part of story selection: it reaches the scene's manager and the chart.</summary>
public abstract class StorySelectBase : ExtendedBehaviour<SceneBaseManager>
{
    public SM_StorySelect SM_StorySelect => (SM_StorySelect)SceneManager;

    public StorySelect_NormalStageController StorySelect_NormalStageController => SM_StorySelect.StorySelect_NormalStageController;

    protected static StageDataManager Progress => StageDataManager.Instance!;
}
