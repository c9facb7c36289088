using Game.App;

namespace Game.MiniGame;

/// <summary>Begins a job. All that it will bring is drawn at that moment.</summary>
public sealed class TimeJobGame_CreateReward : ExtendedBehaviour<SM_MiniGame>
{
}
