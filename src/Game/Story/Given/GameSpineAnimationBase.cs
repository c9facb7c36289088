// These members work, but the game itself does not call them.

using System.Numerics;

namespace Game.Story;

public abstract partial class GameSpineAnimationBase
{
    /// <summary>Turns a sprite into an area of one colour, larger than any screen.</summary>
    public static void attachSprite(WorldSprite sprName, string strName)
    {
        sprName.Sprite = Assets.Sprite($"Texture/{strName}");
        sprName.Node.Size = new Vector2(100f);
        sprName.Node.Scale = strName == "kuro" ? new Vector2(123.1092f, 159.5745f) : new Vector2(30000f, 18000f);
    }
}
