namespace Game.Title;

/// <summary>The providers that this device has, by the linkage types that are named after them.</summary>
public static class AccountProviders
{
    public const string OpenIDConnect = "OpenIDConnect";
    public const string FacebookAccount = "FacebookAccount";
    public const string AppleID = "AppleID";
    public const string GoogleAccount = "GoogleAccount";

    private static readonly PerWorld<Dictionary<string, IAccountProvider?>> Here = new(() => new Dictionary<string, IAccountProvider?>
    {
        [OpenIDConnect] = new AccountWindow(OpenIDConnect),
        [FacebookAccount] = new AccountWindow(FacebookAccount),
        [AppleID] = new AccountWindow(AppleID),
        [GoogleAccount] = new AccountWindow(GoogleAccount),
    });

    /// <summary>Null if this device cannot sign in with that provider.</summary>
    public static IAccountProvider? Of(string type) => Here.Value.GetValueOrDefault(type);

    public static void Set(string type, IAccountProvider? provider) => Here.Value[type] = provider;
}
