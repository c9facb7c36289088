// Nothing in the game calls these: its classes offer them to whoever builds on them, and they work.

namespace Game.Ui;

public abstract partial class AtlasView
{
    public string mSpriteName = "";

    public int CurrentSpriteIndex
    {
        get => mCurrentSpriteIndex;
        set
        {
            mCurrentSpriteIndex = value;
            mSpriteName = Atlas!.GetSpriteNameByIndex(value);
        }
    }

    /// <summary>Shows the chosen picture.</summary>
    public virtual void UpdateSeletedImage(bool force)
    {
        if (Atlas is not null)
            Shown = Atlas.GetSpriteFromName(mSpriteName);
    }

    public string[] GetListImage() => Atlas?.GetListSpritesName() ?? [];
}
