using Game.App;

namespace Game.Gacha;

/// <summary>Marks the ring around a finished card.</summary>
public sealed class RingController : ExtendedBehaviour<SceneBaseManager>;
