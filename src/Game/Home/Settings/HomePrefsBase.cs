using Game.Framework;
using Game.Gallery;
using Game.Story;

namespace Game.Home;

/// <summary>What the player can choose from, and the state of each. Changes stay in memory until they are saved together.</summary>
public abstract class HomePrefsBase
{
    public string PPkey { get; private set; } = "";

    public string StringPrefsData { get; private set; } = "";

    public void InitSaveData(string key)
    {
        PPkey = key;
        StringPrefsData = PPManager.GetString(key);
    }

    public void UpdateSaveData(int index, HomeStatus_Character status) => StringPrefsData = StringPrefsData.WithStatus(index, (int)status);

    public void UpdateSaveData(int index, HomeStatus_Background status) => StringPrefsData = StringPrefsData.WithStatus(index, (int)status);

    public void UpdateSaveData(int index, HomeStatus_BGM status) => StringPrefsData = StringPrefsData.WithStatus(index, (int)status);

    public void SetSaveData(bool sync) => PPManager.SetString(PPkey, StringPrefsData, autoSave: true, autoSync: sync);

    internal void SetAll(int status) => StringPrefsData = StringPrefsData.WithStatusOfAll(status);

    internal TStatus[] StatusArray<TStatus>() where TStatus : struct, Enum =>
        [.. StringPrefsData.Select((_, index) => (TStatus)(object)StringPrefsData.StatusAt(index))];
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

/// <summary>What somebody says who stands there alone.</summary>
public sealed class HomeComment_OnlyDataCollection : HomePrefsBase
{
    public List<GameCSVData> List_HomeComment_OnlyData { get; set; } = [];
}

/// <summary>What two say to each other.</summary>
public sealed class HomeComment_PairDataCollection : HomePrefsBase
{
    public List<GameCSVData> List_HomeComment_PairData { get; set; } = [];
}
