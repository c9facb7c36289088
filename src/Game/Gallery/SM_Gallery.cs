using Game.Framework;

namespace Game.Gallery;

/// <summary>What the player has seen and found.</summary>
public sealed class SM_Gallery : SceneBaseManager;
