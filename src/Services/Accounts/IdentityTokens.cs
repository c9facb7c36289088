using System.Buffers.Text;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;

namespace Services;

/// <summary>The owner of an account, as confirmed by its provider.</summary>
internal sealed record Identity(string Provider, string Subject);

/// <summary>
/// Signs and verifies identities as JSON Web Tokens with ES256. The key is only valid as long as the servers run; after a restart players sign in again.
/// </summary>
internal sealed class IdentityTokens(ServerClock clock) : IDisposable
{
    private static readonly string Header = Encode("""{"alg":"ES256","typ":"JWT"}"""u8);

    private readonly Lock _lock = new();
    private readonly Lazy<ECDsa> _key = new(() => ECDsa.Create(ECCurve.NamedCurves.nistP256));

    /// <param name="audience">The client for which it is meant.</param>
    public string Sign(Identity identity, string audience, TimeSpan lifetime)
    {
        DateTimeOffset now = clock.UtcNow;
        var claims = new JsonObject
        {
            ["iss"] = identity.Provider,
            ["sub"] = identity.Subject,
            ["aud"] = audience,
            ["iat"] = now.ToUnixTimeSeconds(),
            ["exp"] = (now + lifetime).ToUnixTimeSeconds(),
        };
        string content = $"{Header}.{Encode(Encoding.UTF8.GetBytes(Request.Write(claims)))}";
        lock (_lock)
            return $"{content}.{Encode(_key.Value.SignData(Encoding.ASCII.GetBytes(content), HashAlgorithmName.SHA256))}";
    }

    /// <summary>Returns null if it is not a token of these servers, or if it has expired.</summary>
    public Identity? Read(string token)
    {
        int end = token.LastIndexOf('.');
        if (end < 0 || !IsSigned(token[..end], token[(end + 1)..]))
            return null;
        JsonNode claims = JsonNode.Parse(Base64Url.DecodeFromChars(token.AsSpan()[(token.IndexOf('.') + 1)..end]))!;
        return (long)claims["exp"]! > clock.UtcNow.ToUnixTimeSeconds() ? new Identity((string)claims["iss"]!, (string)claims["sub"]!) : null;
    }

    public void Dispose()
    {
        if (_key.IsValueCreated)
            _key.Value.Dispose();
    }

    private static string Encode(ReadOnlySpan<byte> bytes) => Base64Url.EncodeToString(bytes);

    private bool IsSigned(string content, string signature)
    {
        if (!Base64Url.IsValid(signature))
            return false;
        lock (_lock)
            return _key.Value.VerifyData(Encoding.UTF8.GetBytes(content), Base64Url.DecodeFromChars(signature), HashAlgorithmName.SHA256);
    }
}
