using System.Buffers.Text;
using System.Collections;
using System.Security.Cryptography;
using System.Text;
using Game.App;
using Game.Backend;
using Game.Framework;

namespace Game.Title;

/// <summary>
/// Signs in by OpenID Connect: the player chooses his account in a browser, which brings a code back to a listener on this machine. The code is exchanged for
/// an identity token, and that for a sign-in to the game services. The exchange needs the verifier, so an intercepted code is worthless.
/// </summary>
public sealed partial class OpenIdConnectManager : LoginManager
{
    /// <summary>The provider's name in the game services.</summary>
    public const string providerName = "oidc-pier";

    private const int RandomBytes = 32;

    // Set by the scene file
    public string _clientId = "";
    public int redirectPort = 8080;

    private LoopbackListener? _httpListener;

    private string RedirectAddress => $"http://localhost:{redirectPort}/callback";

    /// <summary>Starts a sign-in. A running one is cancelled, and its caller is notified.</summary>
    public void OpenIDConnectSingIn(Action<bool> callback)
    {
        _httpListener?.Abort();
        string codeVerifier = GetRandomStringForUrl(RandomBytes);
        string state = GetRandomStringForUrl(RandomBytes);
        _httpListener = LoopbackListener.Open($"{RedirectAddress}/", state, code =>
        {
            if (code is null)
                callback(false);
            else
                GetAuthComplete(code, codeVerifier, callback);
        });
        if (_httpListener is null)
        {
            callback(false);                                // the port is in use
            return;
        }
        var address = new StringBuilder(ServerAddresses.Current.IdentityProvider).Append("authorize");
        AppendParameter(address, "client_id", _clientId);
        AppendParameter(address, "redirect_uri", RedirectAddress);
        AppendParameter(address, "response_type", "code");
        AppendParameter(address, "scope", "openid");
        AppendParameter(address, "code_challenge", ConvertToBase64Url(Sha256(codeVerifier)));
        AppendParameter(address, "code_challenge_method", "S256");
        AppendParameter(address, "state", state);
        Device.Current.OpenPage(address.ToString());
        AppScene.instance?.HideLoadingAndConnectingView(destroy: true);
    }

    public static string GetRandomStringForUrl(int length) => ConvertToBase64Url(RandomNumberGenerator.GetBytes(length));

    public static byte[] Sha256(string text) => SHA256.HashData(Encoding.ASCII.GetBytes(text));

    public static string ConvertToBase64Url(byte[] bytes) => Base64Url.EncodeToString(bytes);

    protected override void OnDestroyed() => _httpListener?.Abort();

    /// <summary>The values need no escaping.</summary>
    private static void AppendParameter(StringBuilder address, string name, string value) =>
        address.Append(address.ToString().Contains('?') ? '&' : '?').Append(name).Append('=').Append(value);

    private void GetAuthComplete(string code, string codeVerifier, Action<bool> callback) => Run(GetToken(new WebForm()
        .Add("client_id", _clientId)
        .Add("client_secret", ServerAddresses.Current.OpenIdClientSecret)
        .Add("code", code)
        .Add("code_verifier", codeVerifier)
        .Add("grant_type", "authorization_code")
        .Add("redirect_uri", RedirectAddress), callback));

    private IEnumerator GetToken(WebForm form, Action<bool> callback)
    {
        using WebRequest request = WebRequest.Post($"{ServerAddresses.Current.IdentityProvider}token", form.ToString(), WebForm.ContentType, []);
        yield return request;
        string token = Row.First(request.Text).Text("id_token");
        if (token == "")
            callback(false);
        else
            yield return SignInWithOpenIdConnectAsync(providerName, token, callback);
    }

    private IEnumerator SignInWithOpenIdConnectAsync(string provider, string idToken, Action<bool> callback)
    {
        _LoginCallback = callback;
        if (GameServices.Current.IsSignedIn)
            callback(true);
        else
            yield return SignInAsync(provider, idToken);
    }
}
