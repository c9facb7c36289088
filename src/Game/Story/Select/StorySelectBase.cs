using Game.App;

namespace Game.Story;

/// <summary>Base class of the chart scene's components, with access to its manager, the chart and the progress.</summary>
public abstract class StorySelectBase : ExtendedBehaviour<SceneBaseManager>
{
    public SM_StorySelect SM_StorySelect => (SM_StorySelect)SceneManager;

    public StorySelect_NormalStageController StorySelect_NormalStageController => SM_StorySelect.StorySelect_NormalStageController;

    protected static StageDataManager Progress => StageDataManager.Instance!;
}
