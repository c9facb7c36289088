// These members work, but the game itself does not call them.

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

    /// <summary>Shows the selected picture.</summary>
    public virtual void UpdateSeletedImage(bool force)
    {
        if (Atlas is not null)
            Shown = Atlas.GetSpriteFromName(mSpriteName);
    }

    public string[] GetListImage() => Atlas?.GetListSpritesName() ?? [];
}
