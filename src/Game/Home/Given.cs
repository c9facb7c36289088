// These members work, but the game itself does not call them.

using Game.App;
using Game.Backend;

namespace Game.Home;

public sealed partial class HomeSettingManager
{
    public void SetStatusOf_ALLHomeCharacter(HomeStatus_Character status) => HomeCharacter.SetAll((int)status);

    public void SetStatusOf_ALLHomeBackground(HomeStatus_Background status) => HomeBackground.SetAll((int)status);

    public void SetStatusOf_ALLHomeBGM(HomeStatus_BGM status) => HomeBGM.SetAll((int)status);

    /// <summary>Unlocks everybody whose tag contains this text.</summary>
    public void UnlockHomeCharacter(string name) => UnlockCharacters(person => person.SystemTag.Contains(name, StringComparison.Ordinal));

    public void UnlockHomeBackground(string name) => UnlockBackgrounds(room => room.SysName.Contains(name, StringComparison.Ordinal));

    public void UnlockHomeBGM(string name)
    {
        foreach (BGMData music in GetList_BGMData())
        {
            if (music.SysName.Contains(name, StringComparison.Ordinal) && GetStatusOfBGM(music.Index) == HomeStatus_BGM.Lock)
                UpdateStatusOfHomeBGM(music.Index, HomeStatus_BGM.Unlock);
        }
    }

    public void UnlockArrayHomeCharacter(List<string>? names) => names?.ForEach(UnlockHomeCharacter);

    public void UnlockArrayHomeBackground(List<string>? names) => names?.ForEach(UnlockHomeBackground);

    public void UnlockArrayHomeBGM(List<string>? names) => names?.ForEach(UnlockHomeBGM);

    public int GetHomeCharacterFirstIndex() => HomeCharacterFirstIndex;

    public int GetHomeCharacterSecondIndex() => HomeCharacterSecondIndex;

    public int GetHomeBackgroundIndex() => HomeBackgroundIndex;

    public int GetHomeBGMIndex() => HomeBGMIndex;

    public int GetHomeBGM_DemoPlayIndex() => HomeBGM_DemoPlayIndex;

    public void HomeData_SetupData() => InitLoad_HomeData();
}

public sealed partial class Popup_Help
{
    /// <summary>Splits an answer into texts and pictures, in their order.</summary>
    public static List<string> ConvertStringWithImageTag(string text) => Popup_ImageTag.ConvertStringWithImageTag(text);
}

public sealed partial class Popup_HomeMenu
{
    /// <summary>The last popup that was opened.</summary>
    public PopUp_Common? returnTargetPop() => _window;
}

public sealed partial class PopUp_News
{
    /// <summary>For publishers of news: clears the cache.</summary>
    [FromContent]
    public void DeleteCash() => AWS_APIManager.AWS_APIManagerInstance?.ClearNewsCash();
}
