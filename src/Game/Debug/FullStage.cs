using System.Numerics;

namespace Game.Debug;

/// <summary>
/// Scatters small pictures over its node and blurs the main picture. The scene Measure uses it to draw as much as the fullest screen of the game may have.
/// </summary>
public sealed class FullStage : Component
{
    public List<Sprite> Sprites { get; set; } = [];

    public int Count { get; set; } = 300;

    public float Blur { get; set; }

    protected override void OnCreated()
    {
        ScreenEffects.Main.Blur = Blur;
        var chance = new Random(1);
        Vector2 half = Node.Size / 2f;
        for (int i = 0; i < Count; i++)
        {
            Image image = new Node("Sprite") { Parent = Node }.Add<Image>(added => added.Sprite = Sprites[i % Sprites.Count]);
            image.FitNative();
            image.Node.AnchoredPosition = new Vector2(chance.Next(-(int)half.X, (int)half.X), chance.Next(-(int)half.Y, (int)half.Y));
        }
    }
}
