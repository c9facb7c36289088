namespace Game.App;

/// <summary>The size of a popup, and whether it replaces the current one or is added on top of it.</summary>
public enum Popup
{
    S = 0,
    M = 1,
    L = 2,
    AddS = 3,
    AddM = 4,
    AddL = 5,
}

/// <summary>The sizes of popups that close all others together with themselves.</summary>
public enum PopupType
{
    S = 0,
    M = 1,
    L = 2,
}

public enum PopupViewMode
{
    Overwrite = 0,
    Add = 1,
}

/// <summary>Which popups a press closes before the callback is called.</summary>
public enum PopupCloseMode
{
    /// <summary>None; the caller closes it.</summary>
    Manual = 0,

    /// <summary>Every popup closes.</summary>
    AutoSingle = 1,

    /// <summary>Only this popup closes, and the one below opens again.</summary>
    AutoAll = 2,
}

/// <summary>The pressed button.</summary>
public enum PopupCallback
{
    ButtonClose = 0,
    Button1 = 1,
    Button2 = 2,
    Button3 = 3,
    BtnTicket = 4,
    ArrowRight = 5,
    ArrowLeft = 6,
    BtnMovieAds = 7,
}
