using Game.Framework;

namespace Game.Gallery;

/// <summary>What the player's way through the story has opened in the gallery, as it is saved.</summary>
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

    /// <summary>Gives a new player a gallery in which all is closed.</summary>
    public void Prefs_Init_Gallery()
    {
        foreach ((_, string key, int count) in Saved)
        {
            if (!PPManager.HasKey(key))
                PPManager.InitStringArray(key, "0", count, autoSave: true, autoSync: true);
        }
    }

    /// <summary>Reads what is saved, once: from then on the states in memory count.</summary>
    public void InitLoad_GalleryData()
    {
        foreach ((GalleryPrefsBase states, string key, int count) in Saved)
        {
            if (states.StringPrefsData == "")
                states.InitSaveData(key, count);
        }
    }

    /// <summary>Reads it again after the save has been changed behind its back.</summary>
    public void ReLoad_GalleryData()
    {
        foreach ((GalleryPrefsBase states, string key, int count) in Saved)
            states.InitSaveData(key, count);
    }
}
