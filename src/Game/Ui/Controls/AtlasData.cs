namespace Game.Ui;

/// <summary>Pictures that other components on the screen select by name.</summary>
public sealed partial class AtlasData : Component
{
    /// <summary>The names of the pictures. If content gives none, those of the pictures themselves are used.</summary>
    public List<string> mListSpriteName = [];
    public List<Sprite> mListSprite = [];

    /// <summary>A picture's name without the folder it comes from.</summary>
    public static string NameOf(Sprite sprite) => sprite.Name[(sprite.Name.LastIndexOf('/') + 1)..];

    public Sprite? GetSpriteFromName(string name) => mListSprite.Find(sprite => NameOf(sprite) == name);

    /// <summary>Returns -1 if there is none.</summary>
    public int GetIndexByName(string name) => mListSpriteName.IndexOf(name);

    protected override void OnCreated()
    {
        if (mListSpriteName.Count == 0)
            mListSpriteName = [.. mListSprite.Select(NameOf)];
    }
}
