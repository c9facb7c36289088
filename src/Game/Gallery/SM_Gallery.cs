using Game.App;

namespace Game.Gallery;

/// <summary>What the player has seen and found.</summary>
public sealed class SM_Gallery : SceneBaseManager
{
    protected override void OnStart() => ShowHeader(HeaderManager.HeaderTitle.gallery);
}
