using System.Numerics;
using Game.Framework;
using Game.Story;

namespace Tests;

/// <summary>The story scene with small places that the test defines itself.</summary>
public abstract class SmallPlacesTest : InterfaceTest
{
    protected const string Dot = """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 20 10"><rect width="20" height="10" fill="red"/></svg>""";

    private readonly SmallContent _content;

    /// <param name="maps">The names of the maps, and the content of their elements.</param>
    /// <param name="more">Other files in bundles.</param>
    protected SmallPlacesTest((string Name, string Map)[] maps, params (string Path, string Text)[] more) : this(new SmallContent(), maps, more)
    {
    }

    private SmallPlacesTest(SmallContent content, (string Name, string Map)[] maps, (string Path, string Text)[] more) : base(Build(content, maps, more))
    {
        _content = content;
        AssetBundleDownloader.Instance!.SelectABLoadType = AssetbundleLocation.StreamingAsset;
        AssetBundleDownloader.Instance.DownloadAssetBundle(
            [.. maps.Select(map => BundleOf(map.Name)).Concat(more.Select(file => file.Path.Split('/')[0])).Distinct()], (_, _, _) => { });
        Scenes.Open("StoryGame");
        Pass(0.1f);
        Scene = Tree.Tagged(GlobalData.Tag_SceneManager)!.Get<SM_StoryGame>()!;
    }

    protected SM_StoryGame Scene { get; }

    protected GameBackgroundController Places => Scene.BackgroundController;

    protected GameAutoSaveController Flags => Scene.SaveController;

    public override void Dispose()
    {
        base.Dispose();
        _content.Dispose();
        GC.SuppressFinalize(this);
    }

    protected void Show(string id) => Places.Load_Background(new GameBackgroundData { BackgroundID = id, AtStage = "1_1" });

    protected static bool Near(Vector2 one, Vector2 other) => Vector2.Distance(one, other) < 0.1f;

    /// <summary>A property. If the value has several lines, it is the content of the element, as the editor writes it.</summary>
    protected static string Property(string name, string value) =>
        value.Contains('\n') ? $"<property name=\"{name}\">{value}</property>" : $"<property name=\"{name}\" value=\"{value}\"/>";

    /// <summary>An element of a map with its properties, as pairs of name and value.</summary>
    protected static string Layer(string element, string name, string inside, params string[] properties) =>
        $"<{element} name=\"{name}\"><properties>{string.Concat(properties.Chunk(2).Select(pair => Property(pair[0], pair[1])))}</properties>{inside}</{element.Split(' ')[0]}>";

    private static string BundleOf(string map) => map.StartsWith("zmbg", StringComparison.Ordinal) ? "zmbg" : map;

    private static string Build(SmallContent content, (string Name, string Map)[] maps, (string Path, string Text)[] more)
    {
        foreach ((string name, string map) in maps)
        {
            bool isZoom = BundleOf(name) == "zmbg";
            string folder = isZoom ? $"bundles/zmbg/zmbg/{name}" : $"bundles/{name}/bg/{name}/default";
            string size = isZoom ? "tilewidth=\"1200\" tileheight=\"672\"" : "tilewidth=\"2436\" tileheight=\"1500\"";
            content.With($"{folder}/dot.svg", Dot).With($"{folder}/{name}.xml", $"<map {size}>{map}</map>");
        }
        foreach ((string path, string text) in more)
            content.With($"bundles/{path}", text);
        return content.With("templates/effects/Tap.xml", "<node/>").BesideTheWholeContent();        // for the builder; the game has its own
    }
}
