namespace Game.Engagement;

/// <summary>A rung of the mast, and what hangs there for whoever has come so high.</summary>
public sealed class SP_MissionData
{
    /// <summary>Counts from 1; so it is known to the save.</summary>
    public int MissionKey { get; set; }

    public string Type { get; set; } = "";

    /// <summary>How many rewards of missions must have been taken.</summary>
    public int RequiredPoint { get; set; }

    /// <summary>"appitem_coin=200"</summary>
    public string Reward { get; set; } = "";

    /// <summary>What hangs beside it. Whoever is there has both.</summary>
    public string Reward_SP { get; set; } = "";
}
