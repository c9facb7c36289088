using Game.Framework;

namespace Game.Gallery;

/// <summary>The status of something in an album.</summary>
public enum GalleryCellStatus
{
    Close = 0,

    /// <summary>The player has some of its pieces.</summary>
    Lock = 1,
    Unlock = 2,
}

public enum ProfileDataStatus
{
    Lock = 0,
    Unlock = 1,
}

/// <summary>Base class for the saved states of the gallery's pages, each at the index of its record.</summary>
public abstract class GalleryPrefsBase : SavedStatuses
{
    public void UpdateSaveData(int index, int value) => Set(index, value);
}

public sealed class StillDataCollection : GalleryPrefsBase
{
    public List<StillData> List_StillData { get; set; } = [];
}

public sealed class Move_StillDataCollection : GalleryPrefsBase
{
    public List<StillData> List_Move_StillData { get; set; } = [];
}

/// <summary>The cards of the boxes.</summary>
public sealed class SP_StillDataCollection : GalleryPrefsBase
{
    public List<StillData> List_SP_StillData { get; set; } = [];
}

public sealed class Title_StillDataCollection : GalleryPrefsBase
{
    public List<StillData> List_Title_StillData { get; set; } = [];
}

public sealed class ProfileDataCollection : GalleryPrefsBase
{
    public List<ProfileData> List_ProfileData { get; set; } = [];
}
