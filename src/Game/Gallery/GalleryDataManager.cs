using Game.Framework;

namespace Game.Gallery;

/// <summary>The contents of the gallery, and what is unlocked. Unlocking changes the state in memory; the caller then saves the album.</summary>
public abstract partial class GalleryDataManager : StageDataBase
{
    /// <summary>The name of rewards that are pictures; the count is the picture's number.</summary>
    public const string Reward = "still_reward";

    private const string Tag = "gallery";

    public enum enumAlbumMode
    {
        ModeStill = 0,
        ModeMoveStill = 1,
        ModeSPStill = 2,
        ModeTitleStill = 3,
    }

    public List<StillData> GetList_StillData() => GalleryStill.List_StillData;

    public List<StillData> GetList_MoveStillData() => GalleryMoveStill.List_Move_StillData;

    public List<StillData> GetList_SPStillData() => GallerySPStill.List_SP_StillData;

    public List<StillData> GetList_TitleStillData() => GalleryTitleStill.List_Title_StillData;

    public List<ProfileData> GetList_ProfileData() => GalleryProfile.List_ProfileData;

    /// <summary>Fills the lists that are still empty, except those whose sheets are not cached yet.</summary>
    public void LoadGalleryListData()
    {
        LoadGalleryStillListData();
        GallerySPStill.List_SP_StillData = Filled(GallerySPStill.List_SP_StillData, () => TextLoader.Load<StillData>(Tag, "Gallery_SPStill"));
        GalleryTitleStill.List_Title_StillData = Filled(GalleryTitleStill.List_Title_StillData, () => TextLoader.Load<StillData>(Tag, "Gallery_TitleStill"));
        GalleryProfile.List_ProfileData = Filled(GalleryProfile.List_ProfileData, () => TextLoader.Load<ProfileData>(Tag, "Gallery_Profile"));
    }

    /// <summary>Fills the list of pictures of the story, whose tables are always available.</summary>
    public void LoadGalleryStillListData()
    {
        GalleryStill.List_StillData = Filled(GalleryStill.List_StillData, () => StillsOf("SODB_Gallery_Still"));
        GalleryMoveStill.List_Move_StillData = Filled(GalleryMoveStill.List_Move_StillData, () => StillsOf("SODB_Gallery_MoveStill"));
    }

    public List<StillData> GetList(enumAlbumMode mode) => AlbumOf(mode).Stills;

    public GalleryCellStatus[] GetStillStatusArray(enumAlbumMode mode) => AlbumOf(mode).States?.StatusArray<GalleryCellStatus>() ?? [];

    public GalleryCellStatus GetStatusOfStill(enumAlbumMode mode, int index) => (GalleryCellStatus)(AlbumOf(mode).States?.StringPrefsData.StatusAt(index) ?? 0);

    public void UpdateStatusOfStill(enumAlbumMode mode, int index, GalleryCellStatus status) => AlbumOf(mode).States?.UpdateSaveData(index, (int)status);

    public void SetStatusOfStill(enumAlbumMode mode, bool sync) => AlbumOf(mode).States?.SetSaveData(sync);

    /// <summary>Unlocks all pictures with this name, or with a film of this name.</summary>
    public void UnlockGalleryStill(enumAlbumMode mode, string name) =>
        Unlock(mode, still => still.Layers.Contains(name) || name != "" && still.TemplateName == name);

    /// <summary>Unlocks all pictures that include one of these.</summary>
    public void UnlockArrayStill(enumAlbumMode mode, IReadOnlyCollection<string>? names)
    {
        if (names is not null)
            Unlock(mode, still => still.Layers.Any(names.Contains));
    }

    public ProfileDataStatus GetStatusOfProfile(int index) => (ProfileDataStatus)GalleryProfile.StringPrefsData.StatusAt(index);

    public void UpdateStatusOfProfile(int index, ProfileDataStatus status) => GalleryProfile.UpdateSaveData(index, (int)status);

    public void SetStatusOfProfile() => GalleryProfile.SetSaveData(sync: true);

    protected void Unlock(enumAlbumMode mode, Predicate<StillData> isMeant)
    {
        foreach (StillData still in GetList(mode).FindAll(isMeant))
        {
            if (GetStatusOfStill(mode, still.Index) == GalleryCellStatus.Close)
                UpdateStatusOfStill(mode, still.Index, GalleryCellStatus.Unlock);
        }
    }

    private static List<T> Filled<T>(List<T> list, Func<List<T>> load) => list.Count > 0 ? list : load();

    private static List<StillData> StillsOf(string table) => TableAsset.Load<SODB_StillData>(table)?.SODataBase ?? [];

    private (GalleryPrefsBase? States, List<StillData> Stills) AlbumOf(enumAlbumMode mode) => mode switch
    {
        enumAlbumMode.ModeStill => (GalleryStill, GetList_StillData()),
        enumAlbumMode.ModeMoveStill => (GalleryMoveStill, GetList_MoveStillData()),
        enumAlbumMode.ModeSPStill => (GallerySPStill, GetList_SPStillData()),
        enumAlbumMode.ModeTitleStill => (GalleryTitleStill, GetList_TitleStillData()),
        _ => (null, []),
    };
}
