namespace Game.MiniGame;

/// <summary>Base class for finds.</summary>
public abstract class TimeJobGame_ID
{
    /// <summary>Starts with the name of the workplace.</summary>
    public string ID { get; set; } = "";

    public string Name { get; set; } = "";

    /// <summary>"1" to "3".</summary>
    public string Rarity { get; set; } = "";
}

/// <summary>A thing that a guest has lost. It shortens the work at its workplace.</summary>
public sealed class TimeJobGame_CollectionData : TimeJobGame_ID
{
    public string DetailInfo { get; set; } = "";

    public string Benefits { get; set; } = "";
}

/// <summary>A scene that can happen during work, and can be read again.</summary>
public sealed class TimeJobGame_ArchiveData : TimeJobGame_ID
{
    public string DetailInfo { get; set; } = "";

    /// <summary>The workplace's minimum level for it.</summary>
    public int UnLockSpotLv { get; set; }
}

/// <summary>The lost things of one workplace, by rarity.</summary>
public sealed class CollectionSpotData
{
    public string[] Rarity_3 = [];
    public string[] Rarity_2 = [];
    public string[] Rarity_1 = [];
}
