namespace Game.Ui;

/// <summary>Shows one picture of an atlas.</summary>
public abstract partial class AtlasView : Component
{
    public AtlasData? Atlas;
    public int mCurrentSpriteIndex;

    protected abstract Sprite? Shown { get; set; }

    /// <summary>Shows the picture with this name. If the atlas does not have it, nothing changes.</summary>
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

    protected virtual void FitNative()
    {
    }
}

/// <summary>For a picture of the interface, which can resize itself to the sprite that it shows.</summary>
public sealed partial class UIAtlasImage : AtlasView
{
    public Image GetImage => Get<Image>()!;

    protected override Sprite? Shown { get => GetImage.Sprite; set => GetImage.Sprite = value; }

    protected override void FitNative() => GetImage.FitNative();
}
