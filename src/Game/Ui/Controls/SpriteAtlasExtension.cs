namespace Game.Ui;

public static class SpriteAtlasExtension
{
    /// <summary>A picture of the interface by its name.</summary>
    public static Sprite GetSprite(string name) => Assets.Sprite($"ui/{name}");
}
