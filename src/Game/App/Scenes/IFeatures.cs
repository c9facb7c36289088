using System.Collections;

namespace Game.App;

/// <summary>What the app layer needs from the features. They are built on top of it, so it does not know them.</summary>
public interface IFeatures
{
    /// <summary>True once the player has reached the lobby and can return there.</summary>
    bool IsLobbyOpen { get; }

    /// <summary>
    /// Calls back with whether this save still belongs to this device, and keeps checking: a "no" can follow a "yes", and comes again after its popup was
    /// closed.
    /// </summary>
    IEnumerator CheckDataLinkageVersion(Action<bool> mayPlay);

    /// <summary>Starts a new game day if one is due.</summary>
    void BeginDay();

    /// <summary>Calls back with whether there is a gift for the player today. It is shown after the title.</summary>
    void CheckGiftOfDay(Action<bool> callback);
}
