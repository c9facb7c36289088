using System.Collections;

namespace Game.App;

/// <summary>What the app must ask the features, which stand on it and which it does not know.</summary>
public interface IFeatures
{
    /// <summary>The player has come as far as the foyer, and can go back there.</summary>
    bool IsFoyerOpen { get; }

    /// <summary>
    /// Answers whether this save still belongs to this device, and never ends: a "no" may also come after a "yes", and again when its notice has been closed.
    /// </summary>
    IEnumerator CheckDataLinkageVersion(Action<bool> mayPlay);

    /// <summary>Begins a new day on board when one has dawned.</summary>
    void BeginDay();

    /// <summary>Answers whether a new day has a gift for the player, which waits behind the title.</summary>
    void CheckGiftOfDay(Action<bool> callback);
}
