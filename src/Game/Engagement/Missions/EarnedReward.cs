namespace Game.Engagement;

/// <summary>A reward that can be claimed, from a mission or the mast.</summary>
/// <param name="Gives">The reward.</param>
/// <param name="From">Where it comes from, as displayed.</param>
/// <param name="Note">Records that it was claimed.</param>
public sealed record EarnedReward(Present Gives, string From, Action Note);
