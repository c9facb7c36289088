using System.Numerics;
using Desktop;
using Game;

namespace Tests;

/// <summary>The player can change the shape of the window at any moment.</summary>
public sealed class ShapeTests
{
    private const string LooksAround = """stage 1_2; read "嘎。"; wait 3; tap Tap; tap Button_Arrow/right within 9; tap "關上" within 9; wait 2""";

    private const string AsksForEvidence = """stage 1_6; read "憑什麼說我不在" within 200; wait 5; tap Tap; wait 1""";

    private const string AsksInAHurry =
        $"""{AsksForEvidence}; tap iteminfo_betslip_1; tap "就是這個" within 10; read "船上還有第二個" within 90; wait 4; tap Tap; wait 1; tap iteminfo_enginelog_1; tap "就是這個" within 10; read "是誰坐了我的椅子" within 90; wait 4; tap Tap; wait 3""";

    private static readonly Vector2 Wide = new(1389, 642);
    private static readonly Vector2 Common = new(1600, 900);
    private static readonly Vector2 High = new(1024, 768);

    /// <summary>Every new scene needs a row here, unless people move about in it at random.</summary>
    public static TheoryData<string> Moments =>
    [
        "scene Title",
        "go Home",
        "go Home; tap mainbtn_roulette within 9",
        """go Home; tap "禮物" within 9""",
        "go Shop",
        "go StorySelect",
        "go StorySelect; tap Btn_Tab",
        "go Gacha",
        "go Gacha; draw card_10_30; wait 9",
        "go Mission",
        "go Gallery",
        """save json_StoryNormalStage_1_6 {"Release":5}; go Gallery; tap gallery_index_profile/Btn within 9; wait 1; tap gallery_profile_neko""",
        "go Gallery; tap gallery_index_still/Btn within 9",
        "go Gallery; tap gallery_index_official/Btn within 9; wait 1",
        "go Gallery; tap gallery_index_official/Btn within 9; wait 1; tap official_wall",
        "go Gallery; tap gallery_index_official/Btn within 9; wait 1; tap official_wall; tap gallery_official_expansion within 9; wait 1; hover 0,0; wheel 2",
        "go Gallery; tap gallery_index_official/Btn within 9; wait 1; tap official_letters",
        "stage 1_2",
        LooksAround,
        $"{LooksAround}; tap btn_info",
        $"{LooksAround}; tap HintButton",
        $"{LooksAround}; tap tap_stand/col; wait 2",
        AsksInAHurry,
    ];

    /// <summary>Everything that is positioned relative to the screen's shape moves when that changes.</summary>
    [Theory]
    [MemberData(nameof(Moments))]
    public void AWindowThatWasResizedShowsWhatOneOfThisShapeWouldShow(string moment) => CompareShapes($"{moment}; wait 2");

    /// <summary>It does not slide on to the place that it had in the old shape.</summary>
    [Theory]
    [InlineData("go Shop")]
    [InlineData("go StorySelect; tap Btn_Tab")]
    [InlineData("""save json_StoryNormalStage_1_6 {"Release":5}; go Gallery; tap gallery_index_profile/Btn within 9; wait 1; tap gallery_profile_neko; wait 0.6""")]
    [InlineData($"{LooksAround}; tap btn_info; wait 0.1")]
    public void WhatSlidesInWhileTheWindowIsResizedComesToItsPlace(string moment) => CompareShapes(moment);

    private static void CompareShapes(string moment)
    {
        Assert.Empty(WholeContent.Problems);
        foreach ((Vector2 before, Vector2 after) in (ReadOnlySpan<(Vector2, Vector2)>)[(Wide, High), (High, Common), (Common, Wide)])
        {
            Dictionary<string, (Vector2 Place, Vector2 Size)> expected = Seen(moment, after, after);
            Dictionary<string, (Vector2 Place, Vector2 Size)> found = Seen(moment, before, after);
            Assert.Empty(expected.Keys.Except(found.Keys));
            Assert.Empty(found.Keys.Except(expected.Keys));
            string[] wrong = [.. expected.Where(pair => Vector2.Distance(pair.Value.Place, found[pair.Key].Place) + Vector2.Distance(pair.Value.Size, found[pair.Key].Size) > 5f)
                .Select(pair => $"From {before} to {after} {pair.Key}: {found[pair.Key]} instead of {pair.Value}")];
            Assert.True(wrong.Length == 0, string.Join('\n', wrong));
        }
    }

    /// <summary>Both end at the edge of the close-up, so that rounding could take the light for something else, which is darker.</summary>
    [Fact]
    public void TheLightOnAWallIsAsBrightAsTheWall()
    {
        const string ThePlank = """stage 5_25; read "右腳" within 90; wait 4; tap Tap; tap tap_plank/col within 20; wait 2""";
        foreach (Vector2 shape in (ReadOnlySpan<Vector2>)[Wide, Common, High])
            Assert.Equal(Color.White, After(ThePlank, shape, shape, () => Tree.All<WorldSprite>(includeHidden: true).Single(picture => picture.Node.Path.EndsWith("zmbg_plank/Zoom/light_low", StringComparison.Ordinal)).Color));
    }

    [Theory]
    [InlineData(1389, 642)]
    [InlineData(1400, 700)]
    [InlineData(1600, 900)]
    [InlineData(1024, 768)]
    public void TheQuestionOfAnInterrogationAndTheButtonBelowTheEvidenceAreCompletelyVisible(int width, int height)
    {
        var shape = new Vector2(width, height);
        Assert.False(After(AsksForEvidence, shape, shape, () => PlaceOf("text_jinmon").Overlaps(PlaceOf("HealthBar"))));
        Assert.True(After(AsksInAHurry, shape, shape, () => PlaceOf("TeijiButton").Min.Y > -Screen.Size.Y / 2f));

        static Rect PlaceOf(string name)
        {
            Node node = Tree.All<Graphic>().Select(graphic => graphic.Node).First(node => node.Name == name);
            return node.Rect.Transform(node.ToWorld);
        }
    }

    private static Dictionary<string, (Vector2 Place, Vector2 Size)> Seen(string moment, Vector2 before, Vector2 after) => After(moment, before, after, () =>
        Tree.All<Graphic>().Where(graphic => graphic.Node.Get<HangsOn>() is null && !graphic.Node.Path.StartsWith("TouchEffect", StringComparison.Ordinal)).Select(graphic => graphic.Node).Distinct()
            .GroupBy(node => node.Path).SelectMany(same => same.Select((node, i) => (Name: $"{node.Path} {i}", node)))
            .ToDictionary(named => named.Name, named => (named.node.WorldPosition, (named.node.Size + new Vector2(500f)) * named.node.WorldPlace.Scale)));

    /// <summary>Looks at a moment of the game whose window was resized there.</summary>
    private static T After<T>(string moment, Vector2 before, Vector2 after, Func<T> look)
    {
        var output = new StringWriter();
        string file = Path.GetTempFileName();
        File.WriteAllText(file, $"{moment}; size {after.X}x{after.Y}; wait 1".Replace("; ", "\n", StringComparison.Ordinal));
        using World world = GameStart.Begin(new PlayOptions { Headless = true, Seed = 1, Width = (int)before.X, Height = (int)before.Y });
        using var servers = new LocalServers("");
        servers.Connect();
        Assert.True(Headless.Run(world, file, output) == 0, output.ToString());
        File.Delete(file);
        return look();
    }
}
