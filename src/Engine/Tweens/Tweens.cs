namespace Engine;

internal sealed class Tweens
{
    public void Step(float delta, float unscaledDelta)
    {
    }
}
