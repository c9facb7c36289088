using System.Globalization;
using Game.Framework;
using Game.Shop;

namespace Game.MiniGame;

/// <summary>The finds of the workplaces, and those that the player has.</summary>
public sealed partial class SM_MiniGame
{
    /// <summary>The things to find at each workplace, by its name.</summary>
    public Dictionary<string, List<TimeJobGame_CollectionData>> CSV_CollectionData { get; private set; } = [];

    /// <summary>The scenes of each workplace, by its name.</summary>
    public Dictionary<string, List<TimeJobGame_ArchiveData>> CSV_ArchiveData { get; private set; } = [];

    /// <summary>The weight of each thing, by its id.</summary>
    public Dictionary<string, int> CSV_DropTable01 { get; private set; } = [];

    /// <summary>The prices of renovations. The row for the current level leads to the next one.</summary>
    public List<SpotRenovation> CSV_SpotRenovation { get; private set; } = [];

    public void LoadItemData()
    {
        CSV_CollectionData = BySpot<TimeJobGame_CollectionData>("TimeJobGame_CollectionData");
        CSV_ArchiveData = BySpot<TimeJobGame_ArchiveData>("TimeJobGame_ArchiveData");
        CSV_DropTable01 = TextLoader.LoadToDictionaryInt("minigame", "TimeJobGame_DropTable01");
        CSV_SpotRenovation = TableAsset.Load<SODB_TimeJobGame_SpotRenovation>("SODB_TimeJobGame_SpotRenovation")?.SODataBase ?? [];
    }

    /// <summary>A text of this scene, as displayed.</summary>
    public string Words(string key)
    {
        if (CSV_UI.TryGetValue(key, out string? text))
            return text.Replace('@', '\n');
        TextLoader.ReportMissing("minigame/MiniGame_UI", key);
        return "";
    }

    /// <summary>"前廳 Lv.4"</summary>
    public string NameOf(string spotName, int level) => string.Create(CultureInfo.InvariantCulture, $"{Words(spotName)} Lv.{level}");

    /// <summary>The player's record of a workplace, with a digit for each thing that can be found there by now.</summary>
    public json_TimeJob_SpotData LoadSpotSaveData(string spotName)
    {
        json_TimeJob_SpotData record = PPManager.GetJson<json_TimeJob_SpotData>(PPKey.json_TimeJob_SpotData(spotName), isCreateNewInstance: true)!;
        record.Collection = record.Collection.PadRight(CSV_CollectionData.GetValueOrDefault(spotName)?.Count ?? 0, '0');
        record.Archive = record.Archive.PadRight(CSV_ArchiveData.GetValueOrDefault(spotName)?.Count ?? 0, '0');
        return record;
    }

    public json_TimeJob_SpotData LoadSpotSaveData(JobSpot spot) => LoadSpotSaveData(SM_MiniGameEx.ToStringFromEnum(spot));

    public static void SaveSpotSaveData(string spotName, json_TimeJob_SpotData record, bool isSpotLvUp, bool sync)
    {
        PPManager.SetJson(PPKey.json_TimeJob_SpotData(spotName), record, autoSync: sync);
        if (isSpotLvUp)
            PurchaseManager.Instance?.SetAllAchieveLvDateTime();
    }

    public CollectionSpotData GetCollectionSpotData(string spotName)
    {
        ILookup<string, string> ids = CSV_CollectionData[spotName].ToLookup(piece => piece.Rarity, piece => piece.ID);
        return new CollectionSpotData { Rarity_3 = [.. ids["3"]], Rarity_2 = [.. ids["2"]], Rarity_1 = [.. ids["1"]] };
    }

    private static Dictionary<string, List<T>> BySpot<T>(string sheet) where T : TimeJobGame_ID, new()
    {
        List<T> rows = TextLoader.Load<T>("minigame", sheet);
        return SM_MiniGameEx.Spots.Select(SM_MiniGameEx.ToStringFromEnum).ToDictionary(spot => spot, spot => rows.FindAll(row => row.ID.StartsWith(spot, StringComparison.Ordinal)));
    }
}
