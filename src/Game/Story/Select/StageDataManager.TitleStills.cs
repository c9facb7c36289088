using Game.Framework;

namespace Game.Story;

/// <summary>Pictures of the title: the first is there from the beginning, each other one comes with a stage that closes a chapter.</summary>
public sealed partial class StageDataManager
{
    private const char Closed = '0';
    private const char Unlocked = '2';

    private static readonly Dictionary<string, int> TitleUnLockStageNo = new(StringComparer.Ordinal)
    {
        ["1_6"] = 1, ["2_20"] = 2, ["2_21"] = 2, ["3_19"] = 3, ["4_23"] = 4, ["4_43"] = 4, ["5_37"] = 5, ["5_38"] = 5, ["6_18"] = 6, ["7_32"] = 7, ["8_25"] = 8,
    };

    /// <summary>Unlocks what the cleared stages have brought.</summary>
    public void SetTitleStillInfo() => ChangeTitleStills(stills =>
    {
        if (stills[0] == Closed)
            stills[0] = Unlocked;
        foreach ((string stage, int still) in TitleUnLockStageNo)
        {
            if (GetStatusOfStage(stage) == enumStageStatus.Clear)
                stills[still] = Unlocked;
        }
    });

    /// <summary>Closes all that stages bring.</summary>
    public void ResetTitleStillInfo() => ChangeTitleStills(stills =>
    {
        foreach (int still in TitleUnLockStageNo.Values)
            stills[still] = Closed;
    });

    /// <summary>The picture that the title shows: the last one that is unlocked; -1 for none.</summary>
    public int GetTitleStillInfo() => PPManager.GetString(PPKey.string_Gallery_TitleStill).LastIndexOf(Unlocked);

    private static void ChangeTitleStills(Action<char[]> change)
    {
        char[] stills = PPManager.GetString(PPKey.string_Gallery_TitleStill).PadRight(PPKey.MAX_DATA_TitleStillCount, Closed).ToCharArray();
        change(stills);
        PPManager.SetString(PPKey.string_Gallery_TitleStill, new string(stills), autoSync: true);
    }
}
