using Game.Framework;

namespace Game.Story;

/// <summary>Pictures that the player has seen on his way.</summary>
public sealed partial class StageDataManager
{
    /// <summary>The gallery may show these from now on. A picture of several layers names each of them.</summary>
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
    /// What moves in the album and no stage shows comes with the end of a stage. Of all else whoever has read on before there was an album finds what he has
    /// seen. That happens once: later, what a stage has shown him counts.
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
