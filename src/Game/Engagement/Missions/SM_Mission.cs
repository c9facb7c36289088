using Game.App;
using Game.Framework;

namespace Game.Engagement;

/// <summary>The missions and their rewards.</summary>
public sealed class SM_Mission : SceneBaseManager
{
    protected override void OnCreated() => PPManager.isPauseEs3Save = true;

    protected override void OnStart() => ShowHeader(HeaderManager.HeaderTitle.mission);
}
