using Game.Story;

namespace Tests;

public sealed class MapMakerTests : IDisposable
{
    private const string Path = "bundles/bg_room/bg/bg_room/default/bg_room.xml";

    private readonly SmallContent _content = new();

    public void Dispose() => _content.Dispose();

    [Theory]
    [InlineData("<scene/>", 1, "a map begins with <map>")]
    [InlineData("<map tilewidth=\"9\" tileheight=\"9\">\n", 2, "Unexpected end")]
    [InlineData("<map tilewidth=\"9\"/>", 1, "the map needs a tileheight")]
    [InlineData("<group name=\"a\">\n<layer name=\"b\"/><layer name=\"b\"/></group>", 3, "a layer is found by its name")]
    [InlineData("<layer name=\"a\"><properties>\n<property name=\"show_wen\" value=\"\"/></properties></layer>", 3, "\"show_wen\" is not known here; there are show_when")]
    [InlineData("<layer name=\"a\"><properties><property name=\"hide_when\">door:true\nlamp</property></properties></layer>", 2, "\"lamp\" is not a condition")]
    [InlineData("<objectgroup name=\"a\"><properties><property name=\"tap_action\" value=\"Show:door\"/></properties></objectgroup>", 2, "\"Show:door\" is not an action")]
    [InlineData("<layer name=\"a\"><properties><property name=\"moves\" value=\"turn 0:0 1\"/></properties></layer>", 2, "\"turn 0:0 1\" is not a movement")]
    [InlineData("<layer name=\"a\"><properties><property name=\"light\" value=\"red\"/></properties></layer>", 2, "\"red\" is not a light")]
    [InlineData("\n<imagelayer name=\"a\"><image source=\"lamp.png\"/></imagelayer>", 3, "there is no picture \"bg/bg_room/default/lamp\" in the bundle bg_room")]
    public void AMistakeNamesFileAndLine(string text, int line, string reason)
    {
        bool isWhole = text.StartsWith("<map", StringComparison.Ordinal) || text.StartsWith("<scene", StringComparison.Ordinal);
        _content.With("art/lamp.svg", "<svg xmlns=\"http://www.w3.org/2000/svg\" viewBox=\"0 0 9 9\"/>")
            .With(Path, isWhole ? text : $"<map tilewidth=\"9\" tileheight=\"9\">\n{text}</map>");
        Assert.StartsWith($"{Path}({line}): {reason}", Assert.Single(_content.Build().Problems));
    }

    /// <summary>A stage's map with only the differences, and the result of merging it with that of the place.</summary>
    [Theory]
    [InlineData("<map/>", "lamp")]
    [InlineData("<map><objectgroup p_image=\"lamp\" tap_talk=\"talk_a | talk_b\"/></map>", "lamp tap_lamp:talk_a/talk_b")]
    [InlineData("<map><imagelayer name=\"lamp\" visible=\"0\" show_when=\"lit:true\"/></map>", "lamp:lit:true(hidden)")]
    [InlineData("<map><imagelayer name=\"lmap\" visible=\"0\"/></map>", "(1): the place has no layer \"lmap\"")]
    [InlineData("<map>\n<objectgroup p_image=\"lmap\"/></map>", "(2): there is no layer \"lmap\"; there are lamp, tap_lmap")]
    [InlineData("<map>\n<objectgroup p_image=\"lamp\" tap_tlak=\"a\"/></map>", "(2): \"tap_tlak\" is not known here")]
    [InlineData("<map>\n<objectgroup p_image=\"lamp\" tap_action=\"wait:1 | hide:lmap\"/></map>", "(2): there is no layer \"lmap\"")]
    [InlineData("<map>\n<group name=\"box\" p_type=\"taptap\" p_led=\"lamp,lmap\"/></map>", "(2): there is no layer \"lmap\"")]
    public void AStageSaysOnlyWhatIsDifferentThere(string text, string expected)
    {
        string stage = Path.Replace("default", "1_2", StringComparison.Ordinal);
        _content.With("bundles/bg_room/bg/bg_room/default/lamp.svg", "<svg xmlns=\"http://www.w3.org/2000/svg\" viewBox=\"0 0 9 9\"/>")
            .With(Path, "<map tilewidth=\"9\" tileheight=\"9\"><imagelayer name=\"lamp\"><image source=\"lamp.png\"/></imagelayer></map>")
            .With(stage, text).With("tables/own.txt", "");
        IReadOnlyList<string> problems = [.. _content.Build().Problems];
        if (problems.Count > 0)
        {
            Assert.StartsWith(stage + expected, Assert.Single(problems));
            return;
        }
        using World world = _content.Open();
        using Bundle bundle = Bundle.Open(System.IO.Path.Combine(_content.Built, "bundles", "bg_room"));
        TmxMap map = TmxMap.Read(bundle.Text("bg/bg_room/1_2/bg_room.xml")!);
        Assert.Equal("../default/lamp.png", map.Layers[0].Source);
        Assert.Equal(expected, string.Join(' ', map.Layers.Select(layer =>
            $"{layer.Name}{string.Concat(layer.Properties.Where(property => property.Key != "p_image").Select(property => $":{property.Value.Replace('\n', '/')}"))}{(layer.IsVisible ? "" : "(hidden)")}")));
    }

    [Fact]
    public void ABundleGetsItsOwnPicturesFromAnotherDrawing()
    {
        _content.With("art/room.svg", "<svg xmlns=\"http://www.w3.org/2000/svg\" viewBox=\"0 0 9 9\"><g id=\"far\"><rect width=\"9\" height=\"9\"/></g></svg>")
            .With("bundles/bg_room/bg/bg_room/default/room.sprites", "drawing=art/room.svg\nwall far")
            .With(Path, "<map tilewidth=\"9\" tileheight=\"9\"><imagelayer name=\"a\"><image source=\"wall.png\"/></imagelayer></map>");
        Assert.Empty(_content.Build().Problems);
        _content.With("bundles/bg_room/bg/bg_room/default/room.sprites", "drawing=art/rom.svg\nwall far");
        Assert.StartsWith("bundles/bg_room/bg/bg_room/default/room.sprites(1): there is no art/rom.svg", _content.Build().Problems.First());
    }
}
