namespace Game.Debug;

/// <summary>Lets a tester mark something on a picture.</summary>
public interface IPaintTool
{
    /// <param name="closed">Called with the picture and everything that was painted on it.</param>
    void Open(Photo picture, Action<Photo> closed);
}
