using System.Collections;
using Game.Backend;
using Game.Framework;

namespace Game.Title;

/// <summary>
/// The copy of the save that the game services keep, one entry for each saved value, and what the sign-ins with an outside account know of each other.
/// Who has not signed in has no copy.
/// </summary>
public static class CloudSaveManager
{
    /// <summary>First the title comes on screen. Then those are asked who have to do with accounts.</summary>
    internal const float SecondsBeforeStart = 1f;

    private const float PauseSeconds = 0.01f;

    private static readonly PerWorld<State> Here = new(() => new State());

    /// <summary>The player has signed in here, with whatever account.</summary>
    public static bool _IsLoggedIn { get => Here.Value.IsLoggedIn; set => Here.Value.IsLoggedIn = value; }

    /// <summary>The player to whom the signed-in outside account is tied on the back end.</summary>
    public static string? _SyncUserID { get => Here.Value.SyncUserId; set => Here.Value.SyncUserId = value; }

    /// <summary>All entries, as the last sign-in has found them.</summary>
    public static Dictionary<string, string> _AllCloudData { get => Here.Value.AllCloudData; set => Here.Value.AllCloudData = value; }

    /// <summary>Proves to the back end which outside account the player has signed in with.</summary>
    public static string IdentityToken { get => Here.Value.IdentityToken; set => Here.Value.IdentityToken = value; }

    /// <summary>Empty while nobody is signed in.</summary>
    public static string PlayerId => GameServices.Current.PlayerId;

    private static string[] SavedKeys => [.. PPManager.Keys.Where(key => PPManager.KindOf(key) is not null)];

    public static void InitializeAsync() => Background.Run(Initialize());

    public static void SignInAnonymouslyAsync(Action<bool> callback)
    {
        GameServices services = GameServices.Current;
        if (!services.IsInitialized)
            return;
        if (services.IsSignedIn)
        {
            callback(true);
            return;
        }
        services.SignedIn += SignedInCallback;
        Background.Run(services.SignInAnonymously(error =>
        {
            services.SignedIn -= SignedInCallback;
            Note(error);
            if (error is null)
                callback(true);
        }));
    }

    public static void SignedInCallback() => _IsLoggedIn = true;

    public static void SignOut() => GameServices.Current.SignOut();

    /// <summary>Null while nobody is signed in; empty when the entries did not come.</summary>
    public static Task<Dictionary<string, string>?> ReadAllData() => Background.Ask<Dictionary<string, string>?>(done => Load([], done));

    /// <summary>Null while nobody is signed in; empty when there is no such entry.</summary>
    public static Task<string?> ReadData(string key) => Background.Ask<string?>(done => Load([key], entries => done(entries is null ? null : entries.GetValueOrDefault(key, ""))));

    public static Task<string[]?> ListAllKeys() => Background.Ask<string[]?>(done => Load([], entries => done(entries is null ? null : [.. entries.Keys])));

    public static void DeleteData(string key) => Background.Run(Delete(key));

    /// <summary>Sends the key's present value.</summary>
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

    public static Task<bool> AsyncWriteData(string key) => Background.Ask<bool>(done => Write(nameof(AsyncWriteData), key, ValueOf(key), done));

    /// <summary>Makes the copy equal to the save of this device, entry by entry, until one is refused.</summary>
    public static void SaveAllPrefsDataToCloud(Action<bool> callback) => Background.Run(SaveAll(callback));

    /// <summary>Takes entries over into the save, but for what the stages and missions have brought.</summary>
    /// <exception cref="FormatException">One of them does not have the kind of its key; then none is taken.</exception>
    public static void WritePrefs(IReadOnlyDictionary<string, string> entries) => Take(entries.Where(entry =>
        !entry.Key.StartsWith("json_StoryNormalStage", StringComparison.Ordinal) && !entry.Key.StartsWith("int_Mission_", StringComparison.Ordinal)));

    /// <exception cref="FormatException">One of them does not have the kind of its key; then none is taken.</exception>
    internal static void Take(IEnumerable<KeyValuePair<string, string>> entries)
    {
        (string Key, SaveValue Value)[] values = [.. entries.Select(entry => (entry.Key, SaveValue.Parse(KindOf(entry.Key), entry.Value)))];
        foreach ((string key, SaveValue value) in values)
            PPManager.Set(key, value);
        PPManager.SAVE();
    }

    private static SaveKind KindOf(string key) =>
        key.StartsWith("GachaGroupIndex", StringComparison.Ordinal) ? SaveKind.Int : PPManager.KindOf(key) ?? SaveKind.Text;

    private static string ValueOf(string key) => PPManager.KindOf(key) switch
    {
        SaveKind.Int => SaveValue.Of(PPManager.GetInt(key)).ToString(),
        SaveKind.Float => SaveValue.Of(PPManager.GetFloat(key)).ToString(),
        _ => PPManager.GetString(key),
    };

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

    /// <summary>Tries a second time when it fails, and then tells the back end.</summary>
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

    private static IEnumerator Delete(string key)
    {
        Task<string?> reading = ReadData(key);
        yield return reading;
        if (reading.Result is null or "")
            Log.Note($"The game services have no entry {key}.");
        else
            yield return GameServices.Current.Delete(key, Note);
    }

    private static IEnumerator SaveAll(Action<bool> callback)
    {
        Task<string[]?> listing = ListAllKeys();
        yield return listing;
        if (listing.Result is not { } known)
        {
            callback(false);
            yield break;
        }
        string[] keys = SavedKeys;
        foreach (string key in keys)
        {
            Task<bool> writing = AsyncWriteData(key);
            yield return writing;
            if (!writing.Result)
            {
                callback(false);
                yield break;
            }
            yield return Waits.Seconds(PauseSeconds);
        }
        foreach (string key in known.Except(keys))
            yield return Delete(key);                   // or it would come back with the next resume
        PPManager.SetInt(PPKey.int_WriteToCloud_Finish, 1, autoSync: true);
        callback(true);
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
