using Game.App;

namespace Game.MiniGame;

/// <summary>For a button that opens the scene anew while something in it is being made.</summary>
public sealed class GA_reload : ExtendedBehaviour<SM_MiniGame>
{
    [FromContent]
    public void reRoadScene() => ReloadScene();
}
