using Game.App;
using Game.Story;

namespace Game.Gallery;

/// <summary>Base class for parts of the gallery.</summary>
public abstract class GalleryBase : ExtendedBehaviour<SM_Gallery>
{
    protected static StageDataManager Progress => StageDataManager.Instance!;

    protected SM_Gallery GC_GalleryManager => SceneManager;

    /// <summary>Explains why something is locked.</summary>
    protected void ShowWhyLocked(string reason)
    {
        PlaySound("cancel");
        GC_AppScene.ShowOverflowNotice(GC_GalleryManager.Get_UIText(reason));
    }
}
