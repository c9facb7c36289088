using Game;
using Game.App;
using Game.Debug;
using Game.Framework;
using Game.Title;
using Game.Ui;
using Microsoft.Data.Sqlite;

namespace Tests;

/// <summary>The start of the game, from the first frame to the title.</summary>
public sealed class StartTests : IDisposable
{
    private readonly string _data = Directory.CreateTempSubdirectory("start").FullName;

    public StartTests() => Assert.Empty(WholeContent.Problems);

    public void Dispose() => Directory.Delete(_data, recursive: true);

    [Fact]
    public void TheTitleComesOutOfAMomentOfBlack()
    {
        using World world = GameStart.Begin(new PlayOptions { Headless = true });
        while (Scenes.Active != "Title")
        {
            Frame(world);
            if (Scenes.Active != "Title")
                Assert.Equal(0, world.Renderer.List.Vertices.Length);
        }
        Assert.InRange(Clock.RealTime, 0.8, 0.9);
    }

    /// <summary>Story keys are refilled and the time is requested as long as the game runs.</summary>
    [Fact]
    public void AllThatTheStartMakesStays()
    {
        using World world = GameStart.Begin(new PlayOptions { Headless = true });
        Frame(world);
        List<Component> made = [.. Tree.All<Component>()];
        while (Scenes.Active != "Title")
            Frame(world);
        Frame(world);
        Assert.Equal([nameof(InitScene), nameof(TitleFigures)], made.Where(part => !part.Exists()).Select(part => part.GetType().Name));
    }

    /// <summary>Very wide and very narrow windows get bars.</summary>
    [Theory]
    [InlineData(1389, 642, 0, 0)]
    [InlineData(1600, 600, 151, 0)]
    [InlineData(1280, 720, 0, 0)]
    [InlineData(1560, 720, 0, 0)]
    [InlineData(1024, 768, 0, 0)]
    [InlineData(1000, 1000, 0, 125)]
    public void ThePictureFitsTheWindow(int width, int height, int left, int top)
    {
        using World world = GameStart.Begin(new PlayOptions { Headless = true, Width = width, Height = height });
        while (Scenes.Active != "Title")
            Frame(world);
        Rect picture = Screen.PictureInWindow;
        Assert.Equal((left, top), (picture.Min.X, picture.Min.Y));
        Assert.InRange(width - picture.Max.X, left - 1, left + 1);
        Assert.InRange(height - picture.Max.Y, top - 1, top + 1);
    }

    [Fact]
    public void TheVolumesAreThoseOfTheLastTime()
    {
        using (GameStart.Begin(new PlayOptions { Headless = true, Data = _data }))
            PPManager.SetFloat(PPKey.float_Option_fBGM_Value, 0.25f);
        using World world = GameStart.Begin(new PlayOptions { Headless = true, Data = _data });
        Frame(world);
        Assert.Equal(0.25f, AudioManager.AudioManagerInstance!.BGMCategory.Volume);
    }

    /// <summary>The value may come from a server or from another player's save. At 0 the window used to freeze and could not even be closed.</summary>
    [Theory]
    [InlineData(30, 30)]
    [InlineData(0, 60)]
    [InlineData(-1, 60)]
    [InlineData(int.MaxValue, 60)]
    public void NoSavedFrameRateStopsTheGame(int saved, int expected)
    {
        using World world = GameStart.Begin(new PlayOptions { Headless = true });
        PPManager.SetInt(PPKey.int_Setting_FPS, saved);
        Frame(world);
        Assert.Equal(expected, Device.Current.FrameRate);
    }

    /// <summary>Steps that the machine refuses are logged, but the game starts nevertheless.</summary>
    [Fact]
    public void AStepThatFailsDoesNotKeepTheTitleAway()
    {
        using World world = GameStart.Begin(new PlayOptions { Headless = true }, new StubbornDevice());
        while (Scenes.Active != "Title" && Clock.RealTime < 2)
            Frame(world);
        Assert.Equal("Title", Scenes.Active);
        Assert.Single(world.Log.Errors);
    }

    [Fact]
    public void AFullDiskIsReportedAndWhatWaitedIsSavedWhenTheGameCloses()
    {
        using (World world = GameStart.Begin(new PlayOptions { Headless = true, Data = _data }))
        {
            while (Scenes.Active != "Title" || !Taps.Enabled)
                Frame(world);
            Change("ALTER TABLE prefs RENAME TO gone");         // like a full disk: nothing can be written
            PPManager.SetInt(PPKey.int_Setting_FPS, 30);
            Frame(world);
            Assert.Contains("硬碟滿了", string.Concat(Tree.All<Text>().Select(text => text.Value)), StringComparison.Ordinal);
            Change("ALTER TABLE gone RENAME TO prefs");
        }
        using World next = GameStart.Begin(new PlayOptions { Headless = true, Data = _data });
        Assert.Equal(30, PPManager.GetInt(PPKey.int_Setting_FPS));
    }

    [Fact]
    public void ADiskThatRefusesTheSaveIsToldAndAskedAgain()
    {
        string save = Path.Combine(_data, "save.db");
        using (GameStart.Begin(new PlayOptions { Headless = true, Data = _data }))
            PPManager.SetInt(PPKey.int_Setting_FPS, 30);
        File.Move(save, save + ".away");
        Directory.CreateDirectory(save);                // a folder with this name, so no file can be opened
        using World world = GameStart.Begin(new PlayOptions { Headless = true, Data = _data });
        for (int taps = 0; taps < 2; taps++)
        {
            while (Scenes.Active != "Title" || AppScene.Popup!.GetShowPopupObjct()?.Get<PopUp_Common>() is null)
                Frame(world);
            Assert.Contains("硬碟滿了", string.Concat(Tree.All<Text>().Select(text => text.Value)), StringComparison.Ordinal);
            AppScene.Popup!.PopupClose();
            while (AppScene.Popup.isPopupShowing || !Taps.Enabled)
                Frame(world);
            Tree.All<SM_Title>().Single().btn_InitApplication_click();
        }
        Directory.Delete(save);
        File.Move(save + ".away", save);
        AppScene.Popup!.PopupClose();
        Tree.All<SM_Title>().Single().btn_InitApplication_click();
        Assert.Equal(30, PPManager.GetInt(PPKey.int_Setting_FPS));
    }

    [Fact]
    public void TwoGamesNeverSaveInOneFolder()
    {
        using World world = GameStart.Begin(new PlayOptions { Headless = true, Data = _data });
        Exception? refusal = null;
        var second = new Thread(() => refusal = Record.Exception(() => GameStart.Begin(new PlayOptions { Headless = true, Data = _data })));
        second.Start();
        second.Join();
        Assert.Contains("already running", refusal!.Message, StringComparison.Ordinal);
    }

    /// <summary>Other users of this machine can neither read these files nor put their own in the way.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhatTheGameWritesIsItsPlayersAlone(bool isSaved)
    {
        string data = isSaved ? Path.Combine(_data, "new") : "";
        using World world = GameStart.Begin(new PlayOptions { Headless = true, Data = data });
        string folder = isSaved ? data : ToolFiles.Folder;
        if (!OperatingSystem.IsWindows())
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute, File.GetUnixFileMode(folder));
        if (!isSaved)
            Directory.Delete(folder);
    }

    private void Change(string sql)
    {
        using var save = new SqliteConnection($"Data Source={Path.Combine(_data, "save.db")};Pooling=False");
        save.Open();
        using SqliteCommand command = save.CreateCommand();
        command.CommandText = sql;
        command.ExecuteNonQuery();
    }

    private static void Frame(World world)
    {
        SpinWait.SpinUntil(() => Work.Pending == 0);
        ((ManualTime)world.Clock.Source).Advance(TimeSpan.FromSeconds(1 / 60.0));
        world.Frame(1 / 60f);
    }

    private sealed class StubbornDevice : Device
    {
        public override bool IsFullScreen
        {
            get => false;
            set => throw new InvalidOperationException("This window stays as it is.");
        }
    }
}
