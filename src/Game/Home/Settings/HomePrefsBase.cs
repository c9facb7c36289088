using Game.Framework;
using Game.Gallery;
using Game.Story;

namespace Game.Home;

/// <summary>Base class for the lists of what the player can choose, with the status of each entry.</summary>
public abstract class HomePrefsBase : SavedStatuses
{
    public void UpdateSaveData(int index, HomeStatus_Character status) => Set(index, (int)status);

    public void UpdateSaveData(int index, HomeStatus_Background status) => Set(index, (int)status);

    public void UpdateSaveData(int index, HomeStatus_BGM status) => Set(index, (int)status);
}

public sealed class Home_CharacterDataCollection : HomePrefsBase
{
    public List<CharacterData> List_HomeCharacterData { get; set; } = [];
}

public sealed class Home_BackgroundDataCollection : HomePrefsBase
{
    public List<StillData> List_BackgroundData { get; set; } = [];
}

public sealed class Home_BGMDataCollection : HomePrefsBase
{
    public List<BGMData> List_BGMData { get; set; } = [];
}

/// <summary>The lines of single people.</summary>
public sealed class HomeComment_OnlyDataCollection : HomePrefsBase
{
    public List<GameCSVData> List_HomeComment_OnlyData { get; set; } = [];
}

/// <summary>The dialogues of pairs.</summary>
public sealed class HomeComment_PairDataCollection : HomePrefsBase
{
    public List<GameCSVData> List_HomeComment_PairData { get; set; } = [];
}
