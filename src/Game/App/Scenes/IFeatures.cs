using System.Collections;

namespace Game.App;

/// <summary>What the app layer needs from the features, which are built on it and unknown to it.</summary>
public interface IFeatures
{
    /// <summary>The player has come as far as the foyer, and can go back there.</summary>
    bool IsFoyerOpen { get; }

    /// <summary>
    /// Passes on whether this save still belongs to this device, and goes on checking: a "no" may follow a "yes", and comes again when its notice has been
    /// closed.
    /// </summary>
    IEnumerator CheckDataLinkageVersion(Action<bool> mayPlay);

    /// <summary>Starts a new game day if one is due.</summary>
    void BeginDay();

    /// <summary>Passes on whether there is a gift for the player today, which is shown after the title.</summary>
    void CheckGiftOfDay(Action<bool> callback);
}
