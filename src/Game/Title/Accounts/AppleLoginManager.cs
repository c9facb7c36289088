using System.Collections;
using System.Text;
using Game.Backend;
using Game.Framework;

namespace Game.Title;

/// <summary>Signs in with an Apple ID.</summary>
public sealed partial class AppleLoginManager : LoginManager
{
    public string ClientID = "";                            // set by the scene file

    private IAccountProvider? _provider;

    public void LoginApple(Action<bool> callback)
    {
        _LoginCallback = callback;
        if (_provider is null)
            callback(false);                                // not on this device
        else
            _provider.SignIn(SignInToServices);
    }

    public IEnumerator SignInWithAppleAsync(string idToken) => SignInAsync(AccountProviders.AppleID, idToken);

    /// <summary>Does not sign out of Apple itself: the player does that in the settings of his device.</summary>
    public static void LogoutAppleID(Action<bool>? result = null) => UnlinkSave(result);

    protected override void OnCreated()
    {
        _provider = AccountProviders.Of(AccountProviders.AppleID);
        _provider?.Start(ClientID);
    }

    private void SignInToServices(OutsideAccount? account)
    {
        if (account is null or { IdentityToken: "" })
        {
            _LoginCallback!(false);
            return;
        }
        Background.Run(AWS_APIManager.AWS_APIManagerInstance!.GetAppleToken(ServerAddresses.Current.AppleClientSecret,
            Encoding.UTF8.GetBytes(account.AuthorizationCode), (_, _) => { }));
        CloudSaveManager.SignOut();
        Run(SignInWithAppleAsync(account.IdentityToken));
    }
}
