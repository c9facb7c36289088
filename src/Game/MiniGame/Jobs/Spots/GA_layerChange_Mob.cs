using Game.App;

namespace Game.MiniGame;

/// <summary>Puts somebody who walks about in front of all who stand higher on the screen.</summary>
public sealed class GA_layerChange_Mob : ExtendedBehaviour<SM_MiniGame>
{
    // Set by the template
    public SortingGroup MRMob = null!;
    public Puppet SpineMeshFilter = null!;

    protected override void OnLateUpdate(float delta) => MRMob.Order = (int)-SpineMeshFilter.PlaceOf("all").Position.Y;
}
