namespace Game.Debug;

/// <summary>Lets a tester mark on a picture what he means.</summary>
public interface IPaintTool
{
    /// <param name="closed">Gets the picture with all that was painted on it.</param>
    void Open(Photo picture, Action<Photo> closed);
}
