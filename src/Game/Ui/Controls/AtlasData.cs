namespace Game.Ui;

/// <summary>The pictures among which a part of the screen can choose by name.</summary>
public sealed partial class AtlasData : Component
{
    /// <summary>The names that go with the pictures; those of the pictures themselves when content gives none.</summary>
    public List<string> mListSpriteName = [];
    public List<Sprite> mListSprite = [];

    /// <summary>A picture's name without the folder it comes from.</summary>
    public static string NameOf(Sprite sprite) => sprite.Name[(sprite.Name.LastIndexOf('/') + 1)..];

    public Sprite? GetSpriteFromName(string name) => mListSprite.Find(sprite => NameOf(sprite) == name);

    /// <summary>-1 when there is none.</summary>
    public int GetIndexByName(string name) => mListSpriteName.IndexOf(name);

    protected override void OnCreated()
    {
        if (mListSpriteName.Count == 0)
            mListSpriteName = [.. mListSprite.Select(NameOf)];
    }
}
