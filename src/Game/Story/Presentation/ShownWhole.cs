namespace Game.Story;

/// <summary>
/// Hides its node until all pictures in it are decoded. On a slow machine, a place would otherwise appear without its walls, words without their box, and people
/// without their eyes. What becomes visible later in the same node no longer hides the rest.
/// </summary>
public sealed class ShownWhole : Component, IDrawScope
{
    private bool _isWhole;

    void IDrawScope.Enter(ref DrawScope scope)
    {
        bool isHidden = scope.Alpha == 0f;                      // by a film, during which its pictures may be unloaded
        _isWhole = !isHidden && (_isWhole || Assets.Prepare(Node));
        if (isHidden || _isWhole)
            return;
        scope.Alpha = 0f;
        World.Current.Renderer.List.IsIncomplete = true;        // or the screen would be black for some frames when nothing fades
    }

    protected override void OnDisabled() => _isWhole = false;
}
