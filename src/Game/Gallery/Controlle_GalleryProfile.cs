using System.Collections;
using Game.Story;

namespace Game.Gallery;

/// <summary>The people of the ship. Those whom the story has introduced have a page; the others are still in their parcels.</summary>
public sealed class Controlle_GalleryProfile : GalleryBase
{
    private const string Pictures = "AtlasGallery_main";

    // Set by the scene file
    public ParcelShelf ProfileList = null!;
    public GalleryDescription Description = null!;

    private bool _isBuilt;

    /// <summary>Shows the list. A player who returns from a page finds it at the same position as before.</summary>
    public void Show_ProfileList()
    {
        if (!_isBuilt)
        {
            ProfileDataCheck();
            Create_ProfileList();
        }
        GC_GalleryManager.SetBtn_HeaderBack_click(() => Run(Hide_ProfileList()));
        Run(ProfileList.Open());
    }

    public void ProfileDataCheck()
    {
        foreach (ProfileData person in Progress.GetList_ProfileData())
        {
            if (person.HomeSetOpenStage == "" || Progress.GetStatusOfStage(person.HomeSetOpenStage) == enumStageStatus.Clear)
                Progress.UpdateStatusOfProfile(person.Index, ProfileDataStatus.Unlock);
        }
        Progress.SetStatusOfProfile();
    }

    public void Create_ProfileList()
    {
        _isBuilt = true;
        List<ProfileData> people = Progress.GetList_ProfileData();
        ProfileList.Show(people.Count, (parcel, index) =>
        {
            ProfileData person = people[index];
            if (Progress.GetStatusOfProfile(person.Index) == ProfileDataStatus.Unlock)
                parcel.Show(Pictures, $"gallery_profile_{person.SystemTag}", () => Run(Open(parcel, person)));
            else
                parcel.Show(Pictures, "gallery_profile_lock", () => ShowWhyLocked("profile_Popup_info_1"), isLocked: true);
        });
    }

    private IEnumerator Open(Parcel parcel, ProfileData person)
    {
        using IDisposable taps = Taps.Block(this);
        PlaySound("ok");
        yield return ProfileList.Close(parcel);
        GC_GalleryManager.ShowPanel(GC_GalleryManager.goGalleryDescription);
        Description.Show_ProfileDescription(person);
    }

    private IEnumerator Hide_ProfileList()
    {
        using IDisposable taps = Taps.Block(this);
        yield return ProfileList.Close(null);
        _isBuilt = false;
        GC_GalleryManager.Show_GalleryMainMenu();
    }
}
