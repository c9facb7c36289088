namespace Game.Title;

/// <summary>Signs in with a Google account. Its own user id is the one to which a save is tied; the game services stay out of it.</summary>
public sealed class GoogleSignInManager : Component
{
    private const string GoogleClientId = "310524061121-k7q2w9x4m0c8v5b3n1z6l2j4h8g5f3d1.game.pier";

    private IAccountProvider? _provider;

    /// <param name="callback">Learns the user id, too.</param>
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

    /// <summary>Tells Google once which game is asking.</summary>
    public void StartWithSignInGoogle()
    {
        if (_provider is not null)
            return;
        _provider = AccountProviders.Of(AccountProviders.OpenIDConnect);
        _provider?.Start(GoogleClientId);
    }

    protected override void OnStart() => StartWithSignInGoogle();
}
