using Game.App;

namespace Game.Home;

/// <summary>On the upper deck it is day: half as much dusk lies behind the foyer's buttons. In a stage there is none.</summary>
public sealed class bg_roof : ExtendedBehaviour<SM_Home>
{
    protected override void OnStart() => SceneManager?.Dusk.Alpha = 0.5f;
}
