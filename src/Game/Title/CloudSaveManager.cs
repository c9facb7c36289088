namespace Game.Title;

/// <summary>The player's account with the game services, which keeps a copy of the save.</summary>
public static class CloudSaveManager
{
    /// <summary>Empty while nobody is signed in.</summary>
    public static string PlayerId => "";

    public static void WriteData(string key)
    {
    }
}
