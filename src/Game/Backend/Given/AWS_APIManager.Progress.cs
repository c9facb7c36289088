// These members work, but the game itself does not call them.

using System.Collections;
using Game.Framework;

namespace Game.Backend;

/// <summary>The rows of the player's progress (endings, gallery, campaigns, gacha) and of his settings.</summary>
public sealed partial class AWS_APIManager
{
    private static readonly Dictionary<string, string> GalleryColumn = new()
    {
        [PPKey.string_Gallery_MoveStill] = "gallery_move_still",
        [PPKey.string_Gallery_Profile] = "gallery_profile",
        [PPKey.string_Gallery_SPStill] = "gallery_sp_still",
        [PPKey.string_Gallery_Still] = "gallery_still",
        [PPKey.string_Gallery_TitleStill] = "gallery_title_still",
        [PPKey.string_Gallery_Tutorial] = "gallery_tutorial",
    };

    private Dictionary<string, string> ProgressColumn = [];
    private bool _isCampaignBonusRecordExists;

    public void SetProgressColumn() => ProgressColumn = new()
    {
        [PPKey.string_StoryChapter] = "story_chapter",
        [PPKey.string_StoryChapter_Extra] = "story_chapter_extra",
        [PPKey.bool_TrueEnd] = "true_end",
        [PPKey.bool_AnotherEnd] = "another_end",
        [PPKey.json_StoryEndFlag] = "story_end_flag",
        [PPKey.string_SpecialStage] = "special_stage",
        [PPKey.string_GetReward_SNS] = "reward_sns",
        [PPKey.string_GetReward_SNS_Extra] = "reward_sns_extra",
        [PPKey.string_FocusStoryNo] = "focus_story_no",
    };

    public string? GetStageProgressColumn(string key) => ProgressColumn.GetValueOrDefault(key);

    public IEnumerator IsExistStageProgress(Action<bool, bool> result) => IsExist(new StageProgress(), result);

    public IEnumerator CreateStageProgress(Action<bool>? result, bool checkExist) => Create(new StageProgress(), result, checkExist);

    /// <summary>Calls back with whether there was an answer. The columns are not read, because the save already has their values.</summary>
    public IEnumerator IEnumerator_GetStageProgress(Action<bool, StageProgress> result)
    {
        if (!bWriteFlg)
            yield break;
        var progress = new StageProgress();
        yield return PostToTables("get-story-progress", progress);
        result(isSuccess, progress);
    }

    public IEnumerator UpdateStageProgress(string key, Action<bool>? result) =>
        Update(new StageProgress { updateSet = Saved(ProgressColumn.Where(pair => pair.Key == key)) }, result);

    public IEnumerator UpdateStageProgressAll(Action<bool>? result) => Update(new StageProgress { updateSet = Saved(ProgressColumn) }, result);

    public IEnumerator IsExistUserGalleryData(Action<bool, bool> result) => IsExist(new UserGalleryData(), result);

    public IEnumerator IEnumerator_CreateUserGalleryData(Action<bool> result, bool checkExist) => Create(new UserGalleryData(), result, checkExist);

    public IEnumerator IEnumerator_GetUserGalleryData(Action<bool, UserGalleryData> result) => Read(new UserGalleryData(), row => new UserGalleryData
    {
        moveSill = row.Text("gallery_move_still"),
        still = row.Text("gallery_still"),
        profile = row.Text("gallery_profile"),
        spStill = row.Text("gallery_sp_still"),
        titleStill = row.Text("gallery_title_still"),
        tutorial = row.Text("gallery_tutorial"),
    }, result);

    public IEnumerator IEnumerator_UpdateUserGalleryData(Action<bool> result) => Update(new UserGalleryData { updateSet = Saved(GalleryColumn) }, result);

    /// <summary>Sends an update that changes no column.</summary>
    public IEnumerator IEnumerator_UpdateGalleryData(Action<bool>? result) => Update(new UserGalleryData { updateSet = ColumnChange.Write() }, result);

    /// <summary>Once the row is known to exist, no request is sent.</summary>
    public IEnumerator IsExistUserCampaignBonus(Action<bool, bool> result)
    {
        if (_isCampaignBonusRecordExists)
            return NothingToSend(isDone => result(isDone, true));
        return IsExist(new CampaignBonus(), (isRead, exists) =>
        {
            _isCampaignBonusRecordExists = exists;
            result(isRead, exists);
        }, reportsFailure: true);
    }

    public IEnumerator IEnumerator_CreateUserCampaignBonus(int campaignId, string count, string dateReceived, Action<bool> result) => Create(new CampaignBonus
    {
        insertClomuns = JsonRecord.Write<string[]>([$"campaign{campaignId}_count", $"campaign{campaignId}_dateReceived"]),
        insertValues = JsonRecord.Write<string[]>([count, dateReceived]),
    }, result, checkExist: false);

    /// <summary>Reads the columns of all campaigns.</summary>
    public IEnumerator IEnumerator_GetUserCampaignBonus(Action<bool, Row> result) => Read(new CampaignBonus(), row => row, result);

    public IEnumerator IEnumerator_UpdateCampaignBonus(int campaignId, string count, string dateReceived, Action<bool> result) => Update(new CampaignBonus
    {
        updateSet = ColumnChange.Write(ColumnChange.Set($"campaign{campaignId}_count", count),
            ColumnChange.Set($"campaign{campaignId}_dateReceived", dateReceived)),
    }, result);

    public IEnumerator IsExistOptionSetting(Action<bool, bool> result) => IsExist(new OptionSetting(), result, reportsFailure: true);

    public IEnumerator IEnumerator_GetOptionSetting(Action<bool, OptionSetting> result) => Read(new OptionSetting(), result);

    public IEnumerator IsExistUserGachaInfo(Action<bool, bool> result) => IsExist(new UserGachaInfo(), result);

    /// <param name="medals">Medals that were just won and are not saved yet.</param>
    public IEnumerator IEnumerator_UpdataUserGachaInfo(int medals, Action<bool> result) => Update(new UserGachaInfo
    {
        gachaInfo = PPManager.GetInt(PPKey.bool_Gacha_GachaInfo),
        gaugeValue = PPManager.GetInt(PPKey.int_Gacha_GaugeValue),
        gachaMedal = PPManager.GetInt(PPKey.int_User_GachaMedal) + medals,
    }, result);

    public IEnumerator IsExistUserGachaCard(Action<bool, bool> result) => IsExist(new UserGachaCard(), result);

    public IEnumerator IEnumerator_GetUserGachaCard(Action<bool, UserGachaCard> result) => Read(new UserGachaCard(), result);
}

public sealed record StageProgress() : TableRecord("story-progress")
{
    public string updateSet = "";
}

public sealed record UserGalleryData() : TableRecord("user-gallery-data")
{
    public string updateSet = "";
    public string moveSill = "";
    public string still = "";
    public string profile = "";
    public string spStill = "";
    public string titleStill = "";
    public string tutorial = "";
}

public sealed record CampaignBonus() : TableRecord("user-campaign-state")
{
    public string updateSet = "";
    public string insertValues = "";
    public string insertClomuns = "";
}

public sealed record OptionSetting() : TableRecord("user-option-setting")
{
    public float bgmValue;
    public float seValue;
    public float voiceValue;
    public int vibration;
    public float textSpeed;
    public int downloadVoice;
    public int screenFixation;
    public string notification = "";
    public string updateSet = "";
}

public sealed record UserGachaInfo() : TableRecord("user-gacha-info")
{
    public int gachaInfo;
    public int gaugeValue;
    public int gachaMedal;
}

public sealed record UserGachaCard() : TableRecord("user-gacha-card")
{
    public string updateSet = "";
}
