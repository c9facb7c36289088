using Game.Framework;
using Game.Gallery;

namespace Tests.Gallery;

public sealed class PeopleAndPapersTests() : WorldTest(OpenGame())
{
    /// <summary>"69" and "81" are costumes of the extra chapter. The last of them is only shown after that; earlier ones have been seen before.</summary>
    [Theory]
    [InlineData("01 01 43 43 01", true, "01 43 01")]
    [InlineData("01 81 43 81 81", false, "01 81 43")]
    [InlineData("01 81 43 81 81", true, "01 81 43 81")]
    [InlineData("", false, "")]
    public void FacesBelongToACostume(string skins, bool knowsExtraChapter, string costumes)
    {
        IEnumerable<ZUV_GalleryFaceData> faces = skins.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(skin => new ZUV_GalleryFaceData { Skin = skin });
        Assert.Equal(costumes, string.Join(' ', ZUV_GalleryFaceData.ByCostume(faces, knowsExtraChapter).Select(costume => costume[0].Skin)));
    }

    /// <summary>Otherwise players would be the first to notice a page without a figure, a background, a name or a whole body.</summary>
    [Fact]
    public void EverybodyHasAWholePage()
    {
        List<ProfileData> people = Sheet<ProfileData>("gallery/Gallery_Profile");
        Assert.Equal(Enumerable.Range(0, people.Count), people.Select(person => person.Index));
        Assert.All(people, person =>
        {
            Assert.NotNull(Assets.FindSprite($"AtlasGallery_main/gallery_profile_{person.SystemTag}"));
            Assert.NotNull(Assets.FindSprite($"AtlasGallery_charabg/gallery_profile_{person.SystemTag}_2-1"));
            Assert.NotNull(Assets.FindSprite($"AtlasGallery_charaname/gallery_profile_{person.SystemTag}_jp"));
            Assert.Equal(5, person.Introduction_1.Split('@').Length);
            Assert.All(Sheet<ZUV_GalleryFaceData>($"gallery_facedata/{ProfileObject.Of(person.Costume).LoadObject}").Select(face => face.Skin).Distinct(),
                skin => Assert.True(File.Exists(Path.Combine(Assets.Folder, "bundles", $"full_chara_{skin}")), $"There is no bundle full_chara_{skin}."));
        });
    }

    [Theory]
    [InlineData("", "gone", 0f, OW_DetailView.DetailType.CommentOnly)]
    [InlineData("official_head_theatre", "words", 1120f, OW_DetailView.DetailType.Frontispiece)]
    [InlineData("official_map", "", 3001f, OW_DetailView.DetailType.ImageL)]
    [InlineData("official_map", "", 3000f, OW_DetailView.DetailType.ImageM)]
    [InlineData("official_map", "words", 3200f, OW_DetailView.DetailType.ImageMComment)]
    public void APaperLiesAsItMust(string picture, string comment, float width, OW_DetailView.DetailType kind) =>
        Assert.Equal(kind, OW_DetailView.CheckDetaialType(new OfficialWork_Detail { ImageName = picture, Comment = comment }, width));

    /// <summary>An empty pile could not be opened, and a paper without a place could never be found.</summary>
    [Theory]
    [InlineData("TC/CSV/officialwork/OfficialWork_Detail")]
    [InlineData("")]                                    // the sheets on the content host
    public void EveryPaperLiesSomewhereAndEveryPlaceHasPapers(string sheet)
    {
        List<OfficialWork_MainCategory> places = Sheet<OfficialWork_MainCategory>("officialwork/OfficialWork_MainCategory");
        List<OfficialWork_SubCategory> parts = Sheet<OfficialWork_SubCategory>("officialwork/OfficialWork_SubCategory");
        List<OfficialWork_Detail> papers = TextLoader.ParseFromTextAsset<OfficialWork_Detail>(sheet != "" ? Assets.Text(sheet)
            : File.ReadAllText(Path.Combine(WholeContent.Root, "build", "content", "hosts", "CSV", "pub", "OfficialWork_Detail.csv")), skipHeader: false);
        Assert.Equal(Enumerable.Range(0, papers.Count), papers.Select(paper => paper.Index_Detail));
        Assert.All(places, place => Assert.True(
            papers.Exists(paper => paper.Index_MainCategory == place.Index_MainCategory) != parts.Exists(part => part.Index_MainCategory == place.Index_MainCategory)));
        Assert.All(parts, part => Assert.Contains(papers, paper => paper.Index_SubCategory == part.Index_SubCategory));
        Assert.All(papers, paper => Assert.True(places.Exists(place => place.Index_MainCategory == paper.Index_MainCategory)
            != parts.Exists(part => part.Index_SubCategory == paper.Index_SubCategory)));
        Assert.All(papers.SelectMany(paper => paper.Bundles.Append(paper.MovieName)).Where(bundle => bundle != ""),
            bundle => Assert.True(File.Exists(Path.Combine(Assets.Folder, "bundles", bundle)), bundle));
        Assert.All(places.Concat<OfficialWork_base>(parts).Concat(papers.Where(paper => paper.IsFrontispiece)), place => Assert.NotNull(Assets.FindSprite($"AtlasGallery_officialwork/{place.ImageName}")));
    }

    private static List<T> Sheet<T>(string name) where T : class, new() => TextLoader.ParseFromTextAsset<T>(Assets.Text($"TC/CSV/{name}"), skipHeader: false);
}
