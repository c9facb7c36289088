using Game.Framework;
using Game.Story;

namespace Tests;

public sealed class StageBundleTests : WorldTest
{
    [Theory]
    [InlineData("4_12", "gamecsv_04", "4_12", "")]
    [InlineData("10_2", "gamecsv_10", "10_2", "")]
    [InlineData("shuttle_3", "gamecsv_shuttle", "shuttle_3", "")]
    [InlineData("SS2", "gamecsv_ss", "SS2", "")]
    [InlineData("ss2", "gamecsv_ss", "ss2", "")]
    [InlineData("ed_1", "", "ed_1", "")]
    [InlineData("gamecsv_archive1@a_3@s5", "gamecsv_archive1", "a_3", "s5")]
    [InlineData("gamecsv_archive1@a_3", "gamecsv_archive1", "a_3", "")]
    public void ASelectorTellsWhereToBegin(string selector, string tag, string sheet, string start) => Assert.Equal((tag, sheet, start), StageBundles.Split(selector));

    [Fact]
    public void RowsNameWhatTheyNeed()
    {
        GameCSVData[] rows =
        [
            new() { Index_BGM = "BGM", Index_Bg = "background" },
            new()
            {
                Index_SearchTag = "s1", Index_BGM = "waltz", Index_Bg = "bg_foyer-se*steps",
                Index_CustomTag = """{"listbg": ["bg_osotoug_2@flag", "btn_map@flag", "bg_hall", ""], "gameover_stage": "2_23", "listAB": ["play", ""], "customtag": ""}""",
            },
            new() { Index_BGM = "inputloopbgmhere", Index_NextTag = "csv4_6#door:true@csv5_39#door:false" },
            new() { Index_BGM = "no*3", Index_Illust = "iteminfo_wick_1", Index_Bg = "bg_horizon5" },
            new() { Index_BGM = "after*night", Index_Illust = "still_1" },
            new() { Index_BGM = "no", Index_Illust = "cg_12", Index_Voice = "neko_1_2" },
        ];
        (List<string> bundles, string[] lostStages) = StageBundles.ProcessCSVData(rows);
        Assert.Equal(["2_23", "5_39"], lostStages);
        Assert.Equal(
        [
            "play", "bg_osotoug_1", "bg_osotoug_2", "bg_hall", "bgm_waltz", "bg_foyer", "bgm_inputloopbgmhere_a", "bgm_inputloopbgmhere_b",
            "story_item", "bgm_night", "still", GlobalGameSetting.ParseVoiceABTag("neko_1_2"), "insert",
        ], bundles);
    }

    [Theory]
    [InlineData(TmxRootType.Background, "bg_room", "4_5", "", "bg/bg_room/4_5/bg_room.xml bg/bg_room/default/bg_room.xml")]
    [InlineData(TmxRootType.Background, "bg_room", "", "", "bg/bg_room/default/bg_room.xml")]
    [InlineData(TmxRootType.Background, "bg_room", "Profile_3", "", "bg/bg_room/p_3/bg_room.xml bg/bg_room/default/bg_room.xml")]
    [InlineData(TmxRootType.Map, "bg_room", "", "", "bg/bg_room/map/bg_room.xml bg/bg_room/default/bg_room.xml")]
    [InlineData(TmxRootType.Map, "bg_room", "4_5", "own", "bg/own/bg_room.xml")]
    [InlineData(TmxRootType.Zoom, "zmbg_room", "4_5", "", "zmbg/zmbg_room/4_5/zmbg_room.xml zmbg/zmbg_room/zmbg_room.xml")]
    [InlineData(TmxRootType.Zoom, "zmbg_room_2", "4_5", "",
        "zmbg/zmbg_room/4_5/zmbg_room_2.xml zmbg/zmbg_room/zmbg_room_2.xml zmbg/zmbg_room_2/4_5/zmbg_room_2.xml zmbg/zmbg_room_2/zmbg_room_2.xml")]
    [InlineData(TmxRootType.Zoom, "room", "4_5", "", "")]
    public void APlacesMapIsLookedForInOrder(TmxRootType type, string id, string stage, string folder, string paths) =>
        Assert.Equal(paths, string.Join(' ', new GameBackgroundData { Type = type, BackgroundID = id, AtStage = stage, CustomizePath = folder }.ListPath));
}
