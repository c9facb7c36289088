namespace Game.Engagement;

/// <summary>A reward that waits in a list or on the mast.</summary>
/// <param name="Gives">What it is.</param>
/// <param name="From">Where it hangs, for the player to read.</param>
/// <param name="Note">Notes that it was taken.</param>
public sealed record EarnedReward(Present Gives, string From, Action Note);
