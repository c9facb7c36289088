using Game.Framework;
using Game.Gacha;

namespace Tests.Gacha;

public sealed class CardContentTests() : WorldTest(OpenGame())
{
    /// <summary>Otherwise a box would give other rarities than the player is told.</summary>
    [Fact]
    public void EachBoxHasEveryRarity()
    {
        int[] rates = [.. classRandomSlectRate.RateKeys.Select(key => int.Parse(TextLoader.ParseFromTextAssetToDictionary(Sheet("gacha/Gacha_DataA"))[key]))];
        Assert.Equal(100, rates.Sum());
        List<Gacha_CardData> cards = TextLoader.ParseFromTextAsset<Gacha_CardData>(Sheet("gacha/Gacha_CardData"), skipHeader: false);
        Assert.Equal(Enumerable.Range(0, cards.Count), cards.Select(card => card.Index));
        Assert.All(cards, card => Assert.NotNull(Assets.FindSprite($"AtlasGallery_SPStill/gacha_{card.ID}")));
        foreach (Gacha_Explain box in TextLoader.ParseFromTextAsset<Gacha_Explain>(Sheet("gacha/Gacha_Explain"), skipHeader: false))
        {
            Gacha_CardData[] own = [.. box.TableData.Split('@').Select(id => cards.Single(card => card.ID == id))];
            Assert.Equal(["0", "1", "2"], own.Select(card => card.RarityNum).Distinct().Order());
            Assert.Single(own, card => card.RarityNum == "0");                      // otherwise no picture would be complete before all of them are
            Assert.Contains(own, card => card.ID == box.BackstillData);
            Assert.All(own, card => Assert.True(File.Exists(Path.Combine(Assets.Folder, "bundles", CardPictures.PieceBundle(card.ID))), card.ID));
            Assert.NotNull(Assets.FindSprite($"gacha/{box.ID}"));
        }
    }

    private static string Sheet(string name) => Assets.Text($"TC/CSV/{name}");
}
