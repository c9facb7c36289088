using System.Numerics;

namespace Game.MiniGame;

/// <summary>A look into a place while somebody works there.</summary>
public sealed class TimeJobGame_PlayingSpot : TimeJobGameAbstract
{
    /// <summary>What pays was tapped, at this place on the screen.</summary>
    public void SpotBgObjectTap(Vector2 position)
    {
    }
}
