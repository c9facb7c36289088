using System.Text;
using Game.Framework;
using Microsoft.Data.Sqlite;

namespace Tests;

public sealed class SaveTests : IDisposable
{
    private const string Key = "int_Sample_Data";

    private readonly string _folder = Directory.CreateTempSubdirectory("save").FullName;
    private readonly SilentServer _server = new();
    private World _world;

    public SaveTests()
    {
        _world = Start();
        PPManager.Sync = _server;
    }

    public void Dispose()
    {
        _world.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    [Fact]
    public void ValuesAreThereAgainAfterARestart()
    {
        PPManager.SetInt("int_A", -7);
        PPManager.SetFloat("float_B", 0.1f);
        PPManager.SetFloat("float_N", float.NaN);
        PPManager.SetString("string_C", "冬至不在船上");
        PPManager.SetBool("bool_D", true);
        PPManager.SetDataTime("time_E", new DateTime(2026, 6, 21, 5, 0, 0, 123).AddTicks(4000));
        PPManager.SetJson("json_F", new Record { Name = "小滿", Counts = [1, 2] });
        PPManager.SetInt("int_G", 1);
        PPManager.DELETE_KEY("int_G");
        PPManager.SAVE();
        Restart();
        Assert.Equal(-7, PPManager.GetInt("int_A"));
        Assert.Equal(0.1f, PPManager.GetFloat("float_B"));
        Assert.Equal("冬至不在船上", PPManager.GetString("string_C"));
        Assert.True(PPManager.GetBool("bool_D"));
        Assert.Equal("06/21/2026 05:00:00.1234", PPManager.GetString("time_E"));
        Assert.Equal([1, 2], PPManager.GetJson<Record>("json_F")!.Counts);
        Assert.False(PPManager.HasKey("int_G"));
    }

    [Theory]
    [InlineData("12/31/2024 23:59:59.9999", 2024)]
    [InlineData("2024-12-31", null)]                    // neither a date nor the default
    [InlineData("", 1999)]
    public void OnlyTheDateTextIsADate(string stored, int? year)
    {
        PPManager.SetString("time_A", stored);
        Assert.Equal(year, PPManager.GetDataTime("time_A", new DateTime(1999, 1, 1))?.Year);
    }

    [Fact]
    public void AnUnchangedValueIsNotSentAndZeroStaysMissing()
    {
        PPManager.SetInt(Key, 0, autoSync: true);
        Assert.False(PPManager.HasKey(Key));
        PPManager.SetInt(Key, 5, autoSync: true);
        PPManager.SetInt(Key, 5, autoSync: true);
        PPManager.SetString("string_AutoSave", "x", autoSync: true);
        Assert.Single(_server.Callbacks);
    }

    [Theory]
    [InlineData(new[] { 0 }, 2)]                        // the first write is refused: the newer value stays
    [InlineData(new[] { 1 }, 1)]                        // the second write is refused
    [InlineData(new[] { 0, 1 }, 9)]                     // both are refused, in any order: back to the original value
    [InlineData(new[] { 1, 0 }, 9)]
    public void ARefusedWriteIsTakenBackButNeverANewerOne(int[] failing, int expected)
    {
        PPManager.SetInt(Key, 9);
        PPManager.SetInt(Key, 1, autoSync: true);
        PPManager.SetInt(Key, 2, autoSync: true);
        foreach (int at in failing)
            _server.Callbacks[at](false);
        Assert.Equal(expected, PPManager.GetInt(Key));
    }

    /// <summary>Code that reads it gets the default, and not an empty text.</summary>
    [Fact]
    public void WhatWasNotThereBeforeARefusalIsNotThereAfterIt()
    {
        PPManager.SetString("string_Rates", "30_90_150", autoSync: true);
        _server.Callbacks[0](false);
        Assert.Equal("1_2_3", PPManager.GetString("string_Rates", "1_2_3"));
    }

    [Fact]
    public void ARefusedWriteLeavesWhatWasSetWithoutTheServer()
    {
        PPManager.SetInt(Key, 1, autoSync: true);
        PPManager.SetInt(Key, 7);
        PPManager.SetInt(Key, 2, autoSync: true);
        _server.Callbacks[0](false);
        _server.Callbacks[1](false);
        Assert.Equal(7, PPManager.GetInt(Key));
    }

    /// <summary>The transaction is sent as one request and rolled back as a whole. If one of its values has changed since then, all of it is kept.</summary>
    [Theory]
    [InlineData(false, 500, false)]
    [InlineData(true, 300, true)]
    public void WhatWasWrittenTogetherIsTakenBackTogether(bool goesOn, int coins, bool hasThing)
    {
        PPManager.SetInt("int_Coins", 500);
        PPManager.Together(() =>
        {
            PPManager.SetInt("int_Coins", 400, autoSync: true);
            PPManager.SetInt("int_Thing", 1, autoSync: true);
        });
        if (goesOn)
            PPManager.SetInt("int_Coins", 300);
        Assert.Single(_server.Callbacks)(false);
        Assert.Equal((coins, hasThing), (PPManager.GetInt("int_Coins"), PPManager.HasKey("int_Thing")));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ARestoredStoreIgnoresLateAnswers(bool isTogether)
    {
        PPManager.SetInt(Key, 5);
        if (isTogether)
            PPManager.Together(() => PPManager.SetInt(Key, 6, autoSync: true));
        else
            PPManager.SetInt(Key, 6, autoSync: true);
        Assert.True(PPManager.BeginTakeover());
        PPManager.UndoTakeover();
        Assert.Single(_server.Callbacks)(false);
        Assert.Equal(6, PPManager.GetInt(Key));
    }

    /// <summary>
    /// A job is deleted together with its pay. While there is no answer, it cannot be paid twice; if the server refuses, it can be done again.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhatIsDeletedTogetherWithItsPayComesBackWithIt(bool isAccepted)
    {
        PPManager.SetString("json_Job", "{}");
        PPManager.SetInt("int_Energy", 3);
        PPManager.Together(() =>
        {
            PPManager.SetInt("int_Coins", 100, autoSync: true);
            PPManager.SetInt("int_Energy", 2);          // sent to the server later
            PPManager.DELETE_KEY("json_Job", autoSync: true);
        });
        Assert.Equal(["int_Coins", "json_Job"], _server.Keys);
        Assert.Equal((100, 2, false), (PPManager.GetInt("int_Coins"), PPManager.GetInt("int_Energy"), PPManager.HasKey("json_Job")));
        Assert.Single(_server.Callbacks)(isAccepted);
        Assert.Equal(isAccepted ? (100, 2, "") : (0, 3, "{}"), (PPManager.GetInt("int_Coins"), PPManager.GetInt("int_Energy"), PPManager.GetString("json_Job")));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AnErrorBetweenThePriceAndTheThingTakesNeither(bool isForGood)
    {
        PPManager.SetInt("int_Coins", 500);
        PPManager.SetInt("int_Ticket", 1);
        Assert.Throws<InvalidOperationException>(() => (isForGood ? PPManager.TogetherForGood : new Action<Action>(writes => PPManager.Together(writes)))(() =>
        {
            PPManager.SetInt("int_Coins", 400, autoSync: true);
            PPManager.DELETE_KEY("int_Ticket");
            throw new InvalidOperationException();
        }));
        Assert.Equal((500, 1), (PPManager.GetInt("int_Coins"), PPManager.GetInt("int_Ticket")));
        Assert.Empty(_server.Callbacks);
    }

    /// <summary>If the disk has no room for the copy, or for restoring it, the player can free some space and continue.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhatWasPlayedAfterAFailedTakeoverStays(bool hasBegun)
    {
        string copy = Path.Combine(_folder, "before-takeover.json.new");
        PPManager.SetInt(Key, 1);
        if (!hasBegun)
            Directory.CreateDirectory(copy);
        Assert.Equal(hasBegun, PPManager.BeginTakeover());
        if (hasBegun)
        {
            PPManager.SetInt(Key, 9);                   // a value of the other save
            Damage("ALTER TABLE prefs RENAME TO gone");
            PPManager.UndoTakeover();
            Assert.Equal((1, true), (PPManager.GetInt(Key), PPManager.IsDiskFull));
            Damage("ALTER TABLE gone RENAME TO prefs");
        }
        else
        {
            Directory.Delete(copy);
        }
        PPManager.SetInt(Key, 2);
        Kill();
        _world = Start();
        Assert.Equal(2, PPManager.GetInt(Key));
    }

    /// <summary>One method deletes the key here in any case, the other one only after the server has done so.</summary>
    [Fact]
    public void ADeletionCanWaitForTheServer()
    {
        PPManager.SetInt("int_A", 1);
        PPManager.SetInt("int_B", 1);
        bool? isDeleted = null;
        PPManager.DELETE_KEY("int_A", autoSync: true);
        PPManager.DeleteKey("int_B", autoSync: true, answer => isDeleted = answer);
        Assert.Equal([false, true], [PPManager.HasKey("int_A"), PPManager.HasKey("int_B")]);
        Assert.False(isDeleted);
    }

    [Fact]
    public void ShopStockStaysAsWritten()
    {
        PPManager.SetJson("json_StoreData_3", new Record { Name = "new" }, autoSync: true);
        _server.Callbacks[0](false);
        Assert.Equal("new", PPManager.GetJson<Record>("json_StoreData_3")!.Name);
    }

    [Fact]
    public void WritesDuringAPauseReachTheBackupOnceWithTheirLastValue()
    {
        PPManager.SetInt(Key, 1);
        PPManager.SetInt(Key, 3);
        PPManager.SetInt("int_Gone", 1);
        PPManager.DELETE_KEY("int_Gone");
        Assert.Null(PPManager.BackupValue(Key));
        PPManager.Es3PauseDataBackup();
        Assert.Equal(3, PPManager.BackupValue(Key)?.Int);
        Assert.Null(PPManager.BackupValue("int_Gone"));
        Assert.True(PPManager.isPauseEs3Save);
    }

    [Fact]
    public void ASnapshotBringsBackAllButTheUserAndUntypedKeys()
    {
        PPManager.SetString(PPKey.string_USER_ID, "old");
        PPManager.SetInt("GachaGroupIndex", 1);
        PPManager.SetInt(Key, 1);
        PPManager.SetBool("string_GameOverFlag1_4", true);
        PPManager.SetInt(PPKey.int_Mission_Login, 30);
        Assert.True(PPManager.Es3CreateBackup(isOverwrite: false));
        Assert.False(PPManager.Es3CreateBackup(isOverwrite: false));
        PPManager.Es3ResetTempBackupData();
        PPManager.isSaveableEs3Save = false;
        PPManager.SetString(PPKey.string_USER_ID, "new");
        PPManager.SetInt("GachaGroupIndex", 2);
        PPManager.SetInt(Key, 2);
        PPManager.SetInt(PPKey.int_Mission_Login, 2);   // an older save: the backup remains the better one
        Restart();
        PPManager.Es3RestoreBackup();
        Assert.Equal("new", PPManager.GetString(PPKey.string_USER_ID));
        Assert.Equal(2, PPManager.GetInt("GachaGroupIndex"));
        Assert.Equal(1, PPManager.GetInt(Key));
        Assert.True(PPManager.GetBool("string_GameOverFlag1_4"));
    }

    [Fact]
    public void ADeletedSaveDoesNotComeBackFromItsBackup()
    {
        PPManager.SetInt(Key, 1);
        PPManager.Es3CreateBackup(isOverwrite: true);
        PPManager.SetInt(Key, 2);
        PPManager.DELETE_ALL();
        PPManager.Es3PauseDataBackup();
        Restart();
        PPManager.Es3RestoreBackup();
        Assert.False(PPManager.HasKey(Key));
    }

    [Fact]
    public void WhatTheDiskRefusedIsWrittenAtTheEnd()
    {
        Directory.CreateDirectory(Path.Combine(_folder, "backup.json.new"));        // a folder with this name, so the backup cannot be written
        PPManager.SetInt(Key, 5);
        PPManager.EndTakeover();                        // waits until the disk has refused it
        Directory.Delete(Path.Combine(_folder, "backup.json.new"));
        Restart();
        Assert.Equal(5, PPManager.BackupValue(Key)?.Int);
    }

    [Theory]
    [InlineData("save.db is lost")]
    [InlineData("save.db is emptied")]
    [InlineData("save.db is spoilt")]
    [InlineData("save.db-wal is lost")]
    [InlineData("save.db-wal is halved")]
    [InlineData("DROP TABLE prefs")]
    [InlineData("ALTER TABLE prefs RENAME COLUMN value TO amount")]
    [InlineData("UPDATE prefs SET value = NULL")]
    [InlineData("UPDATE prefs SET value = NULL WHERE key LIKE 'int%'")]
    public void ThePlayerComesBackWhateverHappensToHisStore(string damage)
    {
        PPManager.isPauseEs3Save = false;
        PPManager.SetString(PPKey.string_USER_ID, "ABCD1234");
        WaitFor("save.db", "ABCD1234");                 // the following values are only in SQLite's log
        PPManager.SetInt(Key, 12480);
        KillWhenWritten("12480");
        Damage(damage);
        _world = Start();
        Assert.Equal(("ABCD1234", 12480), (PPManager.GetString(PPKey.string_USER_ID), PPManager.GetInt(Key)));
        PPManager.SetInt(Key, 8);
        Restart();
        Assert.Equal(("ABCD1234", 8), (PPManager.GetString(PPKey.string_USER_ID), PPManager.GetInt(Key)));
    }

    /// <summary>In the lobby, the backup is paused.</summary>
    [Theory]
    [InlineData("closes the game")]
    [InlineData("looks at another window")]
    [InlineData("is cut off")]
    public void WhatWasEarnedInTheLobbyIsInTheBackupWhenThePlayer(string leaves)
    {
        PPManager.SetInt(Key, 12480);
        if (leaves == "closes the game")
            Stop();
        else if (leaves == "is cut off")
            Kill();
        else
            PPManager.KeepPausedWrites();
        if (leaves == "is cut off")
            _world = Start();                           // the next start notices it
        if (leaves != "closes the game")
            KillWhenWritten("12480");
        Damage("save.db is lost");
        _world = Start();
        Assert.Equal(12480, PPManager.GetInt(Key));
    }

    /// <summary>Otherwise the next start would assume that the store has lost values, and would lose those that are only in the store.</summary>
    [Fact]
    public void ABackupIsNeverAheadOfItsStore()
    {
        PPManager.isPauseEs3Save = false;
        PPManager.SetDeviceText("asked", "a present");
        PPManager.SetInt(Key, 1);
        PPManager.Set(Key, SaveValue.Of(2));            // written to the disk together with the next value that is saved
        Thread.Sleep(100);
        Kill();
        _world = Start();
        Assert.Equal((1, "a present"), (PPManager.GetInt(Key), PPManager.GetDeviceText("asked")));
    }

    [Fact]
    public void NothingThatWasReplacedIsLost()
    {
        PPManager.SetInt(Key, 1);
        for (int i = 0; i < 2; i++)
        {
            Stop();
            Damage("save.db is spoilt");
            Damage("backup.json is spoilt");
            _world = Start();
        }
        string[] expected = ["backup.json.damaged", "backup.json.damaged2", "save.db.damaged", "save.db.damaged2"];
        Assert.Equal(expected, Directory.GetFiles(_folder, "*.damaged*").Select(Path.GetFileName).Order(StringComparer.Ordinal));
    }

    [Fact]
    public void ADamagedStoreComesBackFromItsBackupAndADamagedBackupIsSetAside()
    {
        PPManager.SetString(PPKey.string_USER_ID, "ABCD1234");
        PPManager.SetInt(Key, 8);
        PPManager.Es3CreateBackup(isOverwrite: true);
        Stop();
        Damage("save.db is spoilt");
        _world = Start();
        Assert.Equal(8, PPManager.GetInt(Key));
        Assert.Equal("ABCD1234", PPManager.GetString(PPKey.string_USER_ID));
        Stop();
        Damage("backup.json is spoilt");
        _world = Start();
        Assert.Equal(8, PPManager.GetInt(Key));
        Assert.True(PPManager.Es3CreateBackup(isOverwrite: false));
        Assert.True(File.Exists(Path.Combine(_folder, "backup.json.damaged")));
    }

    [Fact]
    public void TheSignInTokenIsNowhereReadable()
    {
        PPManager.isPauseEs3Save = false;
        PPManager.SetString(PPKey.string_RefreshToken, "very-secret", autoSync: true);
        PPManager.SetString(PPKey.string_RefreshToken, "very-secret", autoSync: true);
        Assert.Single(_server.Callbacks);               // the plain texts are compared, because each encryption is different
        PPManager.Es3CreateBackup(isOverwrite: true);
        Restart();
        Assert.Equal("very-secret", PPManager.GetString(PPKey.string_RefreshToken));
        Stop();
        Assert.All(Directory.GetFiles(_folder), file => Assert.DoesNotContain("very-secret", File.ReadAllText(file)));
        _world = Start();
    }

    [Fact]
    public void DefaultsFillOnlyWhatIsMissing()
    {
        PPManager.SetFloat(PPKey.float_Option_fBGM_Value, 0.2f);
        InitPrefs.LoadInitPrefsALLData();
        Assert.Equal(0.2f, PPManager.GetFloat(PPKey.float_Option_fBGM_Value));
        Assert.Equal(new string('0', 100), PPManager.GetString(PPKey.string_Home_Background));
        Assert.True(PPManager.HasKey(PPKey.bool_Option_bNights));
        Assert.False(PPManager.GetBool(PPKey.bool_Option_bNights));
        Assert.Equal("int_Mission_Daily03_State", PPKey.Mission_State("Daily", 3));
    }

    private World Start()
    {
        var world = new World(new WorldOptions { Time = new ManualTime(), Seed = 1, DataFolder = _folder });
        Assert.True(PPManager.IsOpen);
        return world;
    }

    private void Stop() => _world.Dispose();

    private void Restart()
    {
        Stop();
        _world = Start();
    }

    /// <summary>Waits for a worker, which writes the backup and moves the log into the store.</summary>
    private void WaitFor(string file, string text)
    {
        string path = Path.Combine(_folder, file);
        Assert.True(SpinWait.SpinUntil(() => File.Exists(path) && Encoding.ASCII.GetString(ReadShared(path)).Contains(text, StringComparison.Ordinal), 10_000));
    }

    private void KillWhenWritten(string text)
    {
        WaitFor("backup.json", text);
        Kill();
    }

    /// <summary>Keeps the files as they are at this moment, as if the game were killed.</summary>
    private void Kill()
    {
        Dictionary<string, byte[]> files = FilesNow();
        Stop();
        foreach (string file in Directory.GetFiles(_folder))
            File.Delete(file);
        foreach ((string file, byte[] content) in files)
            File.WriteAllBytes(file, content);
    }

    private Dictionary<string, byte[]> FilesNow()
    {
        while (true)
        {
            try
            {
                return Directory.GetFiles(_folder).ToDictionary(file => file, ReadShared);
            }
            catch (FileNotFoundException)
            {
                // the worker has just replaced one file by another
            }
        }
    }

    private static byte[] ReadShared(string file)
    {
        using var stream = new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete);
        byte[] content = new byte[stream.Length];
        stream.ReadExactly(content);
        return content;
    }

    /// <param name="what">"FILE is lost", "emptied", "halved" or "spoilt"; or an SQL statement for the store.</param>
    private void Damage(string what)
    {
        string[] words = what.Split(' ');
        string file = Path.Combine(_folder, words[0]);
        switch (words is [_, "is", var how] ? how : "")
        {
            case "lost":
                File.Delete(file);
                break;
            case "emptied":
                File.WriteAllBytes(file, []);
                break;
            case "halved":
                File.WriteAllBytes(file, File.ReadAllBytes(file)[..((int)new FileInfo(file).Length / 2)]);
                break;
            case "spoilt":
                File.WriteAllText(file, new string('#', 5000));
                break;
            default:
                using (var store = new SqliteConnection($"Data Source={Path.Combine(_folder, "save.db")};Pooling=False"))
                {
                    store.Open();
                    using SqliteCommand command = store.CreateCommand();
                    command.CommandText = what;
                    command.ExecuteNonQuery();
                }
                break;
        }
    }

    private sealed class Record
    {
        public string Name = "";
        public int[] Counts = [];
    }
}
