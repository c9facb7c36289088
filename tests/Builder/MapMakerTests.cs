namespace Tests;

public sealed class MapMakerTests : IDisposable
{
    private const string Path = "bundles/bg_room/bg/bg_room/default/bg_room.xml";

    private readonly SmallContent _content = new();

    public void Dispose() => _content.Dispose();

    [Theory]
    [InlineData("<scene/>", 1, "a map begins with <map>")]
    [InlineData("<map tilewidth=\"9\" tileheight=\"9\">\n", 2, "Unexpected end")]
    [InlineData("<map tilewidth=\"9\"/>", 1, "the map is one tile")]
    [InlineData("<group name=\"a\">\n<layer name=\"b\"/><layer name=\"b\"/></group>", 3, "a layer is found by its name")]
    [InlineData("<layer name=\"a\"><properties>\n<property name=\"show_wen\" value=\"\"/></properties></layer>", 3, "\"show_wen\" is not known here; there are show_when")]
    [InlineData("<layer name=\"a\"><properties><property name=\"hide_when\">door:true\nlamp</property></properties></layer>", 2, "\"lamp\" is no condition")]
    [InlineData("<objectgroup name=\"a\"><properties><property name=\"tap_action\" value=\"Show:door\"/></properties></objectgroup>", 2, "\"Show:door\" is no action")]
    [InlineData("\n<imagelayer name=\"a\"><image source=\"lamp.png\"/></imagelayer>", 3, "there is no picture \"bg/bg_room/default/lamp\" in the bundle bg_room")]
    public void AMistakeNamesFileAndLine(string text, int line, string reason)
    {
        bool isWhole = text.StartsWith("<map", StringComparison.Ordinal) || text.StartsWith("<scene", StringComparison.Ordinal);
        _content.With("art/lamp.svg", "<svg xmlns=\"http://www.w3.org/2000/svg\" viewBox=\"0 0 9 9\"/>")
            .With(Path, isWhole ? text : $"<map tilewidth=\"9\" tileheight=\"9\">\n{text}</map>");
        Assert.StartsWith($"{Path}({line}): {reason}", Assert.Single(_content.Build().Problems));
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
