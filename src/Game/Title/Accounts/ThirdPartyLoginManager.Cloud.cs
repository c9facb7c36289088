namespace Game.Title;

/// <summary>The same with the copy that the game services keep, and the back end's tables.</summary>
public sealed partial class ThirdPartyLoginManager
{
}
