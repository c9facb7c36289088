using Microsoft.Data.Sqlite;

namespace Game.Framework;

/// <summary>While another save replaces this one, a complete copy is kept, even if the game is killed: either all values change, or none.</summary>
public static partial class PPManager
{
    /// <summary>A takeover was cut short by the end of the game, and this start has put everything back.</summary>
    public static bool WasPutBack { get => Here.Value.Files.WasPutBack; set => Here.Value.Files.WasPutBack = value; }

    /// <summary>False when the disk has no room for the copy: then nothing may be replaced.</summary>
    public static bool BeginTakeover()
    {
        KeepPausedWrites();
        SAVE();
        return !IsDiskFull && Here.Value.Files.KeepCopy();
    }

    /// <summary>Ends it. The backup belonged to the other save meanwhile, and might look like the better one of the two.</summary>
    public static void EndTakeover()
    {
        isSaveableEs3Save = true;
        Here.Value.PausedWrites = null;
        Backup.Change(values => values.Clear());
        Es3CreateBackup(isOverwrite: true);
        SAVE();
        Backup.Flush();
        Here.Value.Files.ForgetCopy();
        TellReplaced();
    }

    /// <summary>Restores the whole store. Answers of the server that are still to come no longer change it.</summary>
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
        TellReplaced();
    }
}
