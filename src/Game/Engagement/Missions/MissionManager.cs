using Game.App;
using Game.Backend;
using Game.Framework;

namespace Game.Engagement;

/// <summary>The missions with the player's progress and unclaimed rewards. The state of each mission is a digit in the saved text of its list.</summary>
public sealed partial class MissionManager : ExtendedBehaviour
{
    private const string Tag = "mission";
    private const string TextSheet = "AppMission_UI";
    private const string ContentsSheet = "AppMission_Contents";
    private const string MastSheet = "AppMission_SpecialPoint";
    private const float LookSeconds = 1.5f;

    private static readonly Singleton<MissionManager> One = new();

    private static readonly (enumMissionType Type, string Sheet, string StateKey)[] Lists =
    [
        (enumMissionType.Daily, "AppMission_Daily", PPKey.string_Mission_Daily_State),
        (enumMissionType.Normal, "AppMission_Normal", PPKey.string_Mission_Normal_State),
        (enumMissionType.Beginner, "AppMission_Beginner", PPKey.string_Mission_Beginner_State),
    ];

    private static readonly (string Tag, string Sheet)[] Sheets =
        [.. Lists.Select(list => (Tag, list.Sheet)), (Tag, TextSheet), (Tag, ContentsSheet), (Tag, MastSheet), ("gacha", "Gacha_CardData")];

    public static MissionManager? Instance => One.Instance;

    public Dictionary<string, string> DicText_MainUI { get; private set; } = [];

    /// <summary>The lists, in display order.</summary>
    public List<Mission_Contents> Mission_Contents { get; private set; } = [];

    public List<MissionData> AllMissionData { get; private set; } = [];

    public List<MissionData> NonActiveList { get; } = [];

    public List<MissionData> NotAchievedList { get; } = [];

    public List<MissionData> AchievedList { get; } = [];

    public List<MissionData> ReceivedList { get; } = [];

    /// <summary>True once all missions have been checked.</summary>
    public bool _isListSet { get; private set; }

    private static string[] StateKeys => [.. Lists.Select(list => list.StateKey)];

    private bool IsLoaded => AllMissionData.Count > 0;

    public static enumMissionState Get_MissionState(MissionData mission) =>
        (enumMissionState)PPManager.GetString(StateKey(mission.Kind)).StatusAt(mission.MissionKey - 1);

    public static void Set_MissionState(MissionData mission, enumMissionState state, bool sync)
    {
        string key = StateKey(mission.Kind);
        PPManager.SetString(key, PPManager.GetString(key).WithStatus(mission.MissionKey - 1, (int)state), autoSync: sync);
        if (state == enumMissionState.Achieved)
            EventManager.Instance?.FirebaseLogEvent("unlock_achievement", ("achievement_id", $"{mission.Type}_{mission.MissionKey}"));
    }

    /// <summary>Creates missing states, and updates the progress a little later.</summary>
    public void InitStartManager()
    {
        if (IsLoaded)
            PPManager.Together(Prepare);
        Wait(LookSeconds, Update_MissionState);
    }

    /// <summary>Updates all missions. Each list is processed from its end, because the mission that requires all others is its first one.</summary>
    public void Update_MissionState()
    {
        if (!IsLoaded)
            return;
        ClearList();
        Divide_List(AllMissionData);
        bool hasChanged = false;
        PPManager.Together(() =>
        {
            hasChanged |= Move(NonActiveList, NotAchievedList, enumMissionState.NonAchieved, MissionProgress.IsActive);
            hasChanged |= Move(NotAchievedList, AchievedList, enumMissionState.Achieved, mission => GetProgress(mission).IsReached);
        });
        foreach (List<MissionData> list in (List<MissionData>[])[NonActiveList, NotAchievedList, AchievedList, ReceivedList])
            list.Sort((one, other) => one.MissionKey.CompareTo(other.MissionKey));
        if (hasChanged)
            AWS_APIManager.AWS_APIManagerInstance?.UpdateMultiple(null, StateKeys);
        _isListSet = true;
    }

    /// <summary>Whether there is an unclaimed reward.</summary>
    public bool ExistsAchievedList()
    {
        Update_MissionState();
        return AchievedList.Count > 0 || WaitingOnMast.Any();
    }

    public List<MissionData> GetAchievedListByType(enumMissionType type) => AchievedList.FindAll(mission => mission.Kind == type);

    /// <summary>Returns a list in display order: rewards to claim, open missions, finished ones.</summary>
    public List<MissionData> Merge_List(enumMissionType type) =>
        [.. AchievedList.Concat(NotAchievedList).Concat(ReceivedList).Where(mission => mission.Kind == type)];

    public Mission_Contents? GetMissionContents(enumMissionType type) => Mission_Contents.Find(list => list.Kind == type);

    public string GetUIText(string key) => DicText_MainUI.GetValueOrDefault(key, "").BreakLineReplacement();

    /// <summary>Returns the progress of a mission.</summary>
    public MissionProgress GetProgress(MissionData mission) => MissionProgress.Of(mission,
        [.. AllMissionData.Where(other => other.Kind == mission.Kind && other.MissionKey != mission.MissionKey).Select(Get_MissionState)]);

    protected override void OnCreated()
    {
        if (!One.Claim(this))
            return;
        AppItemMnager.ItemUsed += CountItem;
        GameDay.EachDay(PPKey.string_DailyMission_ResetDate, BeginDay);
        GameDay.Begun += InitStartManager;
        int missing = Sheets.Length;
        foreach ((string tag, string sheet) in Sheets)
            TextLoader.AlwaysCaches(tag, sheet, () =>
            {
                if (--missing == 0)
                    TakeSheets();
            });
    }

    protected override void OnDestroyed() => AppItemMnager.ItemUsed -= CountItem;

    private static string StateKey(enumMissionType type) => Lists.First(list => list.Type == type).StateKey;

    private void TakeSheets()
    {
        DicText_MainUI = TextLoader.LoadToDictionary(Tag, TextSheet);
        Mission_Contents = TextLoader.Load<Mission_Contents>(Tag, ContentsSheet);
        SP_MissionList = TextLoader.Load<SP_MissionData>(Tag, MastSheet);
        AllMissionData = [.. Lists.SelectMany(list => TextLoader.Load<MissionData>(Tag, list.Sheet))];
    }

    /// <summary>Adjusts the saved digits to the current number of missions.</summary>
    private void Prepare()
    {
        foreach ((enumMissionType type, _, string key) in Lists)
        {
            int count = AllMissionData.Count(mission => mission.Kind == type);
            bool isNew = !PPManager.HasKey(key);
            string digits = PPManager.GetString(key);
            if (digits.Length != count)
                PPManager.SetString(key, digits.PadRight(count, '0')[..count], autoSync: !isNew);
        }
        if (!PPManager.HasKey(PPKey.Mission_SpecialPoint()))
            PPManager.SetInt(PPKey.Mission_SpecialPoint(), 0);
    }

    private void ClearList()
    {
        NonActiveList.Clear();
        NotAchievedList.Clear();
        AchievedList.Clear();
        ReceivedList.Clear();
    }

    private void Divide_List(List<MissionData> missions) => missions.ForEach(mission => (Get_MissionState(mission) switch
    {
        enumMissionState.NonActive => NonActiveList,
        enumMissionState.NonAchieved => NotAchievedList,
        enumMissionState.Achieved => AchievedList,
        _ => ReceivedList,
    }).Add(mission));

    private static bool Move(List<MissionData> from, List<MissionData> to, enumMissionState state, Func<MissionData, bool> isMeant)
    {
        int before = from.Count;
        for (int i = from.Count - 1; i >= 0; i--)
        {
            MissionData mission = from[i];
            if (!isMeant(mission))
                continue;
            Set_MissionState(mission, state, sync: false);
            from.RemoveAt(i);
            to.Add(mission);
        }
        return from.Count < before;
    }
}
