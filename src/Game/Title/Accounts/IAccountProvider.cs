namespace Game.Title;

/// <summary>A provider of accounts: it shows its own sign-in window, and then returns the player's account.</summary>
public interface IAccountProvider
{
    /// <summary>Whether the player can sign in.</summary>
    bool IsReady { get; }

    /// <summary>The account with which the player is signed in; null if there is none.</summary>
    OutsideAccount? Account { get; }

    /// <param name="clientId">The game's id at the provider.</param>
    void Start(string clientId);

    /// <summary>Calls back with null if the player has cancelled or the sign-in has failed. It may also never call back.</summary>
    void SignIn(Action<OutsideAccount?> result);

    /// <summary>Also cancels a pending sign-in, which gets no answer then.</summary>
    void SignOut();
}

/// <param name="UserId">The same on every device.</param>
/// <param name="IdentityToken">Proves that the player owns the account.</param>
/// <param name="AuthorizationCode">Can be exchanged once for long-lived tokens.</param>
public sealed record OutsideAccount(string UserId, string IdentityToken, string AuthorizationCode);
