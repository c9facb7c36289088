namespace Game.Ui;

/// <summary>Shows one picture of an atlas.</summary>
public abstract class AtlasView : Component
{
    public AtlasData? Atlas;
    public int mCurrentSpriteIndex;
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

    protected abstract Sprite? Shown { get; set; }

    /// <summary>Shows the chosen picture.</summary>
    public virtual void UpdateSeletedImage(bool force)
    {
        if (Atlas is not null)
            Shown = Atlas.GetSpriteFromName(mSpriteName);
    }

    /// <summary>Shows another one; a name that the atlas does not have changes nothing.</summary>
    public void SetImage(string name, bool setNativeSizeFlg)
    {
        if (Atlas?.GetSpriteFromName(name) is not { } sprite)
            return;
        Shown = sprite;
        Get<ButtonFace>()?.Wear(sprite);
        if (setNativeSizeFlg)
            FitNative();
        UpdateCurrentIndex();
    }

    public void UpdateCurrentIndex()
    {
        int index = Shown is { } sprite && Atlas is not null ? Atlas.GetIndexByName(AtlasData.NameOf(sprite)) : -1;
        if (index >= 0)
            mCurrentSpriteIndex = index;
    }

    public string[] GetListImage() => Atlas?.GetListSpritesName() ?? [];

    protected virtual void FitNative()
    {
    }
}

/// <summary>On a picture of the interface, which can take the size of what it shows.</summary>
public sealed class UIAtlasImage : AtlasView
{
    public bool AutoSetNativeSize = true;

    public Image GetImage => Get<Image>()!;

    protected override Sprite? Shown { get => GetImage.Sprite; set => GetImage.Sprite = value; }

    public override void UpdateSeletedImage(bool force)
    {
        base.UpdateSeletedImage(force);
        if (Atlas is not null && (force || AutoSetNativeSize))
            FitNative();
    }

    protected override void FitNative() => GetImage.FitNative();
}

/// <summary>On a picture in the world.</summary>
public sealed class UIAtlasSprite : AtlasView
{
    public WorldSprite GetImage => Get<WorldSprite>()!;

    protected override Sprite? Shown { get => GetImage.Sprite; set => GetImage.Sprite = value; }
}
