using System.Collections;
using Game.App;
using Game.Framework;

namespace Game.Backend;

/// <summary>
/// Everything that the game says to its back end. An operation is a routine that hands its outcome to a callback and never throws.
/// Played by <see cref="Component.Run"/> it lets frames pass; <see cref="Routine.RunToEnd"/> holds the frame until the answer is there.
/// </summary>
public sealed partial class AWS_APIManager : ExtendedBehaviour, IKeyValueSync
{
    private const string ErrorReport = "create-cloud-error";

    private static readonly Singleton<AWS_APIManager> One = new();

    /// <summary>Off in a run that must leave no trace in the tables: every write is a success then, and nothing is sent.</summary>
    public bool bWriteFlg = true;

    public static AWS_APIManager? AWS_APIManagerInstance => One.Instance;

    /// <summary>
    /// Outcome and reply of the request that ended last. They are one's own in the step that follows a request, and only there: a routine goes on
    /// at once when the one that it has yielded ends.
    /// </summary>
    public bool isSuccess { get; private set; }

    public string jsonText { get; private set; } = "";

    /// <summary>Its code; 0 when there was no answer.</summary>
    private int _status;

    /// <summary>The last answer was a clear "no": to ask once more would not change it.</summary>
    public bool IsRefused => _status is >= 400 and < 500;

    /// <summary>Empty until the player is on the back end's list.</summary>
    public static string GetUserID() => PPManager.GetString(PPKey.string_USER_ID);

    /// <summary>
    /// Posts a body, and leaves the outcome in <see cref="isSuccess"/> and <see cref="jsonText"/>. When the asker is gone before the answer comes,
    /// the request goes on all the same: what was to be written shall be written.
    /// </summary>
    public IEnumerator SendPostRequest(string endpoint, string body, string apiPath)
    {
        ServerAddresses servers = ServerAddresses.Current;
        return Post(endpoint, body, apiPath, apiPath == servers.TableApi ? servers.ApiKey : servers.KeyValueApiKey);
    }

    /// <summary>Tells the back end of an error that somebody there should look at.</summary>
    public void CreateCloudError(string errorText, Action<bool>? result = null) => Run(Write(ErrorReport, new CloudError(errorText), result));

    protected override void OnCreated()
    {
        if (!One.Claim(this))
            return;
        PPManager.Sync = this;
        StoryKeyManager.Gained += (count, kind) => CreateTicketGetHistory(count, kind, null);
    }

    protected override void OnStart()
    {
        CheckDataLinkageVersion();
        Run(SendAllEvening());
    }

    private IEnumerator Post(string endpoint, string body, string apiPath, string apiKey, params (string, string)[] headers)
    {
        string url = apiPath + endpoint;
        WebRequest request = WebRequest.Post(url, body, "application/json; charset=UTF-8", [("x-api-key", apiKey), .. headers]);
        do
            yield return null;                          // not the request itself, which RunToEnd would not wait for
        while (!request.IsOver);
        jsonText = request.Text;
        _status = request.Status;
        isSuccess = !ShowErrorDetail(request, endpoint, url);
    }

    /// <summary>Whether it has failed: only code 200 is a success. Each failure is reported once, that of a report not at all.</summary>
    private bool ShowErrorDetail(WebRequest request, string endpoint, string url)
    {
        if (request is { Error: null, Status: 200 })
            return false;
        string reason = request.Error is null ? $"message :::  []{Row.First(request.Text).Text("message")}]" : $"errText :::  []{request.Error}]";
        if (endpoint != ErrorReport)
            CreateCloudError($"WebRequest  url  ::   [{url}]  {reason}");
        return true;
    }

    /// <param name="endpoint">Of the tables.</param>
    /// <param name="record">The body.</param>
    /// <param name="nameOfRequest">By which the back end knows a request that is sent once more.</param>
    private IEnumerator Ask(string endpoint, object record, string nameOfRequest = "")
    {
        if (record is PlayerRecord player)
            player.userId = GetUserID();
        ServerAddresses servers = ServerAddresses.Current;
        return Post(endpoint, JsonRecord.Write(record), servers.TableApi, servers.ApiKey, Named(nameOfRequest));
    }

    private static (string, string)[] Named(string request) => request == "" ? [] : [("x-request-id", request)];
}

public sealed record CloudError(string errorText) : PlayerRecord;
