using Game.Framework;
using Game.Ui;

namespace Game.Story;

/// <summary>The chart of the stages.</summary>
public sealed class SM_StorySelect : SceneBaseManager
{
    protected override void OnCreated() => PPManager.isPauseEs3Save = true;

    protected override void OnStart() => ShowHeader(HeaderManager.HeaderTitle.stageselect);
}
