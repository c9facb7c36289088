namespace Game.Framework;

/// <summary>Writes the default of every value that a new player does not have yet. Existing values are never changed.</summary>
public sealed partial class InitPrefs : Component
{
    private const int NoRouletteNumber = 99;

    public static void LoadInitPrefsALLData()
    {
        LoadInitData_Common();
        LoadInitData_Option();
        LoadInitData_Game();
        LoadInitData_Gallery();
        LoadInitData_Home();
        LoadInitData_MiniGame();
    }

    public static void LoadInitData_Common()
    {
        InitPPKey(PPKey.string_Notifications_Data, "");
        InitPPKey(PPKey.int_AppFlg_RulesOnUse, 0);
        InitPPKey(PPKey.int_OfficialWorks_Confirm, 0);
    }

    public static void LoadInitData_Option()
    {
        InitPPKey(PPKey.float_Option_fTextSpeed_Value, 0.05f);
        InitPPKey(PPKey.float_Option_fBGM_Value, 0.7f);
        InitPPKey(PPKey.float_Option_fSE_Value, 0.7f);
        InitPPKey(PPKey.float_Option_fVOICE_Value, 0.7f);
        InitPPKey(PPKey.bool_Option_bVAIVE_Value, true);
        InitPPKey(PPKey.int_Option_iScreenFixation, 0);
        InitPPKey(PPKey.int_Option_iDownload_Voice, 0);
        InitPPKey(PPKey.bool_Option_bMaximumTrash, true);
        InitPPKey(PPKey.bool_Option_bAssistanceComplete, true);
        InitPPKey(PPKey.bool_Option_bRouletteChallenge, true);
        InitPPKey(PPKey.bool_Option_bNights, false);
    }

    public static void LoadInitData_Game()
    {
        InitPPKey(PPKey.string_Game_PlayingStage, "");
        InitPPKey(PPKey.string_Game_PreviousStage, "");
    }

    public static void LoadInitData_Gallery()
    {
        InitPPKey(PPKey.string_Gallery_Profile, "0", PPKey.MAX_DATA_Profile);
        InitPPKey(PPKey.string_Gallery_Still, "0", PPKey.MAX_DATA_StillCount);
        InitPPKey(PPKey.string_Gallery_MoveStill, "0", PPKey.MAX_DATA_MoveStillCount);
        InitPPKey(PPKey.string_Gallery_SPStill, "0", PPKey.MAX_DATA_SPStillCount);
        InitPPKey(PPKey.string_Gallery_TitleStill, "0", PPKey.MAX_DATA_TitleStillCount);
        InitPPKey(PPKey.string_Gallery_Tutorial, "0", PPKey.MAX_DATA_GalleryTutorial);
    }

    public static void LoadInitData_Home()
    {
        InitPPKey(PPKey.string_ReadNews, "");
        InitPPKey(PPKey.int_Home_RouletteState, 0);
        InitPPKey(PPKey.int_Home_RouletteFixNo, NoRouletteNumber);
        InitPPKey(PPKey.int_Home_FixRoulette, NoRouletteNumber);
        InitPPKey(PPKey.string_Home_Character, "0", PPKey.MAX_DATA_Home_Character);
        InitPPKey(PPKey.string_Home_Background, "0", PPKey.MAX_DATA_Home_Background);
        InitPPKey(PPKey.string_Home_BGM, "0", PPKey.MAX_DATA_Home_BGM);
    }

    public static void LoadInitData_MiniGame()
    {
        InitPPKey(PPKey.string_Minigame_SkinData, "1");
        InitPPKey(PPKey.string_Minigame_RoomData, "1");
    }

    public static void InitPPKey(string key, int value)
    {
        if (!PPManager.HasKey(key))
            PPManager.SetInt(key, value);
    }

    public static void InitPPKey(string key, float value)
    {
        if (!PPManager.HasKey(key))
            PPManager.SetFloat(key, value);
    }

    public static void InitPPKey(string key, string value)
    {
        if (!PPManager.HasKey(key))
            PPManager.SetString(key, value);
    }

    public static void InitPPKey(string key, bool value)
    {
        if (!PPManager.HasKey(key))
            PPManager.SetBool(key, value);
    }

    public static void InitPPKey(string key, string value, int textRepeatCount)
    {
        if (!PPManager.HasKey(key))
            PPManager.InitStringArray(key, value, textRepeatCount);
    }
}
