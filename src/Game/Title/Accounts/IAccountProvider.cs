namespace Game.Title;

/// <summary>
/// Somebody with whom the player has an account, as a device knows him: he opens a window of his own, and says afterwards who the player is.
/// </summary>
public interface IAccountProvider
{
    /// <summary>He can be asked.</summary>
    bool IsReady { get; }

    /// <summary>With which the player is signed in; null with none.</summary>
    OutsideAccount? Account { get; }

    /// <param name="clientId">By which he knows the game.</param>
    void Start(string clientId);

    /// <summary>Passes on null when the player has changed his mind, or when it has failed; and perhaps never calls back.</summary>
    void SignIn(Action<OutsideAccount?> result);

    /// <summary>A question that is open is not answered any more.</summary>
    void SignOut();
}

/// <param name="UserId">The same on every device.</param>
/// <param name="IdentityToken">Proves to others that the player owns the account.</param>
/// <param name="AuthorizationCode">Can be exchanged once for tokens that last.</param>
public sealed record OutsideAccount(string UserId, string IdentityToken, string AuthorizationCode);
