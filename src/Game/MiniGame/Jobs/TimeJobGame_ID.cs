namespace Game.MiniGame;

/// <summary>Something that can be found at work.</summary>
public abstract class TimeJobGame_ID
{
    /// <summary>Begins with the name of the place.</summary>
    public string ID { get; set; } = "";

    public string Name { get; set; } = "";

    /// <summary>"1" to "3".</summary>
    public string Rarity { get; set; } = "";
}

/// <summary>A thing that a guest has lost. Whoever keeps it works faster there.</summary>
public sealed class TimeJobGame_CollectionData : TimeJobGame_ID
{
    public string DetailInfo { get; set; } = "";

    public string Benefits { get; set; } = "";
}

/// <summary>A scene that somebody happens upon at work, and can read again.</summary>
public sealed class TimeJobGame_ArchiveData : TimeJobGame_ID
{
    public string DetailInfo { get; set; } = "";

    /// <summary>The level of the place from which on it can happen.</summary>
    public int UnLockSpotLv { get; set; }
}

/// <summary>The lost things of one place, by their rarity.</summary>
public sealed class CollectionSpotData
{
    public string[] Rarity_3 = [];
    public string[] Rarity_2 = [];
    public string[] Rarity_1 = [];
}
