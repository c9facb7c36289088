namespace Engine;

public sealed class Input
{
    internal void Step()
    {
    }
}
