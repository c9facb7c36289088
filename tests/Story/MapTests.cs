using System.Xml.Linq;
using Game.Story;

namespace Tests;

public sealed class MapTests
{
    [Theory]
    [InlineData("show:door_open@fade:0.5", TmxActionType.show, "door_open", "fade:0.5")]
    [InlineData("spine:bg_room/cat:x@animloop:idle@y", TmxActionType.spine, "bg_room/cat", "animloop:idle")]
    [InlineData("WaitUntil@ig-iteminfo_key", TmxActionType.WaitUntil, null, "ig-iteminfo_key")]
    [InlineData("wait:0.5", TmxActionType.wait, null, "0.5")]
    [InlineData("wait_talk_end", TmxActionType.wait_talk_end, null, null)]
    [InlineData("tap_getitem:iteminfo_key", TmxActionType.getitem, null, "iteminfo_key")]
    [InlineData("close_zoom", TmxActionType.close_zoom, null, null)]
    [InlineData("Show:door", TmxActionType.none, "door", null)]
    [InlineData("6:door", TmxActionType.none, "door", null)]                 // a number is not the name of an action
    public void ALineIsAnAction(string line, TmxActionType type, string? path, string? parameter) =>
        Assert.Equal(new TmxActionData { Type = type, SearchPath = path, Parameter = parameter }, new TmxActionData(line));

    [Fact]
    public void ListsAreReadFromProperties()
    {
        PropertyDict read = Read(("tap_action", "se:door\r\n\nclose_zoom\nshow:bg_room/lamp"), ("show_when", "door_open:true\nlamp:no"), ("tap_talk", "talk_1\n\nwait:1"), ("se", "no"));
        Assert.Equal("tapNG se", Types(read.ACTIONS));
        Assert.Equal("close_zoom show tapOK", Types(read.ACTIONS_AFTERCLOSE));
        Assert.Equal([("door_open", true), ("lamp", false)], read.SHOW_WHEN!.Select(condition => (condition.Key, condition.Value)));
        Assert.Equal(["talk_1", "", "wait:1"], read.List_TapTalk);
        Assert.Equal(("no", "no", "none"), (read.SoundEffect, read["se"], read.GetValue("effect", "none")));
        Assert.Null(read.HIDE_WHEN);
        Assert.Equal((0, 0), (Read(("tap_action", "")).ACTIONS!.Count, Read(("tap_action", "")).ACTIONS_AFTERCLOSE!.Count));
        Assert.Equal("tap_talk", Types(Read(("auto_tap_action", "tap_talk:a")).AUTO_ACTIONS));
    }

    [Fact]
    public void AFileMayNameItsDocumentType()
    {
        TmxMap map = TmxMap.Read("""
            <?xml version="1.0"?><!DOCTYPE map SYSTEM "http://mapeditor.invalid/map.dtd" [<!ENTITY secret SYSTEM "file:///etc/hostname">]>
            <map tilewidth="20" tileheight="11"><layer name="notes" visible="0"/></map>
            """);
        Assert.Equal((20, 11, "notes", false), (map.TileWidth, map.TileHeight, map.Layers[0].Name, map.Layers[0].IsVisible));
    }

    private static string Types(IEnumerable<TmxActionData>? actions) => string.Join(' ', actions!.Select(action => action.Type));

    /// <summary>Short values are written as an attribute, those with several lines as the content of the element.</summary>
    private static PropertyDict Read(params (string Name, string Value)[] properties) => new(new XElement("layer", new XElement("properties", properties.Select(property =>
        new XElement("property", new XAttribute("name", property.Name), property.Value.Contains('\n') ? property.Value : new XAttribute("value", property.Value))))));
}
