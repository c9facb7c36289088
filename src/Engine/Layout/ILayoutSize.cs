namespace Engine;

/// <summary>A component that knows how much room its content needs: a text, a picture, a row of things.</summary>
public interface ILayoutSize
{
    float PreferredWidth { get; }

    float PreferredHeight(float width);
}
