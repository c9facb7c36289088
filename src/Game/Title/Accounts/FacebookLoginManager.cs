using System.Collections;
using Game.Framework;

namespace Game.Title;

/// <summary>Signs in with a Facebook account.</summary>
public sealed partial class FacebookLoginManager : LoginManager
{
    private const double LongestStart = 30;

    public string ClientID = "";                            // set by the scene file

    private string _accessToken = "";

    private static IAccountProvider? Provider => AccountProviders.Of(AccountProviders.FacebookAccount);

    /// <summary>Ends as soon as the sign-in window has opened.</summary>
    public IEnumerator IEnumerator_FacebookLogin(Action<bool> callback)
    {
        _LoginCallback = callback;
        yield return new _WaitUntil(() => Provider is not { IsReady: false }, () => { }, LongestStart);
        if (Provider is { IsReady: true })
            FacebookLogin();
        else
            callback(false);
    }

    /// <summary>Signs out first if necessary, so that another account can be chosen.</summary>
    public void FacebookLogin()
    {
        if (Provider!.Account is not null)
            Provider.SignOut();
        Provider.SignIn(AuthCallback);
    }

    /// <summary>If the game services are already open, only the entries are loaded again.</summary>
    public IEnumerator SignInWithFacebookAsync(string accessToken)
    {
        if (!GameServices.Current.IsSignedIn)
        {
            yield return SignInAsync(AccountProviders.FacebookAccount, accessToken);
            yield break;
        }
        CloudSaveManager.IdentityToken = accessToken;
        _LoginCallback!(true);
        yield return LoadAllCloudData();
    }

    public static void LogoutFacebook(Action<bool>? result = null)
    {
        Provider?.SignOut();
        UnlinkSave(result);
    }

    protected override void OnCreated() => Provider?.Start(ClientID);

    private void AuthCallback(OutsideAccount? account)
    {
        if (account is null)
        {
            _LoginCallback!(false);
            return;
        }
        _accessToken = account.IdentityToken;
        CloudSaveManager.SignOut();
        Run(SignInWithFacebookAsync(_accessToken));
    }
}
