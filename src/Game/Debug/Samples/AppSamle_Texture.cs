using Game.App;
using Game.Framework;

namespace Game.Debug;

/// <summary>Gets pictures by name: built-in ones at once, others after their bundle has been loaded.</summary>
public sealed class AppSamle_Texture : ExtendedBehaviour<SM_AppSamle>
{
    public Image Shown = null!;                         // set by the scene file

    [FromContent]
    public void initSpriteAtlas()
    {
        Shown.Sprite = Assets.Sprite("ui/lantern");
        AssetBundleDownloader.Instance!.DownloadAssetBundle(["story_item"], (_, isComplete, _) =>
        {
            if (!isComplete || AssetBundleLoader.Load<Sprite>("story_item", "story_item/iteminfo_wick_1") is not { } sprite)
                return;
            Shown.Sprite = sprite;
            DebugEx.Log($"Sprite => {sprite.Name}");
        });
    }
}
