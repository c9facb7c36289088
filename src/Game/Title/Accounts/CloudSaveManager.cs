using System.Collections;
using Game.Backend;
using Game.Framework;

namespace Game.Title;

/// <summary>
/// The copy of the save in the game services, one entry for each saved value, and what all ways to sign in with an outside account share. Without a sign-in
/// there is no copy.
/// </summary>
public static partial class CloudSaveManager
{
    /// <summary>Delay before the account services start, so that the title appears first.</summary>
    internal const float SecondsBeforeStart = 1f;

    private static readonly PerWorld<State> Here = new(() => new State());

    /// <summary>True if the player has signed in on this device, with any account.</summary>
    public static bool _IsLoggedIn { get => Here.Value.IsLoggedIn; set => Here.Value.IsLoggedIn = value; }

    /// <summary>The player to whom the signed-in outside account is linked on the back end.</summary>
    public static string? _SyncUserID { get => Here.Value.SyncUserId; set => Here.Value.SyncUserId = value; }

    /// <summary>All entries, as the last sign-in has found them.</summary>
    public static Dictionary<string, string> _AllCloudData { get => Here.Value.AllCloudData; set => Here.Value.AllCloudData = value; }

    /// <summary>Proves to the back end which outside account the player has signed in with.</summary>
    public static string IdentityToken { get => Here.Value.IdentityToken; set => Here.Value.IdentityToken = value; }

    /// <summary>Empty while nobody is signed in.</summary>
    public static string PlayerId => GameServices.Current.PlayerId;

    public static void InitializeAsync() => Background.Run(Initialize());

    public static void SignOut() => GameServices.Current.SignOut();

    /// <summary>Null if nobody is signed in; empty if the entries could not be loaded.</summary>
    public static Task<Dictionary<string, string>?> ReadAllData() => Background.ToTask<Dictionary<string, string>?>(done => Load([], done));

    /// <summary>Uploads the key's current value.</summary>
    public static void WriteData(string key)
    {
        if (_IsLoggedIn)
            Background.Run(Write(nameof(WriteData), key, ValueOf(key), _ => { }));
    }

    public static void WriteData<T>(string key, T value) where T : notnull
    {
        if (_IsLoggedIn)
            Background.Run(Write(nameof(WriteData), key, FormattableString.Invariant($"{value}"), _ => { }));
    }

    private static string ValueOf(string key) => PPManager.Get(key, PPManager.KindOf(key) ?? SaveKind.Text).ToString();

    private static IEnumerator Initialize()
    {
        yield return Waits.Seconds(SecondsBeforeStart);
        yield return GameServices.Current.Initialize(Note);
    }

    private static IEnumerator Load(string[] keys, Action<Dictionary<string, string>?> done)
    {
        if (!_IsLoggedIn)
        {
            done(null);
            yield break;
        }
        yield return GameServices.Current.Load(keys, (error, entries) =>
        {
            Note(error);
            done(entries);
        });
    }

    /// <summary>Tries a second time if it fails, and reports a second failure to the back end.</summary>
    private static IEnumerator Write(string operation, string key, string value, Action<bool> done)
    {
        ServiceError? error = null;
        for (int tries = 0; tries == 0 || tries == 1 && error is not null; tries++)
            yield return GameServices.Current.Save(new Dictionary<string, string> { [key] = value }, result => error = result);
        if (error is not null)
        {
            string kind = error.IsValidation ? "validation" : "general";
            AWS_APIManager.AWS_APIManagerInstance?.CreateCloudError(
                $"{operation}[{kind}]  _Key  ::   [{key}]  ErrorCode :::  []{error.Code}]  Reason::::  {error.Reason}");
        }
        done(error is null);
    }

    private static void Note(ServiceError? error)
    {
        if (error is not null)
            Log.Note($"The game services: {error.Code} {error.Reason}");
    }

    private sealed class State
    {
        public bool IsLoggedIn { get; set; }

        public string? SyncUserId { get; set; }

        public Dictionary<string, string> AllCloudData { get; set; } = [];

        public string IdentityToken { get; set; } = "";
    }
}
