using System.Collections.ObjectModel;
using System.Globalization;
using Game.Framework.Util;
using Microsoft.Data.Sqlite;

namespace Game.Framework;

/// <summary>
/// All access to the player's saved state. The prefix of a key is its type (int_, bool_, float_, string_, json_, time_). Every write is mirrored into the
/// backup file; a synced one is also sent to the server, and rolled back if the server refuses it.
/// </summary>
public static partial class PPManager
{
    public const string DateText = "MM/dd/yyyy HH:mm:ss.ffff";

    /// <summary>Never sent: it only describes this device.</summary>
    private const string NeverSynced = PPKey.string_AutoSave;

    /// <summary>
    /// Prefixes of keys that are never rolled back: the shop's stock, results of stages, and the player's preferences. If the server refuses them, the next
    /// full upload sends them again.
    /// </summary>
    private static readonly string[] NeverRolledBack =
    [
        "json_StoreData", "json_StoryNormalStage", PPKey.string_StoryChapter, PPKey.string_SpecialStage, PPKey.json_StoryEndFlag, PPKey.string_FocusStoryNo,
        PPKey.bool_TrueEnd, PPKey.bool_AnotherEnd, "string_GameOverFlag", "string_save_", PPKey.string_gamesaveflag, "string_jinmon_", "string_Gallery_",
        "int_Setting_", "int_Option_", "float_Option_", "bool_Option_", "int_Tutorial_", PPKey.string_AppTutorial_Complete, PPKey.string_ReadNews,
    ];

    private static readonly PerWorld<State> Here = new(() => new State());

    /// <summary>The client of the back end registers here.</summary>
    public static IKeyValueSync? Sync { get => Here.Value.Sync; set => Here.Value.Sync = value; }

    public static bool isALLSyncFlg => true;

    /// <summary>Raised when many values have been replaced at once: code that keeps some in memory must read them again.</summary>
    public static event Action? Replaced { add => Here.Value.Replaced += value; remove => Here.Value.Replaced -= value; }

    /// <summary>Raised with the name of a value that the server has refused, after it was rolled back.</summary>
    public static event Action<string>? TakenBack { add => Here.Value.TakenBack += value; remove => Here.Value.TakenBack -= value; }

    /// <summary>The names of all stored values.</summary>
    public static IReadOnlyCollection<string> Keys => Prefs.Keys;

    private static PrefsStore Prefs => Here.Value.Files.Prefs;

    public static bool HasKey(string key) => Prefs.TryGet(key, out _);

    // A bool can have a key that starts like a text's ("string_GameOverFlag"). Servers and files return it as text, so each type can be read as the other

    public static int GetInt(string key, int defaultValue = 0) => Prefs.TryGet(key, out SaveValue value) ? value.Kind switch
    {
        SaveKind.Int => value.Int,
        SaveKind.Text when int.TryParse(value.Text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int number) => number,
        _ => defaultValue,
    } : defaultValue;

    public static float GetFloat(string key, float defaultValue = 0f) =>
        Prefs.TryGet(key, out SaveValue value) && value.Kind == SaveKind.Float ? value.Float : defaultValue;

    public static string GetString(string key, string defaultValue = "") => Prefs.TryGet(key, out SaveValue value) ? value.Kind switch
    {
        SaveKind.Text => Plain(key, value.Text),
        SaveKind.Int => value.ToString(),
        _ => defaultValue,
    } : defaultValue;

    public static bool GetBool(string key) => GetInt(key) == 1;

    public static DateTime? GetDataTime(string key, DateTime? defaultValue = null)
    {
        string text = GetString(key);
        return text == "" ? defaultValue : text.ToDateTimeFormat(DateText);
    }

    /// <summary>
    /// If the text is not a valid record, returns null, or a new record if <paramref name="isCreateNewInstance"/> is set. The text is not changed.
    /// </summary>
    public static T? GetJson<T>(string key, bool isCreateNewInstance = false) where T : class, new() =>
        JsonRecord.Read<T>(GetString(key)) ?? (isCreateNewInstance ? new T() : null);

    /// <summary>The value as this type, or the default of the type if there is none.</summary>
    public static SaveValue Get(string key, SaveKind kind) => kind switch
    {
        SaveKind.Int => SaveValue.Of(GetInt(key)),
        SaveKind.Float => SaveValue.Of(GetFloat(key)),
        _ => SaveValue.Of(GetString(key)),
    };

    public static void SetInt(string key, int value, bool autoSave = true, bool autoSync = false) =>
        Write(key, SaveValue.Of(value), autoSave, autoSync);

    public static void SetFloat(string key, float value, bool autoSave = true, bool autoSync = false) =>
        Write(key, SaveValue.Of(value), autoSave, autoSync);

    public static void SetString(string key, string value, bool autoSave = true, bool autoSync = false) =>
        Write(key, SaveValue.Of(value), autoSave, autoSync);

    public static void SetBool(string key, bool value, bool autoSync = false) =>
        Write(key, SaveValue.Of(value ? 1 : 0), autoSave: true, autoSync);

    public static void SetDataTime(string key, DateTime? value, bool autoSave = true, bool autoSync = false) =>
        SetString(key, value?.ToStringFormat(DateText) ?? "", autoSave, autoSync);

    public static void SetJson<T>(string key, T record, bool autoSave = true, bool autoSync = false) where T : class =>
        SetString(key, JsonRecord.Write(record), autoSave, autoSync);

    /// <summary>Sets a value that comes from elsewhere, unchanged. It is written to the disk together with the next value that is saved.</summary>
    public static void Set(string key, SaveValue value) => Write(key, value, autoSave: false, autoSync: false);

    /// <summary>Writes a repeated text, for strings of states with one character each.</summary>
    public static void InitStringArray(string key, string repeatText, int repeatCount, bool autoSave = true, bool autoSync = false) =>
        SetString(key, string.Concat(Enumerable.Repeat(repeatText, repeatCount)), autoSave, autoSync);

    /// <summary>
    /// Writes and deletes everything in the action as one transaction: if the game is killed, either all of it is saved or nothing. The server gets it in one
    /// call, too. If it refuses, or an error occurs, everything is rolled back.
    /// </summary>
    /// <returns>The old values of everything that has changed, for <see cref="PutBack"/>; empty if this is part of another transaction.</returns>
    public static IReadOnlyDictionary<string, SaveValue?> Together(Action writes)
    {
        if (Here.Value.Joint is not null)
        {
            writes();
            return ReadOnlyDictionary<string, SaveValue?>.Empty;
        }
        JointWrite joint = Here.Value.Joint = new JointWrite();
        bool wasPaused = isPauseEs3Save;
        isPauseEs3Save = true;                          // so that the backup never contains half of it
        try
        {
            writes();
        }
        catch
        {
            Here.Value.Joint = null;
            TakeBack(joint.Before);
            throw;
        }
        finally
        {
            Here.Value.Joint = null;
            isPauseEs3Save = wasPaused;
        }
        Es3Delete(joint.Before.Keys.Where(key => !HasKey(key)));
        if (!wasPaused)
            Es3PauseDataBackup();
        SAVE();
        if (joint.ToSend.Count == 0 || Sync is not { } sync)
            return joint.Before;
        Dictionary<string, SaveValue?> after = Copy(joint.Before.Keys);
        int undone = Here.Value.UndoneTakeovers;
        sync.UpdateMultiple(joint.ToSend.Any(IsRolledBack) ? OnAnswer : null, [.. joint.ToSend]);
        return joint.Before;

        void OnAnswer(bool isKept)
        {
            Dictionary<string, SaveValue?> now = Copy(after.Keys);
            bool isNewest = undone == Here.Value.UndoneTakeovers && joint.ToSend.All(key => now[key] == after[key]);
            if (!isKept && isNewest)
                TakeBack(joint.Before.Where(old => now[old.Key] == after[old.Key]).ToDictionary());
        }
    }

    /// <summary>
    /// The same for things that the player has earned: everything that has changed is sent to the server, and nothing is rolled back, whatever it answers.
    /// </summary>
    public static void TogetherForGood(Action writes)
    {
        if (Here.Value.IsSilent)
        {
            writes();                                   // they are part of an outer transaction
            return;
        }
        Dictionary<string, SaveValue?> before = Copy(Keys);
        Here.Value.IsSilent = true;
        try
        {
            Together(writes);
        }
        finally
        {
            Here.Value.IsSilent = false;
        }
        string[] changed = [.. before.Keys.Union(Keys).Where(IsChanged)];
        if (changed.Length > 0)
            Sync?.UpdateMultiple(null, changed);

        bool IsChanged(string key) => key != SaveFiles.ChangeCount && Find(key) != before.GetValueOrDefault(key);
    }

    /// <summary>A copy of these values for <see cref="PutBack"/>; null for a key that does not exist.</summary>
    public static Dictionary<string, SaveValue?> Copy(IEnumerable<string> keys) =>
        keys.ToDictionary(key => key, Find, StringComparer.Ordinal);

    /// <summary>Restores them, on this device only.</summary>
    public static void PutBack(IReadOnlyDictionary<string, SaveValue?> copy) => Together(() =>
    {
        foreach ((string key, SaveValue? value) in copy)
        {
            if (value is { } old)
                Store(key, old, autoSave: false);
            else
                Remove(key);
        }
    });

    /// <summary>Writes everything to the disk that is only in memory.</summary>
    public static void SAVE()
    {
        if (Here.Value.Joint is not null)
            return;
        try
        {
            Here.Value.Files.Flush();
            Here.Value.IsDiskFull = false;
        }
        catch (SqliteException)
        {
            Here.Value.IsDiskFull = true;
        }
    }

    /// <summary>True if the last write to the disk has failed. Changes are kept in memory, and written together with the next value.</summary>
    public static bool IsDiskFull => Here.Value.IsDiskFull || !IsOpen;

    /// <summary>False if the files could not be opened at the start. Nothing is known about the player then, so he must not play.</summary>
    public static bool IsOpen => Here.Value.IsOpen;

    /// <summary>Tries again to open the files.</summary>
    public static bool TryOpen() => Here.Value.TryOpen();

    /// <summary>Removes the key from this device in any case, and from the server if requested.</summary>
    public static void DELETE_KEY(string key, bool autoSync = false)
    {
        Remove(key);
        if (autoSync && !AddToUpload(key))
            Sync?.DeleteUserKeyValueData(key, null);
    }

    /// <summary>Removes the key. If the server has a copy, that is deleted first. Inside <see cref="Together"/> this is part of the transaction.</summary>
    public static void DeleteKey(string key, bool autoSync, Action<bool>? callback = null)
    {
        SaveValue? before = Find(key);
        if (autoSync && !AddToUpload(key) && Sync is { } sync)
            sync.DeleteUserKeyValueData(key, RemoveHere);
        else
            RemoveHere(true);

        void RemoveHere(bool isDeleted)
        {
            if (isDeleted && Find(key) == before)       // and only if it was not written again meanwhile
            {
                Remove(key);
                SAVE();
            }
            callback?.Invoke(isDeleted);
        }
    }

    /// <summary>Clears the backup, too; otherwise the title would restore the deleted values.</summary>
    public static void DELETE_ALL()
    {
        Here.Value.Files.Backup.Change(values => values.Clear());
        ClearStore();
    }

    /// <summary>Clears the store, but not the backup, without making the store look as if it had lost values.</summary>
    public static void ClearStore()
    {
        int count = GetInt(SaveFiles.ChangeCount);
        Prefs.Clear();
        Prefs.Set(SaveFiles.ChangeCount, SaveValue.Of(count));
        SAVE();
        Here.Value.PausedWrites = null;
        RaiseReplaced();
    }

    public static void RaiseReplaced() => Here.Value.Replaced?.Invoke();

    /// <summary>Values that concern only this device, such as which downloads it has. They are neither mirrored nor sent.</summary>
    internal static string GetDeviceText(string key) => Prefs.TryGet(key, out SaveValue value) ? value.ToString() : "";

    internal static void SetDeviceText(string key, string value) => Prefs.Set(key, SaveValue.Of(value));

    internal static void RemoveDeviceTexts(string start)
    {
        foreach (string key in Prefs.Keys.Where(key => key.StartsWith(start, StringComparison.Ordinal)).ToArray())
            Prefs.Remove(key);
        SAVE();
    }

    private static SaveValue? Find(string key) => Prefs.TryGet(key, out SaveValue value) ? value : null;

    private static void Remove(string key)
    {
        JointWrite? joint = Here.Value.Joint;
        joint?.Before.TryAdd(key, Find(key));
        Prefs.Remove(key);
        if (joint is null)
            Es3Delete(key);
    }

    /// <summary>Compares, writes, mirrors, flushes and syncs, in this order. If the value has not changed and is to be synced, nothing happens.</summary>
    private static void Write(string key, SaveValue value, bool autoSave, bool autoSync)
    {
        SaveValue? before = Find(key);
        SaveValue old = before is { } stored && stored.Kind == value.Kind ? stored : SaveValue.Neutral(value.Kind);
        bool isSame = value.Kind == SaveKind.Text ? Plain(key, old.Text) == value.Text : old == value;
        if (autoSync && isSame)
            return;
        value = Stored(key, value);
        Store(key, value, autoSave);
        if (!autoSync || !isALLSyncFlg || key == NeverSynced || AddToUpload(key) || Sync is not { } sync)
            return;
        var write = new PendingWrite(before, value);
        List<PendingWrite> pending = Here.Value.PendingOf(key);
        pending.Add(write);
        sync.UpdateUserKeyValueData(key, isKept => OnWriteAnswered(key, write, isKept));
    }

    /// <summary>Adds the key to the upload of the current transaction. Returns false if there is none, and the key must be sent on its own.</summary>
    private static bool AddToUpload(string key)
    {
        if (Here.Value.Joint is not { } joint)
            return false;
        if (!Here.Value.IsSilent)
            joint.ToSend.Add(key);
        return true;
    }

    private static void Store(string key, SaveValue value, bool autoSave)
    {
        Here.Value.Joint?.Before.TryAdd(key, Find(key));
        Prefs.Set(key, value);
        Es3Save(key, value);
        if (autoSave)
            SAVE();
    }

    /// <summary>
    /// Rolls a refused write back if the store still contains its value. If a newer write has replaced it, that one takes over the old value, so that two
    /// refusals lead back to the value before the first write.
    /// </summary>
    private static void OnWriteAnswered(string key, PendingWrite write, bool isKept)
    {
        List<PendingWrite> pending = Here.Value.PendingOf(key);
        int at = pending.IndexOf(write);
        pending.Remove(write);
        bool isForgotten = at < 0;                      // a takeover was undone meanwhile
        if (isKept || isForgotten || !IsRolledBack(key) || !Prefs.TryGet(key, out SaveValue now))
            return;
        if (at < pending.Count)
        {
            if (pending[at].Old == write.New)           // false if another value was set in between without the server
                pending[at].Old = write.Old;
        }
        else if (now == write.New)
        {
            TakeBack(new Dictionary<string, SaveValue?> { [key] = write.Old });
        }
    }

    private static void TakeBack(Dictionary<string, SaveValue?> before)
    {
        PutBack(before);
        foreach (string key in before.Keys)
            Here.Value.TakenBack?.Invoke(key);
    }

    private static bool IsRolledBack(string key) => !Array.Exists(NeverRolledBack, start => key.StartsWith(start, StringComparison.Ordinal));

    private static string Plain(string key, string stored) => IsSecret(key) ? Here.Value.Files.Secrets.Reveal(stored) : stored;

    private static SaveValue Stored(string key, SaveValue value) =>
        IsSecret(key) ? SaveValue.Of(Here.Value.Files.Secrets.Protect(value.Text)) : value;

    private static bool IsSecret(string key) => key == PPKey.string_RefreshToken;

    private sealed class PendingWrite(SaveValue? old, SaveValue value)
    {
        public SaveValue? Old { get; set; } = old;

        public SaveValue New { get; } = value;
    }

    private sealed class JointWrite
    {
        /// <summary>The old values of everything that has changed.</summary>
        public Dictionary<string, SaveValue?> Before { get; } = new(StringComparer.Ordinal);

        /// <summary>The keys that have to be sent to the server.</summary>
        public HashSet<string> ToSend { get; } = new(StringComparer.Ordinal);
    }

    private sealed class State : IDisposable
    {
        private readonly Dictionary<string, List<PendingWrite>> _pending = [];

        public State() => TryOpen();

        public SaveFiles Files { get; private set; } = new("");

        public bool IsOpen { get; private set; }

        public IKeyValueSync? Sync { get; set; }

        public Action<string>? TakenBack { get; set; }

        public Action? Replaced { get; set; }

        public bool IsDiskFull { get; set; }

        /// <summary>The current transaction of <see cref="Together"/>; null outside of it.</summary>
        public JointWrite? Joint { get; set; }

        public int UndoneTakeovers { get; private set; }

        public bool IsSilent { get; set; }

        public bool MayMirror { get; set; } = true;

        public bool IsMirrorPaused { get; set; } = true;

        public HashSet<string>? PausedWrites { get; set; }

        public List<PendingWrite> PendingOf(string key)
        {
            if (!_pending.TryGetValue(key, out List<PendingWrite>? pending))
                _pending.Add(key, pending = []);
            return pending;
        }

        public void ForgetPending()
        {
            _pending.Clear();
            UndoneTakeovers++;
        }

        /// <summary>
        /// Opens the files. Until that succeeds, there are only the values of a new player in memory; afterwards those that the files do not have are added to
        /// them.
        /// </summary>
        public bool TryOpen()
        {
            if (IsOpen)
                return true;
            try
            {
                var files = new SaveFiles(World.Current.Options.DataFolder);
                files.Prefs.Complete(Files.Prefs);
                Files = files;
                return IsOpen = true;
            }
            catch (Exception exception) when (exception is SqliteException or IOException or UnauthorizedAccessException)
            {
                Log.Note($"The player's files cannot be opened: {exception.Message}");
                return false;
            }
        }

        public void Dispose()
        {
            try
            {
                KeepPausedWrites();
                Files.Flush();
            }
            catch (SqliteException exception)
            {
                Log.Note($"The last values could not be saved: {exception.Message}");
            }
            Files.Dispose();
        }
    }
}
