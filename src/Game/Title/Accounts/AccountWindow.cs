using System.Collections;
using System.Text.Json;
using Game.App;
using Game.Backend;
using Game.Framework;

namespace Game.Title;

/// <summary>Replaces the sign-in windows of the providers, which desktops do not have: the player chooses one of the provider's accounts.</summary>
/// <param name="type">The linkage type; the provider is called by the same name.</param>
public sealed class AccountWindow(string type) : IAccountProvider
{
    private string _clientId = "";
    private Routine? _choosing;

    public bool IsReady { get; private set; }

    public OutsideAccount? Account { get; private set; }

    public void Start(string clientId)
    {
        _clientId = clientId;
        Background.Run(Start());
    }

    public void SignIn(Action<OutsideAccount?> result)
    {
        _choosing?.Stop();
        _choosing = Background.Run(LetChoose(result));
    }

    public void SignOut()
    {
        _choosing?.Stop();
        Account = null;
    }

    private IEnumerator Start()
    {
        yield return Waits.Seconds(CloudSaveManager.SecondsBeforeStart);
        yield return Post("start-sign-in", new { }, reply => IsReady = reply is not null);
    }

    private static IEnumerator Post(string endpoint, object body, Action<string?> result)
    {
        ServerAddresses servers = ServerAddresses.Current;
        using WebRequest request = WebRequest.Post(servers.Accounts + endpoint, JsonSerializer.Serialize(body), "application/json; charset=UTF-8",
            [("x-api-key", servers.KeyValueApiKey)], limitSeconds: null);       // callers that wait for the player have their own time limit
        yield return request;
        result(request is { Error: null, Status: 200 } ? request.Text : null);
    }

    private IEnumerator LetChoose(Action<OutsideAccount?> result)
    {
        string? accounts = null;
        yield return Post("list-accounts", new { provider = type }, reply => accounts = reply);
        if (accounts is null)
        {
            result(null);
            yield break;
        }
        PopupController popups = ExtendedBehaviour.GC_PopupController;
        PopUp_Common window = popups.ShowPopupTemplate(Popup.M, TextLoader.LoadText("appcommon", "AppCommon_DataLinkage", type), Template.Of("Popup_ChooseAccount"),
            "btn_cancel", (PopupCallback _) => popups.CloseAllButKeepOverlay());
        int? chosen = null;
        window.TemplateObject!.Get<Popup_ChooseAccount>()!.Show([.. Row.All(accounts).Select(account => account.Text("name"))], account =>
        {
            chosen = account;
            popups.CloseAllButKeepOverlay();
        });
        yield return Waits.While(() => window.Exists());
        if (chosen is not null)
            yield return Post("choose-account", new { provider = type, account = chosen, client = _clientId }, reply => Account = Read(reply));
        result(chosen is null ? null : Account);
    }

    private static OutsideAccount? Read(string? reply) => Row.First(reply ?? "") is { Count: > 0 } account
        ? new OutsideAccount(account.Text("userId"), account.Text("identityToken"), account.Text("authorizationCode"))
        : null;
}
