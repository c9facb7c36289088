namespace Game.Backend;

/// <summary>The player's own row.</summary>
public sealed record UserData
{
    public string id = AWS_APIManager.GetUserID();

    /// <summary>The player's account with the game services.</summary>
    public string cloudSaveId = "";

    public string refreshToken = "";
    public string notificationsData = "";
    public int rulesOnUse;
    public int officialWorksConfirm;
    public string timeRecentFuturerRoulette = "";
    public int shopConfirm;
    public string userCreateTime = "";
    public int platform;
    public int readNews;

    /// <summary>Increases whenever another device takes the save over.</summary>
    public int dataLinkageVer;

    public int dev;
    public string updateSet = "";
    public string deletedAt = "";

    /// <summary>False if a read did not find the row.</summary>
    public bool exists = true;
}
