namespace Game.Backend;

/// <summary>A request that concerns a player's attributes. Only the value with the key's own type is used.</summary>
public sealed record UpdateUserData
{
    public string string_User_ID = AWS_APIManager.GetUserID();
    public string string_CloudSaveId = "";
    public string attributeKey = "";
    public string[] attributeKeyArray = [];

    /// <summary>Null deletes the attribute.</summary>
    public string?[] attributeValueArray = [];

    public string stringAttributeValue = "";
    public int intAttributeValue;
    public float floatAttributeValue;
    public int dev;
}
