// These members work, but the game itself does not call them.

namespace Game.Ui;

public sealed partial class AtlasData
{
    public void SetSprites(Dictionary<string, Sprite> sprites)
    {
        mListSpriteName = [.. sprites.Keys];
        mListSprite = [.. sprites.Values];
    }

    public Sprite GetSpriteFromIndex(int index) => mListSprite[index];

    public string GetSpriteNameByIndex(int index) => mListSpriteName[index];

    public string[] GetListSpritesName() => [.. mListSpriteName];
}
