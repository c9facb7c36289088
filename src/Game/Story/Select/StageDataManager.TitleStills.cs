using Game.Gallery;

namespace Game.Story;

/// <summary>Pictures of the title. The first is available from the beginning, each other one is unlocked by a stage that ends a chapter.</summary>
public sealed partial class StageDataManager
{
    private static readonly Dictionary<string, int> TitleUnLockStageNo = new(StringComparer.Ordinal)
    {
        ["1_6"] = 1, ["2_20"] = 2, ["2_21"] = 2, ["3_19"] = 3, ["4_23"] = 4, ["4_43"] = 4, ["5_37"] = 5, ["5_38"] = 5, ["6_18"] = 6, ["7_32"] = 7, ["8_25"] = 8,
    };

    /// <summary>Unlocks the pictures of all finished stages.</summary>
    public void SetTitleStillInfo()
    {
        if (GetStatusOfStill(enumAlbumMode.ModeTitleStill, 0) == GalleryCellStatus.Close)
            UpdateStatusOfStill(enumAlbumMode.ModeTitleStill, 0, GalleryCellStatus.Unlock);
        foreach ((string stage, int still) in TitleUnLockStageNo)
        {
            if (GetStatusOfStage(stage) == enumStageStatus.Clear)
                UpdateStatusOfStill(enumAlbumMode.ModeTitleStill, still, GalleryCellStatus.Unlock);
        }
        SetStatusOfStill(enumAlbumMode.ModeTitleStill, sync: true);
    }

    /// <summary>Locks all pictures that stages unlock.</summary>
    public void ResetTitleStillInfo()
    {
        foreach (int still in TitleUnLockStageNo.Values)
            UpdateStatusOfStill(enumAlbumMode.ModeTitleStill, still, GalleryCellStatus.Close);
        SetStatusOfStill(enumAlbumMode.ModeTitleStill, sync: true);
    }

    /// <summary>Index of the picture that the title shows: the last one that is unlocked; -1 for none.</summary>
    public int GetTitleStillInfo() => Array.LastIndexOf(GetStillStatusArray(enumAlbumMode.ModeTitleStill), GalleryCellStatus.Unlock);
}
