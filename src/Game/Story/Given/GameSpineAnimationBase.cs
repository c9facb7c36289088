// Nothing in the game calls these: its classes offer them to whoever builds on them, and they work.

using System.Numerics;

namespace Game.Story;

public abstract partial class GameSpineAnimationBase
{
    /// <summary>A picture of one colour, larger than any screen.</summary>
    public static void attachSprite(WorldSprite sprName, string strName)
    {
        sprName.Sprite = Assets.Sprite($"Texture/{strName}");
        sprName.Node.Size = new Vector2(100f);
        sprName.Node.Scale = strName == "kuro" ? new Vector2(123.1092f, 159.5745f) : new Vector2(30000f, 18000f);
    }
}
