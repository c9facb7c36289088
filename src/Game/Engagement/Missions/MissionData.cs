using System.Globalization;

namespace Game.Engagement;

/// <summary>The lists of missions, each with its own sheet and tab.</summary>
public enum enumMissionType
{
    None = 0,
    Daily = 1,
    Normal = 2,
    Beginner = 3,
}

public enum enumMissionState
{
    NonActive = 0,
    NonAchieved = 1,

    /// <summary>Its reward can be claimed.</summary>
    Achieved = 2,
    Received = 3,
}

/// <summary>A mission and its reward.</summary>
public sealed class MissionData
{
    /// <summary>Its number in the list, starting with 1, which identifies it in the save.</summary>
    public int MissionKey { get; set; }

    public string Type { get; set; } = "";

    public string Description { get; set; } = "";

    /// <summary>"appitem_coin=200"</summary>
    public string Reward { get; set; } = "";

    /// <summary>The scene in which it can be done; empty for none.</summary>
    public string Destination { get; set; } = "";

    /// <summary>What it counts: the key of a saved number, or one of the cases of <see cref="MissionProgress"/>.</summary>
    public string PPkey_Path { get; set; } = "";

    /// <summary>What it counts of a workplace: "Lv" or "Archive".</summary>
    public string Json_Target { get; set; } = "";

    public int Target_value { get; set; }

    /// <summary>When it becomes available: empty for immediately, a number, or a key with a minimum value, "int_Mission_Login=3".</summary>
    public string Active_Conditions { get; set; } = "";

    internal enumMissionType Kind => Enum.TryParse(Type, out enumMissionType kind) ? kind : enumMissionType.None;

    internal Present Gives => Present.Of(Reward);

    internal static int Number(string text) => int.TryParse(text, CultureInfo.InvariantCulture, out int number) ? number : 0;
}

/// <summary>The tab of a list.</summary>
public sealed class Mission_Contents
{
    public int MissionKey { get; set; }

    public string MissionName { get; set; } = "";

    public string Type { get; set; } = "";

    internal enumMissionType Kind => Enum.TryParse(Type, out enumMissionType kind) ? kind : enumMissionType.None;
}
