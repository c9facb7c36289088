using Game.Framework;
using Game.Gallery;
using Game.Story;
using Mode = Game.Gallery.GalleryDataManager.enumAlbumMode;

namespace Tests.Gallery;

/// <summary>Everything that the player has seen is open, and stays open.</summary>
public sealed class AlbumTests : InterfaceTest
{
    private static StageDataManager Progress => StageDataManager.Instance!;

    private static string Open => string.Join(' ', Progress.GetList(Mode.ModeStill)
        .Where(still => Progress.GetStatusOfStill(Mode.ModeStill, still.SaveIndex) == GalleryCellStatus.Unlock).Select(still => still.SysName));

    /// <summary>If a picture has several layers, each of them opens all pages that contain it.</summary>
    [Theory]
    [InlineData("insert_goose_1", "insert_goose_1")]
    [InlineData("insert_hand_3", "insert_hand_1")]
    [InlineData("insert_bar_1-insert_piles_2", "insert_piles_1")]
    [InlineData("still_5_24", "still_5_24")]
    [InlineData("insert_goose", "")]
    public void WhatAStageHasShownIsOpen(string shown, string open)
    {
        Progress.UnlockStills([shown]);
        Progress.ReLoad_GalleryData();
        Assert.Equal(open, Open);
    }

    /// <summary>The album opens everything that he has already read. After that, a stage only opens what it has shown.</summary>
    [Fact]
    public void WhoHasReadOnBeforeThereWasAnAlbumFindsWhatHeHasSeen()
    {
        PPManager.SetBool(PPKey.bool_Gallery_EarlierStills, false);
        Progress.SetStoryNormalStageRelease("1_3", StageReleaseLevel.Cleared, sync: false);
        Progress.SetStoryNormalStageRelease("2_4", StageReleaseLevel.Opened, sync: false);
        Progress.Init_Start();
        Assert.Equal("insert_case_1", Open);
        Progress.SetStoryNormalStageRelease("2_4", StageReleaseLevel.Cleared, sync: false);
        Progress.Init_Start();
        Assert.Equal("insert_case_1", Open);
    }

    /// <summary>A page shows the pictures of a stage in the same order as the stage.</summary>
    [Fact]
    public void APageTellsItsStoryInOrder()
    {
        // Each picture with the row that shows it first. Pictures from films have none.
        var shown = new Dictionary<string, (string Stage, int Row)>();
        foreach (string stage in Directory.EnumerateFiles(Path.Combine(WholeContent.Root, "content", "sheets", "TC", "CSV"), "*.tsv", SearchOption.AllDirectories))
        {
            string[][] rows = [.. File.ReadLines(stage).Select(row => row.Split('\t'))];
            int column = Array.IndexOf(rows[0], "Illust");
            for (int i = 1; column >= 0 && i < rows.Length; i++)
                shown.TryAdd(rows[i].ElementAtOrDefault(column) ?? "", (stage, i));
        }
        Assert.All(Progress.GetList(Mode.ModeStill), still =>
        {
            foreach (var scene in still.ArrayStill.Where(picture => picture.StartsWith("insert", StringComparison.Ordinal)).GroupBy(picture => shown[picture].Stage))
                Assert.Equal(scene.OrderBy(picture => shown[picture].Row), scene);
        });
    }

    /// <summary>Pictures that no stage shows are opened at the end of a chapter, even if the player reached it long ago.</summary>
    [Fact]
    public void WhatNoStageShowsComesWithTheEndOfAChapter()
    {
        Progress.SetStoryNormalStageRelease("1_6", StageReleaseLevel.Cleared, sync: false);
        Progress.Init_Start();
        Assert.Equal(GalleryCellStatus.Unlock, Progress.GetStatusOfStill(Mode.ModeMoveStill, 0));
        Assert.Equal(GalleryCellStatus.Close, Progress.GetStatusOfStill(Mode.ModeMoveStill, 1));
    }

    /// <summary>Otherwise a card that is half complete would be closed again.</summary>
    [Fact]
    public void OnlyWhatIsClosedIsOpened()
    {
        Progress.UpdateStatusOfStill(Mode.ModeMoveStill, 0, GalleryCellStatus.Lock);
        Progress.UnlockGalleryStill(Mode.ModeMoveStill, "still_1_4");
        Progress.UnlockGalleryStill(Mode.ModeMoveStill, "still_minigame_100");          // by the name of its animation
        Progress.UnlockArrayStill(Mode.ModeMoveStill, null);
        Progress.UpdateStatusOfStill(Mode.ModeMoveStill, 100, GalleryCellStatus.Unlock);
        Assert.Equal("1000000002", PPManager.GetString(PPKey.string_Gallery_MoveStill) == new string('0', 100)
            ? string.Concat(Progress.GetStillStatusArray(Mode.ModeMoveStill).Take(10).Select(status => (int)status)) : "saved too early");
        Progress.ReLoad_GalleryData();
        Assert.DoesNotContain(GalleryCellStatus.Unlock, Progress.GetStillStatusArray(Mode.ModeMoveStill));
    }

    /// <summary>If a save is older than a row in the table, it has no digit for it.</summary>
    [Fact]
    public void OlderSavesHaveRoomForNewPeople()
    {
        PPManager.SetString(PPKey.string_Gallery_Profile, "101");
        Progress.ReLoad_GalleryData();
        Progress.UpdateStatusOfProfile(13, ProfileDataStatus.Unlock);
        Progress.SetStatusOfProfile();
        Assert.Equal("10100000000001", PPManager.GetString(PPKey.string_Gallery_Profile));
    }

    [Theory]
    [InlineData(9, "4 4 1")]
    [InlineData(8, "4 4")]
    [InlineData(0, "")]
    public void FourSlidesStandOnAShelf(int stills, string rows) =>
        Assert.Equal(rows, string.Join(' ', MasterData.RowsOf(Enumerable.Repeat(new StillData(), stills)).Select(row => row.childData_Still.Count)));

    /// <summary>Each page has a digit in the save, a small picture, and all large ones.</summary>
    [Fact]
    public void EverythingInTheAlbumCanBeLookedAt()
    {
        AssetBundleDownloader.Instance!.DownloadAssetBundle(["still", "insert"], (_, _, _) => { });
        Pass(0.1f);
        foreach (Mode album in (ReadOnlySpan<Mode>)[Mode.ModeStill, Mode.ModeMoveStill])
        {
            Assert.Equal(Enumerable.Range(0, Progress.GetList(album).Count), Progress.GetList(album).Select(still => still.Index));
            Assert.All(Progress.GetList(album), still => Assert.NotNull(Assets.FindSprite($"AtlasGallery_still/gallery_{still.SysName}")));
        }
        Assert.All(Progress.GetList(Mode.ModeStill).SelectMany(still => still.Layers), picture =>
        {
            string bundle = StageBundles.OfStill(picture);
            Assert.NotNull(AssetBundleLoader.Load<Sprite>(bundle, $"{bundle}/{picture}", skipError: true));
        });
        Assert.All(Progress.GetList(Mode.ModeMoveStill), still => Assert.True(File.Exists(Path.Combine(Assets.Folder, "bundles", still.TemplateName)), still.TemplateName));
    }
}
