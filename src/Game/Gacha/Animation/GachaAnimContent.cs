using Game.Framework;

namespace Game.Gacha;

/// <summary>The content for showing draws and completed cards, all in one bundle.</summary>
internal static class GachaAnimContent
{
    private const string Bundle = "gachaanim";

    public static Template? Template(string name) => AssetBundleLoader.Load<Template>(Bundle, $"Gacha/GachaAnim/template/{name}");

    public static Sprite? Picture(string name) => AssetBundleLoader.Load<Sprite>(Bundle, $"Gacha/GachaAnim/Atlas_Gacha/{name}");
}
