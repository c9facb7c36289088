namespace Game.Home;

public enum HomeStatus_Character
{
    Lock = 0,
    Unlock = 1,

    /// <summary>Selected for the lobby.</summary>
    SetFirst = 2,

    /// <summary>Selected as the second person.</summary>
    SetSecond = 3,
}

public enum HomeStatus_Background
{
    Lock = 0,
    Unlock = 1,
    Set = 2,
}

public enum HomeStatus_BGM
{
    Lock = 0,
    Unlock = 1,
    Set = 2,
}
