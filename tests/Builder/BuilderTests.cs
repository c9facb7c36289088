using System.Numerics;
using System.Text;
using ContentBuilder;
using Game.Gacha;

namespace Tests;

public sealed class BuilderTests : IDisposable
{
    private const string Drawing = """
        <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 60">
          <defs><linearGradient id="red"><stop stop-color="#FF0000"/></linearGradient></defs>
          <g transform="translate(40 30)"><g id="plate_40x20"><rect x="-5" width="45" height="26" fill="url(#red)"/></g></g>
          <g id="dot" display="none"><circle r="4" stroke="none"/></g>
        </svg>
        """;

    private readonly SmallContent _content = new();

    public void Dispose() => _content.Dispose();

    [Fact]
    public void OnlyWhatChangedIsMadeAgain()
    {
        _content.With("art/kit.svg", Drawing).With("art/kit.sprites", "plate plate_40x20").With("art/other.svg", Drawing).With("tables/a.tsv", "1").With("bundles/far/b.tsv", "2");
        Assert.Equal(4, _content.Build().MadeCount);
        Assert.Equal(0, _content.Build().MadeCount);
        Assert.Equal($"far,{Checksum.Of(File.ReadAllBytes(Builder.BundlePath(_content.Built, "far")))}\n", File.ReadAllText(Builder.BundlePath(_content.Built, Builder.BundleList)));
        Assert.Equal(1, _content.With("art/kit.sprites", "sign plate_40x20").Build().MadeCount);
        using (World world = _content.Open())
        {
            Assert.Equal("sign", Assets.Sprite("SIGN").Name);
            Assert.False(Assets.Exists("b"));
            using (Bundle far = Bundle.Open(Builder.BundlePath(_content.Built, "far")))
                Assert.Equal(("2", "2"), (far.Text("b"), Assets.Text("b")));
            Assert.False(Assets.Exists("b"));
            Assert.Empty(world.Log.Errors);
        }
    }

    /// <summary>The cache may come from another copy of the sources, in which a newer bundle was built.</summary>
    [Fact]
    public void AnOlderBundleIsWrittenAnew()
    {
        _content.With("tables/a.tsv", "1").With("bundles/far/b.tsv", "2").Build();
        string path = Builder.BundlePath(_content.Built, "far");
        byte[] older = File.ReadAllBytes(path);
        _content.With("bundles/far/b.tsv", "3").Build();
        byte[] newer = File.ReadAllBytes(path);
        File.WriteAllBytes(path, older);
        _content.Build();
        Assert.Equal(newer, File.ReadAllBytes(path));
    }

    /// <summary>If only a text has changed, the textures are copied from the cache.</summary>
    [Fact]
    public void CachedTexturesGiveTheSameBundle()
    {
        _content.With("art/kit.svg", Drawing).With("art/kit.sprites", "plate plate_40x20").With("art/other.svg", Drawing).With("tables/a.tsv", "1").Build();
        Assert.Empty(_content.With("tables/a.tsv", "2").Build().Problems);
        string bundle = Builder.BundlePath(_content.Built, Bundle.BuiltIn);
        byte[] quick = File.ReadAllBytes(bundle);
        Directory.Delete(Path.Combine(_content.Built, "cache"), recursive: true);
        File.Delete(bundle);
        _content.Build();
        Assert.Equal(File.ReadAllBytes(bundle), quick);
    }

    /// <summary>Each piece shows its part of the card, and the drawing continues beyond the frame.</summary>
    [Fact]
    public void ACardIsCutIntoPieces()
    {
        _content.With("tables/a.tsv", "1").With("cards/card_07.svg", """
            <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 1800 1200"><path d="M-400-80H2200V1280H-400Z" fill="#FF0000"/><path d="M300 240H600V480H300Z" fill="#0000FF"/></svg>
            """);
        using World world = _content.Open();
        using Bundle pieces = Bundle.Open(Builder.BundlePath(_content.Built, "cardpiece_07"));
        using Bundle card = Bundle.Open(Builder.BundlePath(_content.Built, "card_07"));
        Assert.Equal(30, pieces.SpriteNames.Count);
        Assert.Equal([0xFFFF0000, 0xFF0000FF, 0xFFFF0000], new[] { "07", "08", "09" }.Select(ColourOf));
        Sprite whole = card.Sprite(CardPictures.CardPath("card_07"))!;
        Assert.Equal((1800f, 400f, 80f), (whole.Size.X, whole.Overhang.X, whole.Overhang.W));

        uint ColourOf(string number)
        {
            Sprite piece = pieces.Sprite($"{CardPictures.AtlasPath("card_07")}/card_07_{number}")!;
            byte[] pixels = PackedPixels.Unpack(pieces.Bytes(".0")!, piece.Texture.Width, piece.Texture.Height);
            var middle = (piece.UvMin + piece.UvMax) / 2f * new System.Numerics.Vector2(piece.Texture.Width, piece.Texture.Height);
            ReadOnlySpan<byte> pixel = pixels.AsSpan(((int)middle.Y * piece.Texture.Width + (int)middle.X) * 4, 4);
            return (uint)(pixel[3] << 24 | pixel[0] << 16 | pixel[1] << 8 | pixel[2]);
        }
    }

    [Fact]
    public void AGroupBecomesASpriteWithItsShadowAroundItsBox()
    {
        _content.With("art/ui/kit.svg", Drawing).With("art/ui/kit.sprites", """
            # the two parts
            plate  plate_40x20  border=8,4
            dot    dot          size=10 centred colour=#00FF00 scale=2
            """);
        using World world = _content.Open();
        Sprite plate = Assets.Sprite("ui/plate");
        Assert.Equal((new Vector2(40, 20), new Vector4(8, 4, 8, 4)), (plate.Size, plate.Border));
        Assert.Equal(new Vector4(6, 7, 1, 1), plate.Overhang);                                      // one transparent pixel all around
        Assert.Equal(0xFF0000FF, ColourAt(world, plate, new Vector2(0.5f)));
        Assert.Equal(0u, ColourAt(world, plate, Vector2.Zero));
        Sprite dot = Assets.Sprite("ui/dot");
        Assert.Equal(new Vector2(10), dot.Size);
        Assert.Equal(-0.5f, dot.Overhang.X);
        Assert.Equal(0xFF00FF00, ColourAt(world, dot, new Vector2(0.5f)));
        Assert.Same(plate.Texture, dot.Texture);
    }

    /// <summary>A screen that shows one drawing does not load all others in a large folder.</summary>
    [Theory]
    [InlineData(6, 350, true)]
    [InlineData(18, 350, false)]     // too many for one texture
    [InlineData(6, 360, false)]      // each is rather large
    public void DrawingsShareATextureOnlyWhenItHoldsAll(int count, int width, bool isShared)
    {
        string drawing = $"""<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 {width} 370"><rect width="{width}" height="370" fill="#FF0000"/></svg>""";
        string[] names = [.. Enumerable.Range(0, count).Select(i => $"large/part_{i}")];
        foreach (string name in names)
            _content.With($"art/{name}.svg", drawing);
        using World world = _content.Open();
        Assert.Equal(isShared ? 1 : names.Length, names.Select(name => Assets.Sprite(name).Texture).Distinct().Count());
    }

    [Fact]
    public void LowDrawingsStandBesideATallOne()
    {
        (string Name, int Height)[] drawings = [("tall", 1000), .. Enumerable.Range(0, 12).Select(i => ($"low_{i}", 240))];
        foreach ((string name, int height) in drawings)
            _content.With($"art/mixed/{name}.svg", $"""<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 130 {height}"><rect width="130" height="{height}" fill="#FF0000"/></svg>""");
        using World world = _content.Open();
        Texture all = Assets.Sprite("mixed/tall").Texture;
        Assert.All(drawings, drawing => Assert.Same(all, Assets.Sprite($"mixed/{drawing.Name}").Texture));
        Assert.InRange(all.Width * all.Height, 0, 1.25 * 130 * (1000 + 12 * 240));
    }

    [Fact]
    public void WhatIsMissingIsReportedOnceAndTheGameGoesOn()
    {
        using World world = _content.With("tables/a.tsv", "1").Open();
        Assert.Equal("../secret", Assets.Sprite("../secret").Name);
        Assert.Same(Assets.Sprite("ui/none"), Assets.Sprite("UI/none"));
        Assert.Equal("", Assets.Text("../content/tables/a"));
        Assert.Equal(3, world.Log.Errors.Count);
    }

    [Theory]
    [InlineData("art/a.svg", "<svg xmlns=\"http://www.w3.org/2000/svg\">\n</svg>", "art/a.svg(1): the drawing needs a viewBox")]
    [InlineData("art/a.svg", "<svg xmlns=\"http://www.w3.org/2000/svg\" viewBox=\"0 0 9 9\">\n<image/></svg>", "art/a.svg(2): a drawing cannot contain")]
    [InlineData("art/a.svg", "<svg xmlns=\"http://www.w3.org/2000/svg\" viewBox=\"0 0 9 9\"><g id=\"a\"/>\n<g id=\"a\"/></svg>", "art/a.svg(2): the id \"a\" occurs twice")]
    [InlineData("art/kit.sprites", "# parts\nplate plat", "art/kit.sprites(2): the drawing has no group \"plat\"")]
    [InlineData("art/kit.sprites", "plate plate_40x20 border=1", "art/kit.sprites(1): a border needs")]
    [InlineData("tables/kit.tvs", "", "tables/kit.tvs(1): nothing is built")]
    [InlineData("hosts/Json/News.json", "[\n{]", "hosts/Json/News.json(2): ")]
    [InlineData("tables/Wares.json", "[\n{},]", "tables/Wares.json(2): ")]
    [InlineData("tables/SODB_Shop_ExchangeData.json", "{\"SODataBase\": [\n{\"Titel\": \"\"}]}", "tables/SODB_Shop_ExchangeData.json(2): The JSON property 'Titel' could not")]
    [InlineData("tables/HomeSceneSO.json", "{\n\"List_Bundle\": []}", "tables/HomeSceneSO.json(2): The JSON property 'List_Bundle' could not")]
    [InlineData("tables/wares.tsv", "Key\tText\n\"a\nb\"\tc", "tables/wares.tsv(2): a cell starts with a quote that is not closed")]
    [InlineData("tables/wares.tsv", "Key\tText\na\tb\nc\td\te", "tables/wares.tsv(3): this line has more cells than the first one")]
    [InlineData("hosts/CSV/pub/Gifts.csv", "Key,Text\na,b,c", "hosts/CSV/pub/Gifts.csv(2): this line has more cells than the first one")]
    [InlineData("sheets/TC/CSV/gamesetting/ItemExplain.tsv", "ItemID\niteminfo_key", "sheets/TC/CSV/gamesetting/ItemExplain.tsv(2): there is no picture \"iteminfo_key\"")]
    [InlineData("skeletons/kit.xml", "<skeleton drawing=\"art/kit.svg\"/>", "art/kit.svg(3): this is not inside a group with \"data-pivot\"")]
    [InlineData("other/kit.tsv", "", "tables/kit.tsv(1): \"kit\" is also made from other/kit.tsv")]
    public void AMistakeNamesFileAndLine(string path, string text, string problem)
    {
        _content.With("art/kit.svg", Drawing).With("tables/kit.tsv", "").With(path, text);
        Assert.StartsWith(problem, Assert.Single(_content.Build().Problems));
    }

    [Fact]
    public void SpreadsheetProgramsMaySaveSheets()
    {
        _content.With("tables/sold.csv", "\uFEFFKey,Text,\r\na,\"\"\"Boo\"\" he said\",\r\n\"Boo\" or \"Bah\",\"Boo\" or not\r\n")
            .With("tables/wares.tsv", "Key\tText\na\tb\n木\tc", Encoding.Unicode);
        Assert.StartsWith("tables/wares.tsv(1): this is not UTF-8", Assert.Single(_content.Build().Problems));
        using World world = _content.With("tables/wares.tsv", "Key\tText").Open();
        Assert.Equal("Key,Text,\na,\"Boo\" he said,\n\"Boo\" or \"Bah\",\"Boo\" or not\n", Assets.Text("sold"));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(20)]
    [InlineData(-1)]
    public void ADamagedBundleIsRefused(int at)
    {
        _content.With("bundles/far/words.txt", "silence").Build();
        string path = Builder.BundlePath(_content.Built, "far");
        byte[] bytes = File.ReadAllBytes(path);
        bytes[at < 0 ? bytes.Length + at : at] ^= 1;
        File.WriteAllBytes(path, bytes);
        using var world = new World(new WorldOptions { Content = _content.Built });
        Assert.Throws<InvalidDataException>(() => Bundle.Open(path).Text("words"));
        File.WriteAllBytes(path, bytes[..^1]);
        Assert.Throws<InvalidDataException>(() => Bundle.Open(path));
    }

    /// <summary>The colour at a position in the sprite, given as a fraction of its own pixels, from the upper left.</summary>
    private static uint ColourAt(World world, Sprite sprite, Vector2 share)
    {
        Texture texture = sprite.Texture;
        while (!texture.Request())
            world.Frame(0.02f);
        Vector2 place = Vector2.Lerp(sprite.UvMin, sprite.UvMax, share.X);
        place.Y = float.Lerp(sprite.UvMin.Y, sprite.UvMax.Y, share.Y);
        int pixel = (int)(place.Y * texture.Height) * texture.Width + (int)(place.X * texture.Width);
        return BitConverter.ToUInt32(texture.Pixels[(pixel * 4)..]);
    }
}
