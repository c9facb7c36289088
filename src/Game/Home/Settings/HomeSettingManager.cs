using System.Globalization;
using Game.Framework;
using Game.Gallery;
using Game.Story;

namespace Game.Home;

/// <summary>The people, rooms and tracks for the lobby, and what the player has of them.</summary>
public sealed partial class HomeSettingManager : NetworkExtensions
{
    private const string Tag = "home";
    private const string TalkTag = "hometalk";

    private static readonly Singleton<HomeSettingManager> One = new();

    public static HomeSettingManager? Instance => One.Instance;

    public Home_CharacterDataCollection HomeCharacter { get; } = new();

    public Home_BackgroundDataCollection HomeBackground { get; } = new();

    public Home_BGMDataCollection HomeBGM { get; } = new();

    public HomeComment_OnlyDataCollection HomeComment_Only { get; } = new();

    public HomeComment_PairDataCollection HomeComment_Pair { get; } = new();

    private (HomePrefsBase States, string Key, int Count)[] Saved =>
    [
        (HomeCharacter, PPKey.string_Home_Character, PPKey.MAX_DATA_Home_Character),
        (HomeBackground, PPKey.string_Home_Background, PPKey.MAX_DATA_Home_Background),
        (HomeBGM, PPKey.string_Home_BGM, PPKey.MAX_DATA_Home_BGM),
    ];

    public void Init_Start()
    {
        Prefs_Init_HomeData();
        InitLoad_HomeData();
    }

    /// <summary>Creates the states for a new player, with everything locked.</summary>
    public void Prefs_Init_HomeData()
    {
        foreach ((_, string key, int count) in Saved)
        {
            if (!PPManager.HasKey(key))
                PPManager.InitStringArray(key, "0", count, autoSave: true, autoSync: true);
        }
    }

    /// <summary>Loads the saved states, once: from then on those in memory count.</summary>
    public void InitLoad_HomeData()
    {
        foreach ((HomePrefsBase states, string key, _) in Saved)
        {
            if (states.StringPrefsData == "")
                states.InitSaveData(key);
        }
    }

    /// <summary>Loads them again after the save was changed elsewhere.</summary>
    public void ReLoad_HomeData()
    {
        foreach ((HomePrefsBase states, string key, _) in Saved)
            states.InitSaveData(key);
    }

    /// <summary>Fills the lists that are still empty. Their sheets must be cached already.</summary>
    public void LoadHomeListData()
    {
        HomeCharacter.List_HomeCharacterData = Filled(HomeCharacter.List_HomeCharacterData, Tag, "Zuv_Home_Character");
        HomeBackground.List_BackgroundData = Filled(HomeBackground.List_BackgroundData, Tag, "Zuv_Home_Background");
        HomeBGM.List_BGMData = Filled(HomeBGM.List_BGMData, Tag, "Zuv_Home_BGM");
        HomeComment_Only.List_HomeComment_OnlyData = Filled(HomeComment_Only.List_HomeComment_OnlyData, TalkTag, "Zuv_Home_Chara_Only", byPosition: true);
        HomeComment_Pair.List_HomeComment_PairData = Filled(HomeComment_Pair.List_HomeComment_PairData, TalkTag, "Zuv_Home_Chara_Pair", byPosition: true);
    }

    public List<CharacterData> GetList_CharacterData() => HomeCharacter.List_HomeCharacterData;

    public List<StillData> GetList_BackgroundData() => HomeBackground.List_BackgroundData;

    public List<BGMData> GetList_BGMData() => HomeBGM.List_BGMData;

    public List<GameCSVData> GetList_HomeComment_OnlyData() => HomeComment_Only.List_HomeComment_OnlyData;

    public List<GameCSVData> GetList_HomeComment_PairData() => HomeComment_Pair.List_HomeComment_PairData;

    protected override void OnCreated()
    {
        if (!One.Claim(this))
            return;
        Belongings.Add(KindOf(HomeBGM, "home_bg_"));
        Belongings.Add(KindOf(HomeBackground, "home_background_"));
        PPManager.Replaced += ReLoad_HomeData;
        PPManager.TakenBack += key =>
        {
            if (Saved.Any(saved => saved.Key == key))
                ReLoad_HomeData();
        };
    }

    /// <summary>Lets other code give these things to the player. Their states are created first if he has never opened the lobby.</summary>
    private BelongingKind KindOf(HomePrefsBase states, string start)
    {
        return new BelongingKind(start, 1)
        {
            Held = id => IsLocked(id) ? 0 : 1,
            Give = (id, _, _, sync) =>
            {
                if (IsLocked(id))
                    states.UpdateSaveData(NumberOf(id), HomeStatus_BGM.Unlock);
                states.SetSaveData(sync);
            },
        };

        int NumberOf(string id) => int.Parse(id[start.Length..], CultureInfo.InvariantCulture);

        bool IsLocked(string id)
        {
            Init_Start();
            return states.StringPrefsData.StatusAt(NumberOf(id)) == (int)HomeStatus_BGM.Lock;
        }
    }

    private static List<T> Filled<T>(List<T> list, string tag, string sheet, bool byPosition = false) where T : class, new() =>
        list.Count > 0 ? list : TextLoader.Load<T>(tag, sheet, skipHeader: byPosition);
}
