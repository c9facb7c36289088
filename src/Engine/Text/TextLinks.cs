namespace Engine;

/// <summary>Tells which link of the text on its node was tapped.</summary>
public sealed class TextLinks : Component, IPointerClick
{
    public event Action<string>? Tapped;

    public void OnPointerClick(Pointer pointer)
    {
        if (Get<Text>()?.LinkAt(pointer.Position) is { } name)
            Tapped?.Invoke(name);
    }

    protected override void OnCreated()
    {
        if (Get<Text>() is { } text)
            text.CatchesTaps = true;
    }
}
