using Microsoft.Data.Sqlite;

namespace Game.Framework;

/// <summary>
/// Replacing the whole save by another one. A complete copy is kept meanwhile, so that all values change or none, even if the game is killed.
/// </summary>
public static partial class PPManager
{
    /// <summary>True if the game ended during a takeover and this start has restored everything.</summary>
    public static bool WasPutBack { get => Here.Value.Files.WasPutBack; set => Here.Value.Files.WasPutBack = value; }

    /// <summary>Returns false if the disk has no room for the copy. Then nothing may be replaced.</summary>
    public static bool BeginTakeover()
    {
        KeepPausedWrites();
        SAVE();
        return !IsDiskFull && Here.Value.Files.KeepCopy();
    }

    /// <summary>
    /// Ends the takeover. The backup is rewritten: it still contains values of the replaced save, and could look like the better of the two files.
    /// </summary>
    public static void EndTakeover()
    {
        isSaveableEs3Save = true;
        Here.Value.PausedWrites = null;
        Backup.Change(values => values.Clear());
        Es3CreateBackup(isOverwrite: true);
        SAVE();
        Backup.Flush();
        Here.Value.Files.ForgetCopy();
        RaiseReplaced();
    }

    /// <summary>Restores the whole store. Answers from the server that arrive later no longer change it.</summary>
    public static void UndoTakeover()
    {
        Here.Value.ForgetPending();
        Here.Value.PausedWrites = null;
        try
        {
            Here.Value.Files.PutBack();
        }
        catch (SqliteException)
        {
            Here.Value.IsDiskFull = true;
        }
        RaiseReplaced();
    }
}
