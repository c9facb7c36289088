using Game.Framework;
using Game.Gacha;
using Game.MiniGame;
using Game.Story;

namespace Game.Engagement;

/// <summary>The progress of a mission: done, and required.</summary>
public readonly record struct MissionProgress(int Done, int Target)
{
    private const string Chapter = "string_StoryChapter";
    private const string Cards = "int_Mission_GachaComplete";

    public bool IsReached => Target > 0 && Done >= Target;

    private static List<StoryStatus> Stages => StageDataManager.SODB_StoryStatus.SODataBase;

    private static List<Gacha_CardData> AllCards => TextLoader.Load<Gacha_CardData>("gacha", "Gacha_CardData");

    private static int CompletedCards => AllCards.Count(IsWhole);

    /// <param name="others">The states of the other missions of its list, for one that requires all of them.</param>
    public static MissionProgress Of(MissionData mission, IReadOnlyCollection<enumMissionState> others)
    {
        string path = mission.PPkey_Path;
        int target = mission.Target_value;
        if (path.Contains("SpotData", StringComparison.Ordinal) && IsRecord(path))
            return new(OfSpot(path, mission.Json_Target), target);
        if (path.Contains("json_StoryNormalStage", StringComparison.Ordinal))
            return All(LevelOf(path) == StageReleaseLevel.Cleared);
        if (IsRecord(path))
            return new(UserInfoManager.GetUserInfo.Lv, target);
        if (path.Contains(Chapter, StringComparison.Ordinal))
            return All(IsCleared(Stages.FindAll(stage => stage.StoryNo.StartsWith($"{target}_", StringComparison.Ordinal))));
        return path switch
        {
            Cards => new(CompletedCards, target),
            PPKey.int_Mission_DailyMission_Clear or PPKey.int_Mission_BeginnerMission_Clear => new(others.Count(state => state >= enumMissionState.Achieved), others.Count),
            PPKey.int_Mission_Story_AllComp => All(IsCleared(Stages)),
            PPKey.int_Mission_Daily_Gacha when AllCards is { Count: > 0 } cards && cards.TrueForAll(IsWhole) => new(target, target),         // the boxes have no pieces left
            _ => new(PPManager.GetInt(path), target),
        };
    }

    /// <summary>Whether a mission is available.</summary>
    public static bool IsActive(MissionData mission)
    {
        if (mission.Active_Conditions == "")
            return true;
        string[] parts = mission.Active_Conditions.Split('=');
        string path = mission.PPkey_Path;
        if (path.Contains("json_StoryNormalStage", StringComparison.Ordinal))
            return parts is [var stage, var level] ? Has(stage, MissionData.Number(level)) : LevelOf(parts[0]) == StageReleaseLevel.Cleared;
        if (IsRecord(path))
            return Of(mission, []).Done >= MissionData.Number(parts[^1]);
        return Has(parts.Length > 1 ? parts[0] : path, MissionData.Number(parts[^1]));
    }

    private static bool Has(string key, int value) => key switch
    {
        Chapter => PPManager.GetString(key).StatusAt(value) == 1,
        Cards => CompletedCards >= value,
        _ when key.Contains(PPKey.string_Mission_Normal_State, StringComparison.Ordinal) =>
            PPManager.GetString(PPKey.string_Mission_Normal_State).StatusAt(value) >= (int)enumMissionState.Achieved,
        _ when key.Contains("json_StoryNormalStage", StringComparison.Ordinal) => LevelOf(key) == value,
        _ => PPManager.GetInt(key) >= value,
    };

    private static bool IsWhole(Gacha_CardData card) => PPManager.GetJson<GachaCard_Json>(PPKey.json_Gacha_Card(card.ID)) is { AllComplete: true };

    private static MissionProgress All(bool isDone) => new(isDone ? 1 : 0, 1);

    private static bool IsRecord(string key) => key.Contains("json", StringComparison.OrdinalIgnoreCase);

    private static int LevelOf(string stageKey) => PPManager.GetJson<StoryNormalStage_Json>(stageKey)?.Release ?? StageReleaseLevel.Locked;

    private static bool IsCleared(List<StoryStatus> stages) =>
        stages.Count > 0 && stages.TrueForAll(stage => LevelOf(PPKey.json_StoryNormalStage(stage.StoryNo)) == StageReleaseLevel.Cleared);

    private static int OfSpot(string key, string what) => PPManager.GetJson<json_TimeJob_SpotData>(key) is not { } spot ? 0 : what switch
    {
        "Lv" => spot.Lv,
        "Archive" => spot.Archive.Count(entry => entry is '1' or '2'),
        _ => 0,
    };
}
