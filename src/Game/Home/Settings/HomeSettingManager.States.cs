using Game.Framework;

namespace Game.Home;

/// <summary>The status of each entry. Changes are saved only when the caller says so.</summary>
public sealed partial class HomeSettingManager
{
    public HomeStatus_Character[] GetCharacterStatusArray() => HomeCharacter.StatusArray<HomeStatus_Character>();

    public HomeStatus_Background[] GetBackgroundStatusArray() => HomeBackground.StatusArray<HomeStatus_Background>();

    public HomeStatus_BGM[] GetBGMStatusArray() => HomeBGM.StatusArray<HomeStatus_BGM>();

    public HomeStatus_Character GetStatusOfCharacter(int index) => (HomeStatus_Character)HomeCharacter.StringPrefsData.StatusAt(index);

    public HomeStatus_Background GetStatusOfBackground(int index) => (HomeStatus_Background)HomeBackground.StringPrefsData.StatusAt(index);

    public HomeStatus_BGM GetStatusOfBGM(int index) => (HomeStatus_BGM)HomeBGM.StringPrefsData.StatusAt(index);

    public void UpdateStatusOfHomeCharacter(int index, HomeStatus_Character status) => HomeCharacter.UpdateSaveData(index, status);

    public void UpdateStatusOfHomeBackground(int index, HomeStatus_Background status) => HomeBackground.UpdateSaveData(index, status);

    public void UpdateStatusOfHomeBGM(int index, HomeStatus_BGM status) => HomeBGM.UpdateSaveData(index, status);

    /// <summary>Saves without uploading, because players try several people; the caller uploads the result.</summary>
    public void SetStatusOfHomeCharacter() => HomeCharacter.SetSaveData(sync: false);

    public void SetStatusOfHomeBackground() => HomeBackground.SetSaveData(sync: true);

    public void SetStatusOfHomeBGM() => HomeBGM.SetSaveData(sync: true);

    /// <summary>Unlocks the people and rooms of all stages that have been read, and saves them.</summary>
    public void UnlockOfStages(Predicate<string> isRead)
    {
        UnlockCharacters(person => person.HomeSetOpenStage != "" && isRead(person.HomeSetOpenStage));
        UnlockBackgrounds(room => room.HomeSetOpenStage != "" && isRead(room.HomeSetOpenStage));
        SetStatusOfHomeCharacter();
        SetStatusOfHomeBackground();
    }

    private void UnlockCharacters(Predicate<CharacterData> isMeant)
    {
        foreach (CharacterData person in GetList_CharacterData().FindAll(isMeant))
        {
            if (GetStatusOfCharacter(person.Index) == HomeStatus_Character.Lock)
                UpdateStatusOfHomeCharacter(person.Index, HomeStatus_Character.Unlock);
        }
    }

    private void UnlockBackgrounds(Predicate<Gallery.StillData> isMeant)
    {
        foreach (Gallery.StillData room in GetList_BackgroundData().FindAll(isMeant))
        {
            if (GetStatusOfBackground(room.Index) == HomeStatus_Background.Lock)
                UpdateStatusOfHomeBackground(room.Index, HomeStatus_Background.Unlock);
        }
    }
}
