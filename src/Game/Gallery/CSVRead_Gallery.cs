using Game.App;

namespace Game.Gallery;

public sealed class CSVRead_Gallery : CSVReadBase<SM_Gallery>
{
    protected override (string Tag, string Sheet)[] CachesCSVData() =>
    [
        ("gallery", "Gallery_UI"),
        ("gallery", "Gallery_Profile"),
        ("gallery", "Gallery_SPStill"),
        ("gallery", "Gallery_TitleStill"),
        ("gallery_facedata", "chara_01_neko"),
        ("gallery_facedata", "chara_02_atori"),
        ("gallery_facedata", "chara_03_manager"),
        ("gallery_facedata", "chara_04_menou"),
        ("gallery_facedata", "chara_05_ruri"),
        ("gallery_facedata", "chara_06_osoto"),
        ("gallery_facedata", "chara_07_kiriko"),
        ("gallery_facedata", "chara_08_ando"),
        ("gallery_facedata", "chara_09_kyoko"),
        ("gallery_facedata", "chara_10_toru"),
        ("gallery_facedata", "chara_11_kanekono"),
        ("gallery_facedata", "chara_71_hisane"),
        ("gacha", "Gacha_CardData"),
        ("officialwork", "OfficialWork_UI"),
        ("officialwork", "OfficialWork_MainCategory"),
        ("officialwork", "OfficialWork_SubCategory"),
        ("officialwork", "OfficialWork_Detail"),
    ];
}
