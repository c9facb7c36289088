namespace Game.Home;

public enum HomeStatus_Character
{
    Lock = 0,
    Unlock = 1,

    /// <summary>Stands in the lobby.</summary>
    SetFirst = 2,

    /// <summary>Stands there as well.</summary>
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
