using Game.Framework;

namespace Game.Gallery;

/// <summary>What the player's progress has unlocked in the gallery.</summary>
public abstract partial class StageDataBase : NetworkExtensions
{
    public StillDataCollection GalleryStill { get; } = new();

    public Move_StillDataCollection GalleryMoveStill { get; } = new();

    public SP_StillDataCollection GallerySPStill { get; } = new();

    public Title_StillDataCollection GalleryTitleStill { get; } = new();

    public ProfileDataCollection GalleryProfile { get; } = new();

    private (GalleryPrefsBase States, string Key, int Count)[] Saved =>
    [
        (GalleryStill, PPKey.string_Gallery_Still, PPKey.MAX_DATA_StillCount),
        (GalleryMoveStill, PPKey.string_Gallery_MoveStill, PPKey.MAX_DATA_MoveStillCount),
        (GallerySPStill, PPKey.string_Gallery_SPStill, PPKey.MAX_DATA_SPStillCount),
        (GalleryTitleStill, PPKey.string_Gallery_TitleStill, PPKey.MAX_DATA_TitleStillCount),
        (GalleryProfile, PPKey.string_Gallery_Profile, PPKey.MAX_DATA_Profile),
    ];

    /// <summary>Creates the states for a new player, with everything locked.</summary>
    public void Prefs_Init_Gallery()
    {
        foreach ((_, string key, int count) in Saved)
        {
            if (!PPManager.HasKey(key))
                PPManager.InitStringArray(key, "0", count, autoSave: true, autoSync: true);
        }
    }

    /// <summary>Loads the saved states, once: from then on the states in memory count.</summary>
    public void InitLoad_GalleryData()
    {
        foreach ((GalleryPrefsBase states, string key, int count) in Saved)
        {
            if (states.StringPrefsData == "")
                states.InitSaveData(key, count);
        }
    }

    /// <summary>Loads the states again after the save was changed elsewhere.</summary>
    public void ReLoad_GalleryData()
    {
        foreach ((GalleryPrefsBase states, string key, int count) in Saved)
            states.InitSaveData(key, count);
    }
}
