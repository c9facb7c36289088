namespace Game.Framework;

/// <summary>
/// The names of all saved values. Code always uses these constants, so that each text appears only here. Stored files and servers contain the texts, so they
/// must not change. A text starts with the type of its value.
/// </summary>
public static class PPKey
{
    // Application and account
    public const string string_AppTutorial_Complete = "string_AppTutorial_Complete";
    public const string time_RecentFutureRouletteTime = "time_RecentFutureRouletteTime";
    public const string string_gamesaveflag = "string_gamesaveflag";
    public const string string_AutoSave = "string_AutoSave";
    public const string string_LastLoginDate = "string_LastLoginDate";
    public const string string_BackupDate = "string_BackupDate";
    public const string int_LogintCount = "int_LogintCount";
    public const string string_Notifications_Data = "string_Notifications_Data";
    public const string string_VERSION_UP_CHECK_KEY = "string_VersionUpCheck";
    public const string string_CURRENT_VERSION_CHECK_KEY = "string_CurrentVersionCheck";
    public const string string_USER_ID = "string_User_ID";
    public const string string_CloudSaveId = "string_CloudSaveId";
    public const string string_DeletedAt = "string_DeletedAt";
    public const string string_UserCreate_Time = "string_UserCreate_Time";
    public const string int_DataLinkage_Ver = "int_DataLinkage_Ver";
    public const string int_VideoFlg_Watch = "int_VideoFlg_Watch_";
    public const string int_AddMaintenance_TimeIndex = "int_AddMaintenance_TimeIndex";
    public const string string_Platform = "string_Platform";
    public const string int_AppFlg_RulesOnUse = "int_AppFlg_RulesOnUse";
    public const string int_OfficialWorks_Confirm = "int_OfficialWorks_Confirm";
    public const string int_AppTtracking_Authorisation = "int_AppTtracking_Authorisation";
    public const string int_Set_AppTtracking_Authorisation = "int_Set_AppTtracking_Authorisation";

    // Currencies and items
    public const string json_StoryKey = "json_StoryKey";
    public const string json_UserInfo = "json_UserInfo";
    public const string json_User_Coin = "json_User_Coin";
    public const string int_User_GachaMedal = "int_User_GachaMedal";
    public const string int_AppItem_StonePurchase = "int_AppItem_StonePurchase";
    public const string int_AppItem_StoneFree = "int_AppItem_StoneFree";
    public const string int_AppItem_TicketDaily = "int_AppItem_TicketDaily";
    public const string int_AppItem_TicketFree = "int_AppItem_TicketFree";

    // Development
    public const string DEBUG_CsvLoadTargetWeb = "DEBUG_CsvLoadTargetWeb";
    public const string DEBUG_FirstScene = "DEBUG_FirstScene";
    public const string DEBUG_AddTimeSpan = "DEBUG_AddTimeSpan";

    // Gacha
    public const string int_Gacha_GaugeValue = "int_Gacha_GaugeValue";
    public const string bool_Gacha_GachaInfo = "bool_Gacha_GachaInfo";

    // Gallery
    public const string string_Gallery_Profile = "string_Gallery_Profile";
    public const string string_Gallery_Still = "string_Gallery_Still";
    public const string string_Gallery_MoveStill = "string_Gallery_MoveStill";
    public const string string_Gallery_SPStill = "string_Gallery_SPStill";
    public const string string_Gallery_TitleStill = "string_Gallery_TitleStill";
    public const string string_Gallery_Tutorial = "string_Gallery_Tutorial";
    public const string bool_Gallery_EarlierStills = "bool_Gallery_EarlierStills";

    // Story game
    public const string string_Game_PlayingStage = "string_Game_PlayingStage";
    public const string string_Game_PreviousStage = "string_Game_PreviousStage";
    public const string string_Game_Review = "string_Game_Review";

    /// <summary>The index of the open card box: a number, although the name does not start with its type.</summary>
    public const string GachaGroupIndex = "GachaGroupIndex";

    // Home
    public const string string_ReadNews = "string_ReadNews";
    public const string bool_Home_ShareIncentive = "bool_Home_ShareIncentive";
    public const string int_Home_RouletteState = "int_Home_RouletteState";
    public const string int_Home_FixRoulette = "int_Home_FixRoulette";
    public const string int_Home_RouletteFixNo = "int_Home_RouletteFixNo";
    public const string json_Home_RouletteState = "json_Home_RouletteState";
    public const string string_Home_Character = "string_Home_Character";
    public const string string_Home_Background = "string_Home_Background";
    public const string string_Home_BGM = "string_Home_BGM";

    // Login bonus
    public const string string_Ticket_DateReceived = "string_Ticket_DateReceived";
    public const string string_LoginBonus_DateReceived = "string_LoginBonus_DateReceived";
    public const string int_LoginBonus_CurrentDayCount = "int_LoginBonus_CurrentDayCount";
    public const string string_BeginnerLoginBonus_IsCompleted = "int_LoginBonus_Beginner_IsCompleted";

    // Mini-games
    public const string int_Minigame_InitDropItemHistory = "int_Minigame_InitDropItemHistory";
    public const string string_TimeJob_Shift = "string_TimeJob_Shift";
    public const string string_Minigame_SkinData = "string_Minigame_SkinData";
    public const string string_Minigame_SkinData_iOS = "string_Minigame_SkinData_iOS";
    public const string string_Minigame_SkinData_Android = "string_Minigame_SkinData_Android";
    public const string string_Minigame_RoomData = "string_Minigame_RoomData";
    public const string string_Minigame_RoomData_iOS = "string_Minigame_RoomData_iOS";
    public const string string_Minigame_RoomData_Android = "string_Minigame_RoomData_Android";
    public const string string_TapJob_Trash = "string_TapJob_Trash";
    public const string int_TapJob_TempTrashCount = "int_TapJob_TempTrashCount";
    public const string time_TapJob_LastTrashCreate = "time_TapJob_LastTrashCreate";
    public const string int_TapJob_AutoModeElapsedSeconds = "int_TapJob_AutoModeElapsedSeconds";
    public const string int_TapJob_AutoEnergyStock = "int_TapJob_AutoEnergyStock";
    public const string int_TapJob_AutoEnergyChargeCount = "int_TapJob_AutoEnergyChargeCount";
    public const string json_TapJob_Mining = "json_TapJob_Mining";
    public const string int_TapJob_FeverMode = "int_TapJob_FeverMode";
    public const string int_TapJob_FeverModeSecond = "int_TapJob_FeverModeSecond";
    public const string int_TapJob_FeverModeTimeRemaining = "int_TapJob_FeverModeTimeRemaining";
    public const string json_TapJob_MyRoomStatus = "json_TapJob_MyRoomStatus";
    public const string bool_TapJob_UpdateDB = "bool_TapJob_UpdateDB";

    // Missions
    public const string string_DailyMission_ResetDate = "string_DailyMission_ResetDate";
    public const string string_Mission_DailyLogin_Date = "string_Mission_DailyLogin_Date";
    public const string int_Mission_Login = "int_Mission_Login";
    public const string int_Mission_Assist = "int_Mission_Assist";
    public const string int_Mission_Background = "int_Mission_Background";
    public const string int_Mission_CallBell = "int_Mission_CallBell";
    public const string int_Mission_Costume = "int_Mission_Costume";
    public const string int_Mission_ExchangeItem_Store = "int_Mission_ExchangeItem_Store";
    public const string int_Mission_Fever = "int_Mission_Fever";
    public const string int_Mission_Gacha = "int_Mission_Gacha";
    public const string int_Mission_GachaBox = "int_Mission_GachaBox";
    public const string int_Mission_Garbage = "int_Mission_Garbage";
    public const string int_Mission_Roulette = "int_Mission_Roulette";
    public const string string_Mission_Daily_State = "string_Mission_Daily_State";
    public const string string_Mission_Normal_State = "string_Mission_Normal_State";
    public const string string_Mission_Beginner_State = "string_Mission_Beginner_State";
    public const string int_Mission_Daily_Assist = "int_Mission_Daily_Assist";
    public const string int_Mission_Daily_ExchangeItem_Store = "int_Mission_Daily_ExchangeItem_Store";
    public const string int_Mission_Daily_Gacha = "int_Mission_Daily_Gacha";
    public const string int_Mission_Daily_Garbage = "int_Mission_Daily_Garbage";
    public const string int_Mission_Daily_Roulette = "int_Mission_Daily_Roulette";
    public const string int_Mission_Daily_Login = "int_Mission_Daily_Login";
    public const string int_Mission_DailyMission_Clear = "int_Mission_DailyMission_Clear";
    public const string int_Mission_BeginnerMission_Clear = "int_Mission_BeginnerMission_Clear";
    public const string int_Mission_Story_AllComp = "int_Mission_Story_AllComp";
    public const string json_LastNormalStage = "json_StoryNormalStage_8_25";

    // Options and settings
    public const string float_Option_fBGM_Value = "float_Option_fBGM_Value";
    public const string float_Option_fSE_Value = "float_Option_fSE_Value";
    public const string float_Option_fVOICE_Value = "float_Option_fVOICE_Value";
    public const string bool_Option_bVAIVE_Value = "bool_Option_bVAIVE_Value";
    public const string float_Option_fTextSpeed_Value = "float_Option_fTextSpeed_Value";
    public const string int_Option_iScreenFixation = "int_Option_iScreenFixation";
    public const string int_Option_iDownload_Voice = "int_Option_iDownload_Voice";
    public const string int_Setting_ScreenQuality = "int_Setting_ScreenQuality";
    public const string int_Setting_ScreenResolutio = "int_Setting_ScreenResolutio";
    public const string bool_Option_bMaximumTrash = "bool_Option_bMaximumTrash";
    public const string bool_Option_bAssistanceComplete = "bool_Option_bAssistanceComplete";
    public const string bool_Option_bRouletteChallenge = "bool_Option_bRouletteChallenge";
    public const string bool_Option_bNights = "bool_Option_bNights";
    public const string int_Setting_FPS = "int_Setting_FPS";

    // Shop
    public const string string_DailyItem_ResetDate = "string_DailyItem_ResetDate";

    // Samples
    public const string int_Sample_Data = "int_Sample_Data";
    public const string string_Sample_Data = "string_Sample_Data";
    public const string float_Sample_Data = "float_Sample_Data";
    public const string int_Sample_intData = "int_Sample_intData";
    public const string float_Sample_floatData = "float_Sample_floatData";
    public const string string_Sample_stringData = "string_Sample_stringData";
    public const string string_Sample_stringArrayData = "string_Sample_stringArrayData";
    public const string string_Sample_stringArraySplitData = "string_Sample_stringArraySplitData";
    public const string int_Sample_boolData = "int_Sample_boolData";
    public const string json_GroupName_KeyName = "json_GroupName_KeyName ";
    public const string int_GroupName_KeyName = "int_GroupName_KeyName ";
    public const string string_GroupName_KeyName = "string_GroupName_KeyName ";
    public const string float_GroupName_KeyName = "float_GroupName_KeyName ";
    public const string bool_GroupName_KeyName = "bool_GroupName_KeyName ";
    public const string time_GroupName_KeyName = "time_GroupName_KeyName ";

    // Story progress
    public const string string_StoryChapter = "string_StoryChapter";
    public const string string_StoryChapter_Extra = "string_StoryChapter_Extra";
    public const string string_SpecialStage = "string_SpecialStage";
    public const string json_StoryEndFlag = "json_StoryEndFlag";
    public const string string_FocusStoryNo = "string_FocusStoryNo";
    public const string bool_TrueEnd = "bool_TrueEnd";
    public const string bool_AnotherEnd = "bool_AnotherEnd";
    public const string string_GetReward_SNS = "string_GetReward_SNS";
    public const string string_GetReward_SNS_Extra = "string_GetReward_SNS_Extra";

    // Server rows created
    public const string int_CreateUserItemData = "int_CreateUserItemData";
    public const string int_CreateUserStoreDataPack = "int_CreateUserStoreDataPack";
    public const string int_CreateUserStoreDataRoomSkin = "int_CreateUserStoreDataRoomSkin";
    public const string int_CreateUserStoreDataOther = "int_CreateUserStoreDataOther";
    public const string int_CreateUserStoreDataExchange = "int_CreateUserStoreDataExchange";

    // Data linkage and cloud save
    public const string int_DataLinkage_Suspended = "int_DataLinkage_Suspended";
    public const string int_DataLinkage_InProgress = "int_DataLinkage_InProgress";
    public const string int_DataLinkage_ToPrefs = "int_DataLinkage_ToPrefs";
    public const string int_DataLinkage_Finish = "int_DataLinkage_Finish";
    public const string int_WriteToCloud_Finish = "int_WriteToCloud_Finish";
    public const string string_WriteToCloud_Error = "string_WriteToCloud_Error";
    public const string int_UploadData_Finish = "int_UploadData_Finish";
    public const string string_RefreshToken = "string_RefreshToken";

    // Tutorials
    public const string int_Tutorial_StorySelect = "int_Tutorial_StorySelect";
    public const string int_Tutorial_TapGame = "int_Tutorial_TapGame";
    public const string int_Tutorial_TimeGame = "int_Tutorial_TimeGame";

    // The lengths of the strings of states, which have one character for each record
    public const int MAX_DATA_Profile = 12;
    public const int MAX_DATA_StillCount = 100;
    public const int MAX_DATA_MoveStillCount = 100;
    public const int MAX_DATA_SPStillCount = 100;
    public const int MAX_DATA_TitleStillCount = 100;
    public const int MAX_DATA_GalleryTutorial = 5;
    public const int MAX_DATA_Home_Character = 12;
    public const int MAX_DATA_Home_Background = 100;
    public const int MAX_DATA_Home_BGM = 100;
    public const int MAX_DATA_CHAPTER = 8;
    public const int MAX_DATA_SPECIALSTAGE = 10;

    // Groups of keys that contain an id

    public static string int_AppItem(string id) => $"int_AppItem_{id}";

    public static string string_CardData(string id) => $"string_CardData_{id}";

    public static string json_Gacha_Card(string cardId) => $"json_Gacha_Card_{cardId}";

    public static string bool_Gacha_GroupComplete(string groupId) => $"bool_Gacha_GroupComplete_{groupId}";

    public static string json_TimeJob_Reward(int index) => $"json_TimeJob_Reward_{index}";

    public static string Json_TimeJob_Playing(int index) => $"json_TimeJob_Playing_{index}";

    public static string json_TimeJob_SpotData(string spotName) => $"json_TimeJob_SpotData_{spotName}";

    public static string int_Minigame_Skin(string skinId) => $"int_Minigame_{skinId}";

    public static string Mission_State(string missionType, int missionKey) => $"int_Mission_{missionType}{missionKey:00}_State";

    public static string Mission_State_SP(int missionKey) => $"int_Mission_Special_SP{missionKey:00}_State";

    public static string Mission_SpecialPoint() => "int_Mission_Specialpoint";

    public static string Mission_Stage_Clear() => "int_Mission_Stage_Clear";

    public static string Mission_Stage_Clear_Total() => "int_Mission_Stage_Clear_Total";

    public static string Mission_Daily_Login() => "int_Mission_Daily_Login";

    public static string Mission_ExchangeItem_store() => "int_Mission_ExchangeItem_Store";

    public static string Mission_DailyMission_Clear() => "int_Mission_DailyMission_Clear";

    public static string json_StoreData(string storeId) => $"json_StoreData_{storeId}";

    public static string string_Sample_Json(string key) => $"string_Sample_Json_{key}";

    public static string json_StoryNormalStage(string storyNo) => $"json_StoryNormalStage_{storyNo}";
}
