using Game.App;
using Game.Framework;
using Game.Framework.Util;
using Game.MiniGame;

namespace Game.Debug;

/// <summary>Changes the progress of a place on board: its level, its experience, what was found there, and its archive.</summary>
public sealed class SpotController_DebugMenu : TimeJobGameAbstract
{
    private const double RenovationSeconds = 3;

    // Set by the template
    public SpotLvGage Gage = null!;
    public Text Level = null!;

    private SpotController? _card;
    private json_TimeJob_SpotData? _record;
    private bool _isRenovated;

    private string Spot => SM_MiniGameEx.ToStringFromEnum(_card!.ThisJobSpot);

    public void EnableDebugMenu(SpotController card)
    {
        _card = card;
        _record = SceneManager.LoadSpotSaveData(Spot);
        Node.Active = true;
        ExpGageDataUpdate();
    }

    /// <summary>Saves what was changed.</summary>
    [FromContent]
    public void DisableDebugMenu()
    {
        if (_record is { } record)
        {
            if (_isRenovated && TrustedNow.Value is { } now)
            {
                record.BeginRenovation(now, minutes: 0);
                record.RenovationEndTime = now.AddSeconds(RenovationSeconds).ToStringFormat(PPManager.DateText);
            }
            SM_MiniGame.SaveSpotSaveData(Spot, record, isSpotLvUp: true, sync: true);
            _card!.UpdateUI(record);
        }
        _record = null;
        Node.Active = false;
    }

    /// <summary>Changes the level, sets the experience to what that level starts with, and ends a renovation.</summary>
    [FromContent]
    public void Btn_LvChange_Click(int a)
    {
        if (_record is not { } record)
            return;
        record.Lv = Math.Clamp(record.Lv + a, 1, TimeJobGame_MainManager.MaxSpotLv);
        record.Exp = record.Lv switch
        {
            1 => 0,
            TimeJobGame_MainManager.MaxSpotLv => TimeJobGame_MainManager.DropDataList[^1].SpotRequiredExp,
            _ => TimeJobGame_MainManager.DropDataList[record.Lv - 2].SpotRequiredExp,
        };
        record.ShortenedMinutesTime = 0;
        record.RenovationStartTime = record.RenovationEndTime = "";
        ExpGageDataUpdate();
        _card!.UpdateUI(record);
    }

    [FromContent]
    public void ChangeSpotExp(float value)
    {
        if (_record is not { Lv: < TimeJobGame_MainManager.MaxSpotLv } record)
            return;
        record.Exp = (int)value;
        Gage.SetSliderRange(record.Lv, record.Exp);
    }

    /// <summary>Starts a renovation of three seconds when the menu closes.</summary>
    [FromContent]
    public void btn_RenovationTimeSavings()
    {
        _isRenovated = true;
        AppScene.instance?.ShowOverflowNotice("關上以後，敲三秒就好");
    }

    [FromContent]
    public void Btn_Collection_Click(bool isAllOpen) => Change(record => record.Collection = All(record.Collection, isAllOpen), "コレクション", isAllOpen);

    [FromContent]
    public void Btn_Archive_Click(bool isAllOpen)
    {
        Change(record => record.Archive = All(record.Archive, isAllOpen), "アーカイブ", isAllOpen);
        GC_TimeJobMainMng.GC_Panel_TimeJob.Attention_archive();
    }

    /// <summary>When all are opened, those that the player has already seen stay marked as seen.</summary>
    private static string All(string digits, bool isThere) =>
        isThere ? digits.Replace('0', '1') : digits.Replace('1', '0').Replace('2', '0');

    private void Change(Action<json_TimeJob_SpotData> change, string what, bool isAllOpen)
    {
        if (_record is not { } record)
            return;
        change(record);
        AppScene.instance?.ShowOverflowNotice($"{SceneManager.Words(Spot)}の全{what}{(isAllOpen ? "開放" : "初期化")}");
        SM_MiniGame.SaveSpotSaveData(Spot, record, isSpotLvUp: false, sync: true);
    }

    private void ExpGageDataUpdate()
    {
        json_TimeJob_SpotData record = _record!;
        Gage.SetSliderRange(record.Lv, record.Exp);
        Level.Value = SceneManager.NameOf(Spot, record.Lv);
    }
}
