using System.Collections;
using Game.Framework;

namespace Game.Engagement;

/// <summary>Determines which campaigns have a gift for the player today, and puts it into his present box.</summary>
public static class LoginBonusManager
{
    private const string LastBonus = PPKey.string_LoginBonus_DateReceived;

    private static readonly PerWorld<State> Here = new(() => new State());

    /// <summary>The campaigns loaded by the title screen.</summary>
    public static List<CampaignData> _CampaginList { get => Here.Value.Campaigns; set => Here.Value.Campaigns = value; }

    /// <summary>True if the player has passed today's gifts, received or not.</summary>
    public static bool _LoginCheck
    {
        get => Here.Value.IsPassed;
        set
        {
            Here.Value.IsPassed = value;
            Here.Value.PassedAt = value ? TrustedNow.Value : null;
        }
    }

    /// <summary>True if the published list has been loaded, or is not available.</summary>
    public static bool IsListRead { get => Here.Value.IsListRead; set => Here.Value.IsListRead = value; }

    public static Dictionary<string, string> DicText_MainUI { get => Here.Value.Texts; set => Here.Value.Texts = value; }

    /// <summary>Finds the gifts that are due.</summary>
    public static void CheckAllBonus(DateTime now)
    {
        ClearResultList();
        Here.Value.Due.AddRange(CheckAllCampaign(now).Select(campaign => (LoginBonusType.Campaign, campaign)));
    }

    /// <summary>Returns the campaigns that have a gift now, and deletes the progress of those that are over.</summary>
    public static List<CampaignData> CheckAllCampaign(DateTime now)
    {
        var due = new List<CampaignData>();
        foreach (CampaignData campaign in _CampaginList)
        {
            CampaignState state = ProgressOf(campaign).At(campaign, now);
            if (state is CampaignState.Closed or CampaignState.DueAnew)
                Forget(campaign);
            if (state is CampaignState.Due or CampaignState.DueAnew)
                due.Add(campaign);
        }
        return due;
    }

    public static List<(LoginBonusType Type, CampaignData Campaign)> GetCheckResultList() => Here.Value.Due;

    public static void ClearResultList() => Here.Value.Due.Clear();

    /// <summary>Returns the index of the next gift.</summary>
    public static int NextDay(CampaignData campaign, DateTime now)
    {
        CampaignProgress progress = ProgressOf(campaign);
        return progress.At(campaign, now) == CampaignState.DueAnew ? 0 : progress.Days;
    }

    /// <summary>
    /// Puts the next gift into the box of presents. The present's name is derived from the day: if it is requested again after a lost answer, or after a
    /// restart, the player gets the same one. Nothing waits for the back end to record it.
    /// </summary>
    public static IEnumerator GetCampaignBonus(CampaignData campaign, DateTime now, Action<bool> callback)
    {
        yield return Waits.Until(() => !Here.Value.Forgetting.Contains(campaign.CampaignID));       // otherwise that would delete this gift's record, too
        int day = NextDay(campaign, now);
        bool isThere = false;
        yield return PresentBoxManager.Sc_CreatePresent(campaign.Gifts[day], enumPresentReason.CampaignBonus,
            $"campaign-{campaign.CampaignID}-{campaign.Start:yyyyMMdd}-{campaign.End:yyyyMMdd}-{day}", isCreated => isThere = isCreated);
        if (!isThere)
        {
            callback(false);
            yield break;
        }
        (string record, string days) = KeysOf(campaign);
        PPManager.TogetherForGood(() =>
        {
            CampaignProgress progress = CampaignProgress.After(day, campaign, now);
            PPManager.SetString(record, progress.Record!, autoSave: false);
            PPManager.SetString(LastBonus, CampaignProgress.TextOf(now), autoSave: false);
            PPManager.SetInt(days, progress.Days, autoSave: false);
        });
        callback(true);
    }

    /// <summary>Calls back with whether the game's day has changed since the last gift, and another gift is due.</summary>
    public static void CheckDayChanged(Action<bool> callback) =>
        Background.Run(TrustedNow.Read(now => callback(now is not null && IsNewDay(now.Value)), forceGet: false));

    /// <summary>A missing text is reported, but does not stop the gift.</summary>
    public static string GetUIText(string key)
    {
        if (DicText_MainUI.TryGetValue(key, out string? text))
            return text.BreakLineReplacement();
        TextLoader.ReportMissing("campaign/AppCampaignBonus_UI", key);
        return "";
    }

    /// <summary>The play on a day's ticket; empty if the campaign has none.</summary>
    internal static string PlayOf(CampaignData campaign, int day) => DicText_MainUI.GetValueOrDefault($"App_Campaign_{campaign.CampaignID}_Play_{day + 1}", "");

    /// <summary>What somebody of the crew says about a day's gift.</summary>
    internal static string WordOf(CampaignData campaign, int day) =>
        DicText_MainUI.GetValueOrDefault($"App_Campaign_{campaign.CampaignID}_Word_{day + 1}", "").BreakLineReplacement();

    private static bool IsNewDay(DateTime now)
    {
        CheckAllBonus(now);
        if (GetCheckResultList().Count == 0 || !PPManager.HasKey(LastBonus) || Here.Value.PassedAt is { } passed && now < GameDay.NextTurn(passed))
            return false;
        if (CampaignData.DateOf(PPManager.GetString(LastBonus)) is not { } last)
        {
            PPManager.SetString(LastBonus, CampaignProgress.TextOf(now), autoSync: true);
            return false;
        }
        if (now < GameDay.NextTurn(last))
            return false;
        _LoginCheck = false;
        return true;
    }

    private static CampaignProgress ProgressOf(CampaignData campaign)
    {
        (string record, string days) = KeysOf(campaign);
        return new CampaignProgress(PPManager.GetInt(days), PPManager.HasKey(record) ? PPManager.GetString(record) : null);
    }

    private static (string Record, string Days) KeysOf(CampaignData campaign) =>
        ($"string_LoginBonus_Campaign{campaign.CampaignID:00}_DateReceived", $"int_LoginBonus_Campaign{campaign.CampaignID:00}_CurrentDayCount");

    /// <summary>Deletes the number of days first: until the record is deleted, too, its dates show that the number does not count.</summary>
    private static void Forget(CampaignData campaign)
    {
        (string record, string days) = KeysOf(campaign);
        if ((!PPManager.HasKey(record) && !PPManager.HasKey(days)) || !Here.Value.Forgetting.Add(campaign.CampaignID))
            return;
        PPManager.DeleteKey(days, autoSync: true, areGone =>
        {
            if (areGone)
                PPManager.DeleteKey(record, autoSync: true, _ => Here.Value.Forgetting.Remove(campaign.CampaignID));
            else
                Here.Value.Forgetting.Remove(campaign.CampaignID);
        });
    }

    private sealed class State
    {
        public List<CampaignData> Campaigns { get; set; } = [];

        public bool IsPassed { get; set; }

        public DateTime? PassedAt { get; set; }

        public bool IsListRead { get; set; }

        public Dictionary<string, string> Texts { get; set; } = [];

        public List<(LoginBonusType, CampaignData)> Due { get; } = [];

        /// <summary>Campaigns whose progress the server is deleting.</summary>
        public HashSet<int> Forgetting { get; } = [];
    }
}
