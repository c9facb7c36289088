using System.Globalization;
using Game.Framework;
using Game.MiniGame;

namespace Game.Debug;

/// <summary>Sends somebody to work as if the place had a certain level, and shows the reward in advance.</summary>
public sealed class TimeJobGame_Debug : TimeJobGameAbstract
{
    // Set by the template
    public Text textSpotLv = null!;
    public Text TextLog = null!;

    private int _level = 1;

    [FromContent]
    public void Btn_SpotLv_Click(int a)
    {
        _level = Math.Clamp(_level + a, 1, TimeJobGame_MainManager.MaxSpotLv);
        textSpotLv.Value = string.Create(CultureInfo.InvariantCulture, $"Lv {_level}");
    }

    /// <param name="value">The place's number.</param>
    [FromContent]
    public void Btn_PlayJob_Click(int value)
    {
        TextLog.Value = "Create Data...";
        SceneManager.CheckInternetAndNTPtime(now =>
        {
            if (now is { } time)
                ShowReward(Play(time, (JobSpot)value));
        });
    }

    protected override void OnStart() => Btn_SpotLv_Click(0);

    /// <summary>Starts the job at the chosen level. The place keeps its own level.</summary>
    private Json_TimeJob_Reward? Play(DateTime now, JobSpot spot)
    {
        string name = SM_MiniGameEx.ToStringFromEnum(spot);
        json_TimeJob_SpotData record = SceneManager.LoadSpotSaveData(name);
        int ownLevel = record.Lv;
        bool isStarted = false;
        PPManager.Together(() =>
        {
            Save(_level);
            isStarted = GC_CreateReward.CreateTimeJobReward(now, spot, isDebug: true);
            Save(ownLevel);
        });
        return isStarted ? Shifts.All[^1].RewardData : null;

        void Save(int level)
        {
            record.Lv = level;
            SM_MiniGame.SaveSpotSaveData(name, record, isSpotLvUp: false, sync: false);
        }
    }

    private void ShowReward(Json_TimeJob_Reward? reward) => TextLog.Value = reward is null
        ? "班表滿了"
        : $"=====↓↓↓報酬↓↓↓=====\n\n=====↓↓↓詳細↓↓↓=====\n{JsonRecord.Write(reward, isIndented: true)}";
}
