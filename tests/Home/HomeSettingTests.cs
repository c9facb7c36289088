using Game.App;
using Game.Backend;
using Game.Framework;
using Game.Home;
using Game.Story;

namespace Tests;

/// <summary>Who stands in the lobby, what it looks like, and which music it has.</summary>
public sealed class HomeSettingTests : InterfaceTest
{
    private static HomeSettingManager Home => HomeSettingManager.Instance!;

    public HomeSettingTests()
    {
        PPManager.Sync = null;                          // so that no server can roll a value back
        PPManager.SetString("string_Home_Character", "210000000000");
        PPManager.SetString("string_Home_Background", "2000");
        TextLoader.Caches([("home", "Zuv_Home_Character"), ("home", "Zuv_Home_Background"), ("home", "Zuv_Home_BGM")]);
        Pass(0.1f);
        Home.ReLoad_HomeData();
        Home.LoadHomeListData();
        Home.GetList_CharacterData().ForEach(person => person.HomeSetOpenStage = "");
        Home.GetList_BackgroundData().ForEach(room => room.HomeSetOpenStage = "");
        Home.GetList_CharacterData()[0].HomeSetOpenStage = "2_4";
        Home.GetList_CharacterData()[4].HomeSetOpenStage = "SS2";
        Home.GetList_CharacterData()[5].HomeSetOpenStage = "2_4";
        Home.GetList_BackgroundData()[1].HomeSetOpenStage = "2_4";
    }

    [Fact]
    public void AChangeIsSavedOnlyWithAllOthers()
    {
        Home.UpdateStatusOfHomeCharacter(0, HomeStatus_Character.Unlock);
        Home.UpdateStatusOfHomeCharacter(5, HomeStatus_Character.SetFirst);
        Assert.Equal("210000000000", PPManager.GetString("string_Home_Character"));
        Home.SetStatusOfHomeCharacter();
        Assert.Equal("110002000000", PPManager.GetString("string_Home_Character"));
        Assert.Equal(HomeStatus_Character.SetFirst, Home.GetCharacterStatusArray()[5]);
    }

    /// <summary>The people who already stand there stay.</summary>
    [Theory]
    [InlineData("2_4", "210001000000", "2100")]
    [InlineData("SS2", "210010000000", "2000")]
    [InlineData("2_40", "210000000000", "2000")]
    public void AStageBringsItsPeopleAndRooms(string stage, string people, string rooms)
    {
        StageDataManager progress = StageDataManager.Instance!;
        if (stage.StartsWith("SS", StringComparison.Ordinal))
            progress.SetStorySpecialStageRelease(stage, 2, sync: false);
        else
            progress.SetStoryNormalStageRelease(stage, StageReleaseLevel.Cleared, sync: false);
        progress.Update_HomeSetOpen();
        Assert.Equal((people, rooms), (PPManager.GetString("string_Home_Character"), PPManager.GetString("string_Home_Background")));
    }

    [Fact]
    public void OneNameUnlocksAllThatContainIt()
    {
        Home.SetStatusOf_ALLHomeBGM(HomeStatus_BGM.Lock);
        Home.UnlockArrayHomeBGM(["normal", "engine"]);
        Assert.Equal(["normal", "normal_night", "engine"], Home.GetList_BGMData().Where(music => Home.GetStatusOfBGM(music.Index) == HomeStatus_BGM.Unlock).Select(music => music.SysName));
    }

    /// <summary>Otherwise the next choice would overwrite it with the old states.</summary>
    [Fact]
    public void WhatIsChangedFromOutsideIsNotWrittenOver()
    {
        AWS_APIManager.AWS_APIManagerInstance!.ApplyPrefsSync([new Row { ["prefs_key"] = "string_Home_Character", ["prefs_value"] = "211110000000" }]);
        Home.UpdateStatusOfHomeCharacter(5, HomeStatus_Character.Unlock);
        Home.SetStatusOfHomeCharacter();
        Assert.Equal("211111000000", PPManager.GetString("string_Home_Character"));
        PPManager.Es3RestoreBackup();
        Assert.Equal(HomeStatus_Character.Unlock, Home.GetStatusOfCharacter(4));
    }

    /// <summary>If the first person leaves, the second takes that place. While there are two, no other can come.</summary>
    [Theory]
    [InlineData(3, -1, -1, 3, -1)]
    [InlineData(3, 0, -1, 0, 3)]
    [InlineData(0, 0, -1, -1, -1)]
    [InlineData(0, 0, 3, 3, -1)]
    [InlineData(3, 0, 3, 0, -1)]
    [InlineData(5, 0, 3, 0, 3)]
    public void TwoCanBePicked(int tapped, int first, int second, int newFirst, int newSecond) =>
        Assert.Equal((newFirst, newSecond), Popup_HomeSetting.Pick(tapped, first, second) ?? (first, second));

    [Fact]
    public void OnlyTheRedButtonPutsAChoiceIntoEffect()
    {
        AppManager.instance!.TextLoaderCaches(null, [("home", "Zuv_Home_UIText"), ("home", "Zuv_Home_Button")]);
        Pass(0.2f);
        PPManager.SetString("string_Home_Character", "211300000000");
        Home.ReLoad_HomeData();
        Popup_HomeSetting window = Popup_HomeSetting.Open();
        Pass(0.5f);
        foreach (int person in (int[])[0, 4, 2])        // the first leaves, the second is not available yet, the third comes
        {
            Tap(window.CharacterScrollController.CellOf(person)!);
            Pass(0.3f);
        }
        Assert.Equal("211300000000", PPManager.GetString("string_Home_Character"));
        Tap(Popups.GetObject_CanvasPopup.Part("PopUp_CommonL(Clone)/Fields/Buttons/Button_1"));
        Pass(0.5f);
        Assert.Equal("113200000000", PPManager.GetString("string_Home_Character"));
    }
}
