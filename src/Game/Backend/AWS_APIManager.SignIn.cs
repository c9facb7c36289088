using System.Collections;
using System.Text;
using Game.Framework;

namespace Game.Backend;

/// <summary>Tokens for players who sign in with an external account.</summary>
public sealed partial class AWS_APIManager
{
    /// <summary>Exchanges the code of a sign-in for tokens, and saves the refresh token.</summary>
    /// <param name="clientSecret">Used if the back end does not return a newer one.</param>
    public IEnumerator GetAppleToken(string clientSecret, byte[] code, Action<bool, AppleToken> result)
    {
        if (GetUserID() == "")
        {
            result(true, new AppleToken("", ""));
            yield break;
        }
        yield return IEnumerator_GetSecretToken((_, secret) => clientSecret = secret);
        WebForm form = new WebForm()
            .Add("client_id", AppInfo.Identifier)
            .Add("client_secret", clientSecret)
            .Add("code", Encoding.UTF8.GetString(code))
            .Add("grant_type", "authorization_code");
        WebRequest request = WebRequest.Post(ServerAddresses.Current.TokenEndpoint, form.ToString(), WebForm.ContentType, []);
        yield return request;
        Row? reply = Row.All(request.Text).FirstOrDefault();
        bool isDone = request.Status == 200 ? reply is not null || request.Text is "" or "[]" : reply?.ContainsKey("error") == false;
        AppleToken token = isDone && reply is not null ? new(reply.Text("access_token"), reply.Text("refresh_token")) : new("", "");
        if (token.refresh_token != "")
        {
            PPManager.SetString(PPKey.string_RefreshToken, token.refresh_token);
            UpdateUserKeyValueData(PPKey.string_RefreshToken, null);
        }
        result(isDone, token);
    }

    /// <summary>Reads the secret with which the game identifies itself to the sign-in provider. Calls back only if that has succeeded.</summary>
    public IEnumerator IEnumerator_GetSecretToken(Action<bool, string> result)
    {
        if (!bWriteFlg)
            yield break;
        yield return PostToTables("get-secret-token", new GetSecretToken());
        if (isSuccess)
            result(true, Row.First(jsonText).Text("token_string"));
    }

    /// <summary>Does nothing: the provider forgets the game by itself when the player's account is deleted.</summary>
    public IEnumerator _RevokeAppleToken(Action<bool> result, string refreshToken) => NothingToSend(result);
}

public sealed record GetSecretToken
{
    public string secret_token = "";
    public int dev;
}

public sealed record AppleToken(string access_token, string refresh_token);
