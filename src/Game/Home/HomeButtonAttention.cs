using System.Collections;
using Game.App;
using Game.Backend;
using Game.Framework;
using Game.Framework.Util;
using Game.MiniGame;
using Game.Shop;
using Game.Story;

namespace Game.Home;

/// <summary>Marks the buttons behind which something is waiting. Once shown, a mark stays until the screen is closed.</summary>
public sealed class HomeButtonAttention : ExtendedBehaviour
{
    private const string Tag = "storyselect";
    private const string Sheet = "StorySelect_MissionData";

    // Set by the scene file
    public Node goAttention_work = null!;
    public Node goAttention_assist = null!;
    public Node goAttention_story = null!;
    public Node goAttention_shop = null!;
    public Node goAttention_trade = null!;

    private Routine? _waiting;

    /// <summary>Stages that are unlocked by the player's rank, lowest rank first.</summary>
    public List<Story_MIssion> List_Story_Mission { get; set; } = [];

    /// <summary>Whether the coin box is full.</summary>
    public static bool isEnd_work(DateTime now) =>
        PPManager.GetJson<Json_TapJob_Mining>(PPKey.json_TapJob_Mining) is { } box
        && box.StartTime.ToDateTimeFormat(PPManager.DateText)?.AddMinutes(box.MaxMinutes) <= now;

    /// <summary>Whether a job or a renovation is finished.</summary>
    public static bool isEnd_assist(DateTime now) =>
        Enumerable.Range(0, Shifts.Most).Any(slot => IsJobDone(slot, now)) || Workplace.All.Any(place => IsRenovated(place.Spot, now));

    /// <summary>Whether the player has reached the rank for a stage that was waiting for it.</summary>
    public bool IsClear_StoryMission()
    {
        if (List_Story_Mission.Count == 0)
            List_Story_Mission = TextLoader.Load<Story_MIssion>(Tag, Sheet);
        int rank = UserInfoManager.GetUserInfo.Lv;
        return List_Story_Mission.TakeWhile(stage => stage.MissionLv <= rank).Any(stage => WaitsForRank(stage.Story_No));
    }

    public static bool Check_ShopAttention() =>
        AWS_APIManager.GetUserID() != "" && PurchaseManager.Instance is { isPurchaseAttentionPoint: true };

    public static bool Check_ExchangeAttention() => PurchaseManager.Instance is { isExchangeAttentionPoint: true };

    /// <summary>Updates all marks as soon as the time is known.</summary>
    public IEnumerator NTPEvent()
    {
        yield return Waits.Until(() => TrustedNow.Value is not null);
        ChangeUI_Attention();
    }

    public void ChangeUI_Attention()
    {
        if (TrustedNow.Value is not { } now)
            return;
        Mark(goAttention_work, () => isEnd_work(now));
        Mark(goAttention_assist, () => isEnd_assist(now));
        Mark(goAttention_story, IsClear_StoryMission);
        Mark(goAttention_shop, Check_ShopAttention);
        Mark(goAttention_trade, Check_ExchangeAttention);
    }

    protected override void OnCreated() => TextLoader.AlwaysCaches(Tag, Sheet);

    protected override void OnStart()
    {
        foreach (Node mark in (Node[])[goAttention_work, goAttention_assist, goAttention_story, goAttention_shop, goAttention_trade])
            mark.Active = false;
        _waiting = Run(NTPEvent());
    }

    protected override void OnPause(bool isPaused)
    {
        _waiting?.Stop();
        if (!isPaused && !GC_PopupController.isPopupShowing)
            _waiting = Run(NTPEvent());
    }

    private static void Mark(Node mark, Func<bool> waits)
    {
        if (!mark.Active)
            mark.Active = waits();
    }

    private static bool IsJobDone(int slot, DateTime now) =>
        PPManager.GetJson<Json_TimeJob_Playing>(PPKey.Json_TimeJob_Playing(slot))?.End <= now;

    private static bool IsRenovated(JobSpot spot, DateTime now) =>
        PPManager.GetJson<json_TimeJob_SpotData>(PPKey.json_TimeJob_SpotData(spot.ToString())) is { } place
        && place.RenovationEndTime.ToDateTimeFormat(PPManager.DateText)?.AddMinutes(-place.ShortenedMinutesTime) <= now;

    /// <summary>Whether only the rank is missing: a stage that leads there has been cleared.</summary>
    private static bool WaitsForRank(string stage) =>
        PPManager.GetJson<StoryNormalStage_Json>(PPKey.json_StoryNormalStage(stage)) is { Release: StageReleaseLevel.NeedsRank } record
        && record.FromStages.Exists(from => StageDataManager.Instance!.GetStatusOfStage(from.FromStageNo) == enumStageStatus.Clear);

    /// <summary>A stage that is unlocked by the player's rank.</summary>
    public sealed class Story_MIssion
    {
        public string Story_No { get; set; } = "";

        public int MissionLv { get; set; }
    }
}
