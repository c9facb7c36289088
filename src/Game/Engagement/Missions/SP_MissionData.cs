namespace Game.Engagement;

/// <summary>A rung of the mast with its rewards.</summary>
public sealed class SP_MissionData
{
    /// <summary>Its number, starting with 1, which identifies it in the save.</summary>
    public int MissionKey { get; set; }

    public string Type { get; set; } = "";

    /// <summary>The number of mission rewards that must have been claimed.</summary>
    public int RequiredPoint { get; set; }

    /// <summary>"appitem_coin=200"</summary>
    public string Reward { get; set; } = "";

    /// <summary>A second reward, which the player gets as well.</summary>
    public string Reward_SP { get; set; } = "";
}
