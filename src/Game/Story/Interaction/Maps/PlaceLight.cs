using System.Globalization;
using System.Numerics;

namespace Game.Story;

/// <summary>
/// Light of a single colour that falls on people while a layer of the place is visible. The layer's property "light" gives the colour, and the x of the map
/// from which it starts: "#FF9A80 1240".
/// </summary>
public sealed class PlaceLight : Component
{
    private Color _color;
    private float _from;

    public static (Color Color, float From)? Read(string text) => text.Split(' ') switch
    {
        [var name] when Color.TryParse(name, out Color everywhere) => (everywhere, float.NegativeInfinity),
        [var name, var x] when Color.TryParse(name, out Color color) && float.TryParse(x, CultureInfo.InvariantCulture, out float from) => (color, from),
        _ => null,
    };

    public void Init(string text) => (_color, _from) = Read(text) ?? default;

    /// <summary>The colour of its light at this x of the screen; clear if it is off or does not reach that far.</summary>
    public Color At(float x) =>
        Node.ActiveInTree && Node.Get<Presence>() is not { IsLeaving: true } && (float.IsInfinity(_from) || x >= OnScreen(_from)) ? _color : default;

    /// <summary>Converts an x of the map, whose layers begin at its left edge.</summary>
    private float OnScreen(float x) => Vector2.Transform(new Vector2(x, 0f), Node.Parent!.ToWorld).X;
}

/// <summary>Draws a person in the light of the current place.</summary>
public sealed class LitByPlace : Component, IDrawScope
{
    private GameBackgroundController? _places;
    private Node _somebody = null!;
    private float _x;

    /// <param name="somebody">The person whose position counts, even after he has left. This component can be on another node, such as his portrait.</param>
    public void Init(GameBackgroundController places, Node somebody) => (_places, _somebody, _x) = (places, somebody, somebody.WorldPosition.X);

    void IDrawScope.Enter(ref DrawScope scope)
    {
        if (_places is null)
            return;
        if (_somebody.Exists())
            _x = _somebody.WorldPosition.X;
        scope.Light = _places.LightAt(_x);
    }
}
