using Game.App;
using Game.Framework;

namespace Game.Shop;

/// <summary>The shop.</summary>
public sealed class SM_Shop : SceneBaseManager
{
    protected override void OnCreated() => PPManager.isPauseEs3Save = true;

    protected override void OnStart() => ShowHeader(HeaderManager.HeaderTitle.shop);
}
