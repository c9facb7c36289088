using System.Numerics;
using Game.Ui;

namespace Game.Story;

/// <summary>
/// The sign on a way out. At the sides it stands upright, with each character below the one before: above the way, or below it on high screens, where
/// things reach further into the corners and the floor is free.
/// </summary>
public sealed class WaySign : Component
{
    private const float Letter = 52f;
    private const float Margins = 56f;
    private const float FromButton = 54f;

    /// <summary>Creates the sign. Called once; without a name there is none.</summary>
    public void Write(string name)
    {
        if (name == "")
            return;
        bool isUpright = Node.Name is "Left" or "Right";
        float length = name.Length * Letter + Margins;
        Vector2 way = isUpright ? Vector2.UnitY : Vector2.UnitX;
        Node sign = Template.Of(isUpright ? "StoryUI/WaySign" : "StoryUI/WayBoard").Create(Node);
        sign.SizeDelta += way * (length - Vector2.Dot(sign.SizeDelta, way));
        sign.LocalPosition = way * (FromButton + length / 2f);
        if (isUpright)
            sign.Add<OnTablet>(own => own.Move = -2f * sign.LocalPosition);
        sign.Part<Text>("Text").Value = isUpright ? string.Join('\n', name.ToCharArray()) : name;
    }
}
