namespace Engine;

/// <summary>What a play needs from the window in which it runs.</summary>
public interface IWindow
{
    /// <summary>Gives the window another size.</summary>
    void Resize(int width, int height);

    /// <summary>One line of JSON on what the frames since the last call or scene change have cost.</summary>
    string Figures();
}
