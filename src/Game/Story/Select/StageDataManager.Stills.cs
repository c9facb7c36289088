using Game.Framework;

namespace Game.Story;

/// <summary>Pictures that the player has seen in the story.</summary>
public sealed partial class StageDataManager
{
    /// <summary>Unlocks pictures in the gallery. A name can join several layers: each of them is unlocked.</summary>
    public void UnlockStills(IEnumerable<string> names)
    {
        string[] seen = [.. names.SelectMany(name => name.Split('-', '@'))];
        foreach (enumAlbumMode album in (ReadOnlySpan<enumAlbumMode>)[enumAlbumMode.ModeStill, enumAlbumMode.ModeMoveStill])
        {
            UnlockArrayStill(album, seen);
            SetStatusOfStill(album, sync: false);
        }
    }

    /// <summary>
    /// Animated pictures that no stage shows are unlocked when their stage is finished. All others are unlocked here only once, for players who read on before
    /// there was an album; later, only what a stage has shown counts.
    /// </summary>
    private void UnlockStillsOfStages()
    {
        UnlockStillsOfStages(enumAlbumMode.ModeMoveStill);
        if (PPManager.GetBool(PPKey.bool_Gallery_EarlierStills))
            return;
        UnlockStillsOfStages(enumAlbumMode.ModeStill);
        PPManager.SetBool(PPKey.bool_Gallery_EarlierStills, true);
    }

    private void UnlockStillsOfStages(enumAlbumMode album)
    {
        Unlock(album, still => still.HomeSetOpenStage != "" && GetStatusOfStage(still.HomeSetOpenStage) == enumStageStatus.Clear);
        SetStatusOfStill(album, sync: true);
    }
}
