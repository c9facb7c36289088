using System.Collections;
using System.Text.Json;
using Game.Framework;

namespace Game.Title;

/// <summary>
/// The client of the game services. They give the player an id, which is the same on every device where he signs in with his outside account, and store a copy
/// of his save as entries. Each operation is a routine that passes its result to a callback.
/// </summary>
public sealed partial class GameServices
{
    private static readonly PerWorld<GameServices> Here = new(() => new GameServices());

    private string _session = "";

    public static GameServices Current => Here.Value;

    public bool IsInitialized { get; private set; }

    public bool IsSignedIn => PlayerId != "";

    /// <summary>Empty while nobody is signed in.</summary>
    public string PlayerId { get; private set; } = "";

    public event Action? SignedIn;

    /// <summary>Checks whether they can be reached.</summary>
    public IEnumerator Initialize(Action<ServiceError?> result)
    {
        using WebRequest request = WebRequest.Head(ServerAddresses.Current.ContentHost);
        yield return request;
        ServiceError? error = ErrorOf(request);
        IsInitialized = error is null;
        result(error);
    }

    /// <param name="provider">The provider's name in the game services.</param>
    /// <param name="token">The provider's token for the account.</param>
    /// <param name="result">Called with null on success.</param>
    public IEnumerator SignIn(string provider, string token, Action<ServiceError?> result) =>
        Post("sign-in-with-token", new { provider, token }, (error, session) => Open(error, session, result));

    public void SignOut() => _session = PlayerId = "";

    /// <summary>Loads the existing entries for these keys; without keys, all of them.</summary>
    public IEnumerator Load(string[] keys, Action<ServiceError?, Dictionary<string, string>> result) => Post("load-entries", new { keys }, result);

    public IEnumerator Save(Dictionary<string, string> entries, Action<ServiceError?> result) =>
        Post("save-entries", new { entries }, (error, _) => result(error));

    private void Open(ServiceError? error, Dictionary<string, string> session, Action<ServiceError?> result)
    {
        if (error is null)
        {
            (_session, PlayerId) = (session["session"], session["playerId"]);
            SignedIn?.Invoke();
        }
        result(error);
    }

    private IEnumerator Post(string endpoint, object body, Action<ServiceError?, Dictionary<string, string>> result)
    {
        ServerAddresses servers = ServerAddresses.Current;
        using WebRequest request = WebRequest.Post(servers.GameServices + endpoint, JsonSerializer.Serialize(body), "application/json; charset=UTF-8",
            [("x-api-key", servers.KeyValueApiKey), ("Authorization", $"Bearer {_session}")]);
        yield return request;
        ServiceError? error = ErrorOf(request);
        result(error, error is null ? JsonRecord.Read<Dictionary<string, string>>(request.Text) ?? [] : []);
    }

    private static ServiceError? ErrorOf(WebRequest request) => request is { Error: null, Status: 200 } ? null : new ServiceError(request.Status, request.Error ?? "");
}

/// <param name="Code">0 if there was no answer.</param>
public sealed record ServiceError(int Code, string Reason)
{
    private const int UnprocessableEntity = 422;

    /// <summary>True if the entry itself is invalid, so that repeating the request is useless.</summary>
    public bool IsValidation => Code == UnprocessableEntity;
}
