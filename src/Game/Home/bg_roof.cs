using Game.App;

namespace Game.Home;

/// <summary>The upper deck is in daylight, so the shade behind the lobby's buttons is only half as dark there. Stages have no shade.</summary>
public sealed class bg_roof : ExtendedBehaviour<SM_Home>
{
    protected override void OnStart() => SceneManager?.Dusk.Alpha = 0.5f;
}
