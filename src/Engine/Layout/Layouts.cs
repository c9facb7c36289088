namespace Engine;

internal sealed class Layouts
{
    public void Step()
    {
    }
}
