using Game.App;

namespace Game.MiniGame;

/// <summary>Sorts somebody who walks around in front of everyone who stands higher on the screen.</summary>
public sealed class GA_layerChange_Mob : ExtendedBehaviour<SM_MiniGame>
{
    // Set by the template
    public SortingGroup MRMob = null!;
    public Puppet SpineMeshFilter = null!;

    protected override void OnLateUpdate(float delta) => MRMob.Order = (int)-SpineMeshFilter.PlaceOf("all").Position.Y;
}
