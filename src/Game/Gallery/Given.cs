// These members work, but the game itself does not call them.

using Game.Framework.Util;

namespace Game.Gallery;

public sealed partial class CharacterReviewController
{
    /// <param name="shown">Paths of parts that are hidden elsewhere and shown here.</param>
    public void SetTemplate(Template template, params string[] shown)
    {
        Node made = template.Create(_ChildPosition);
        foreach (string path in shown)
            made.SetActive(path, true);
        _takesTaps = true;
    }

    public void ForceClose()
    {
        NotifyClosed();
        Node.Destroy();
    }
}

public abstract partial class StageDataBase
{
    public void StageDataBase_SetupData() => InitLoad_GalleryData();
}

public abstract partial class GalleryDataManager
{
    public void SetStatusOf_ALLStill(enumAlbumMode mode, GalleryCellStatus status) => AlbumOf(mode).States?.SetAll((int)status);

    public ProfileDataStatus[] GetProfileStatusArray() => GalleryProfile.StatusArray<ProfileDataStatus>();

    public void SetStatusOf_ALLProfile(ProfileDataStatus status) => GalleryProfile.SetAll((int)status);

    /// <summary>Changes the status of all unlocked people whose tag contains this text.</summary>
    public void UnlockGalleryProfile(string tag, ProfileDataStatus status)
    {
        foreach (ProfileData person in GetList_ProfileData().FindAll(person => person.SystemTag.Contains(tag, StringComparison.Ordinal)))
        {
            if (GetStatusOfProfile(person.Index) == ProfileDataStatus.Unlock)
                UpdateStatusOfProfile(person.Index, status);
        }
    }

    public void UnlockArrayProfile(List<string>? tags, ProfileDataStatus status) => tags?.ForEach(tag => UnlockGalleryProfile(tag, status));
}
