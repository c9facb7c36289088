using System.Security.Cryptography;
using System.Text.Json.Nodes;
using Microsoft.AspNetCore.WebUtilities;
using Microsoft.Extensions.Primitives;

namespace Services;

/// <summary>Replaces the provider of "sign in with …": exchanges the code of a sign-in for tokens.</summary>
internal sealed class SignIn
{
    /// <summary>The game gets this from the back end, and has to send it with the code.</summary>
    public string ClientSecret { get; } = NewToken();

    /// <param name="form">The fields as a web page would send them.</param>
    public (int Status, JsonObject Answer) Exchange(string form)
    {
        Dictionary<string, StringValues> fields = QueryHelpers.ParseQuery(form);
        string Field(string name) => fields.GetValueOrDefault(name).ToString();

        string? error = Field("client_secret") != ClientSecret ? "invalid_client"
            : Field("grant_type") != "authorization_code" ? "unsupported_grant_type"
            : Field("code") == "" || Field("client_id") == "" ? "invalid_grant"
            : null;
        if (error is not null)
            return (StatusCodes.Status400BadRequest, new JsonObject { ["error"] = error });
        return (StatusCodes.Status200OK, new JsonObject
        {
            ["access_token"] = NewToken(),
            ["token_type"] = "Bearer",
            ["expires_in"] = 3600,
            ["refresh_token"] = NewToken(),
            ["id_token"] = NewToken(),
        });
    }

    private static string NewToken() => RandomNumberGenerator.GetHexString(48, lowercase: true);
}
