using System.Collections;

namespace Game.Title;

/// <summary>Signs in with the account of Google's games. A player who is signed in already is not asked again.</summary>
public sealed class GooglePlayLoginManager : LoginManager
{
    public string ClientID = "";                            // set by the scene file

    private static IAccountProvider? Provider => AccountProviders.Of(AccountProviders.GoogleAccount);

    public void LoginGooglePlayGames(Action<bool> callback)
    {
        _LoginCallback = isSignedIn =>
        {
            if (!isSignedIn)
                SignOut();                                  // the stored account may be outdated: next time the player is asked
            callback(isSignedIn);
        };
        if (Provider is null or { Account: not null })
            OnGooglePlayGamesLogin(Provider?.Account);
        else
            Provider.SignIn(OnGooglePlayGamesLogin);
    }

    public IEnumerator SignInWithGoogleAsync(string idToken) => SignInAsync(AccountProviders.GoogleAccount, idToken);

    public static void LogoutGooglePlayGames(Action<bool>? result = null)
    {
        SignOut();
        UnlinkSave(result);
    }

    /// <summary>Signs out, so that another account can be chosen.</summary>
    public static void SignOut() => Provider?.SignOut();

    protected override void OnStart() => Provider?.Start(ClientID);

    private void OnGooglePlayGamesLogin(OutsideAccount? account)
    {
        if (account is null)
        {
            _LoginCallback!(false);
            return;
        }
        CloudSaveManager.SignOut();
        Run(SignInWithGoogleAsync(account.IdentityToken));
    }
}
