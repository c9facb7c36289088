using Game.Framework;

namespace Game.Home;

/// <summary>The lobby of the ship: from here the player goes everywhere.</summary>
public sealed class SM_Home : SceneBaseManager
{
    protected override void OnCreated() => PPManager.isPauseEs3Save = true;
}
