using System.Collections;
using Game.App;
using Game.Framework;

namespace Game.Gallery;

public sealed class CSVRead_Gallery : CSVReadBase<SM_Gallery>
{
    protected override (string Tag, string Sheet)[] CachesCSVData() =>
    [
        ("gallery", "Gallery_UI"),
        ("gallery", "Gallery_Profile"),
        ("gallery", "Gallery_SPStill"),
        ("gallery", "Gallery_TitleStill"),
        ("gacha", "Gacha_CardData"),
        ("officialwork", "OfficialWork_UI"),
        ("officialwork", "OfficialWork_MainCategory"),
        ("officialwork", "OfficialWork_SubCategory"),
        ("officialwork", "OfficialWork_Detail"),
    ];

    /// <summary>The people's sheet is needed first, because it names the sheets of their faces.</summary>
    protected override void CSVReadEndAction() => Run(ReadFaces());

    private IEnumerator ReadFaces()
    {
        using IDisposable taps = Taps.Block(this);
        IEnumerable<ProfileData> people = TextLoader.Load<ProfileData>("gallery", "Gallery_Profile");
        yield return Waits.For(done => TextLoader.Caches([.. people.Select(person => ("gallery_facedata", ProfileObject.Of(person.Costume).LoadObject))], done));
        base.CSVReadEndAction();
    }
}
