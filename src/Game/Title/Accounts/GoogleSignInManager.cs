namespace Game.Title;

/// <summary>Signs in with a Google account. The save is linked to its user id directly; the game services are not involved.</summary>
public sealed class GoogleSignInManager : Component
{
    private const string GoogleClientId = "310524061121-k7q2w9x4m0c8v5b3n1z6l2j4h8g5f3d1.game.pier";

    private IAccountProvider? _provider;

    /// <param name="callback">Gets the user id as its second argument.</param>
    public void SignInGoogle(Action<bool, string> callback)
    {
        StartWithSignInGoogle();
        if (_provider is null)
        {
            callback(false, "");
            return;
        }
        _provider.SignIn(account =>
        {
            if (account is not null)
                CloudSaveManager.IdentityToken = account.IdentityToken;
            callback(account is not null, account?.UserId ?? "");
        });
    }

    public void SignOut() => _provider?.SignOut();

    /// <summary>Registers the game with the provider, once.</summary>
    public void StartWithSignInGoogle()
    {
        if (_provider is not null)
            return;
        _provider = AccountProviders.Of(AccountProviders.OpenIDConnect);
        _provider?.Start(GoogleClientId);
    }

    protected override void OnStart() => StartWithSignInGoogle();
}
