using System.Collections;
using Game.App;
using Game.Framework;

namespace Game.Backend;

/// <summary>
/// All requests to the game's back end. Each operation is a routine that calls back with the result and never throws. With <see cref="Component.Run"/> it runs
/// over several frames; <see cref="Routine.RunToEnd"/> blocks the frame until the answer is there.
/// </summary>
public sealed partial class AWS_APIManager : ExtendedBehaviour, IKeyValueSync
{
    private const string ErrorReport = "create-cloud-error";

    private static readonly Singleton<AWS_APIManager> One = new();

    /// <summary>If false, the tables are never changed: every write counts as a success, and nothing is sent.</summary>
    public bool bWriteFlg = true;

    public static AWS_APIManager? AWS_APIManagerInstance => One.Instance;

    /// <summary>
    /// Result and reply of the last request. A routine must read them in the step right after its own request, because they are overwritten by the next one.
    /// Nothing can come in between: a routine continues as soon as the one that it waits for has ended.
    /// </summary>
    public bool isSuccess { get; private set; }

    public string jsonText { get; private set; } = "";

    /// <summary>The status code of the last answer; 0 if there was none.</summary>
    private int _status;

    /// <summary>True if the last request was refused, so that repeating it would not help.</summary>
    public bool IsRefused => _status is >= 400 and < 500;

    /// <summary>Empty until the player is registered with the back end.</summary>
    public static string GetUserID() => PPManager.GetString(PPKey.string_USER_ID);

    /// <summary>
    /// Sends a body, and stores the result in <see cref="isSuccess"/> and <see cref="jsonText"/>. The request continues even if its caller is gone before the
    /// answer arrives, so that nothing is lost that should be written.
    /// </summary>
    public IEnumerator SendPostRequest(string endpoint, string body, string apiPath)
    {
        ServerAddresses servers = ServerAddresses.Current;
        return Post(endpoint, body, apiPath, apiPath == servers.TableApi ? servers.ApiKey : servers.KeyValueApiKey);
    }

    /// <summary>Reports an error to the back end, for its developers.</summary>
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
        Run(SendRegularly());
    }

    private IEnumerator Post(string endpoint, string body, string apiPath, string apiKey, params (string, string)[] headers)
    {
        string url = apiPath + endpoint;
        WebRequest request = WebRequest.Post(url, body, "application/json; charset=UTF-8", [("x-api-key", apiKey), .. headers]);
        do
            yield return null;                          // not the request itself: RunToEnd would not wait for it
        while (!request.IsOver);
        jsonText = request.Text;
        _status = request.Status;
        isSuccess = !ShowErrorDetail(request, endpoint, url);
    }

    /// <summary>Returns true if the request has failed; only status 200 is a success. Each failure is reported once, except that of a report.</summary>
    private bool ShowErrorDetail(WebRequest request, string endpoint, string url)
    {
        if (request is { Error: null, Status: 200 })
            return false;
        string reason = request.Error is null ? $"message :::  []{Row.First(request.Text).Text("message")}]" : $"errText :::  []{request.Error}]";
        if (endpoint != ErrorReport)
            CreateCloudError($"WebRequest  url  ::   [{url}]  {reason}");
        return true;
    }

    /// <param name="endpoint">An endpoint of the tables.</param>
    /// <param name="record">The body of the request.</param>
    /// <param name="nameOfRequest">By this name the back end recognises a request that is sent again.</param>
    private IEnumerator PostToTables(string endpoint, object record, string nameOfRequest = "")
    {
        if (record is PlayerRecord player)
            player.userId = GetUserID();
        ServerAddresses servers = ServerAddresses.Current;
        return Post(endpoint, JsonRecord.Write(record), servers.TableApi, servers.ApiKey, Named(nameOfRequest));
    }

    private static (string, string)[] Named(string request) => request == "" ? [] : [("x-request-id", request)];
}

public sealed record CloudError(string errorText) : PlayerRecord;
