namespace Game.App;

/// <summary>
/// For things that are on the popups' canvas without being in their stack: while a popup of the stack is open, they are dark and blurred like the scene behind
/// it. Otherwise a question would be hard to read over them.
/// </summary>
public sealed class BehindPopups : Component, IDrawScope
{
    void IDrawScope.Enter(ref DrawScope scope)
    {
        if (AppScene.Popup is { isHavePopupShowing: true } or { isPopupClosing: true })
            (scope.Picture, scope.SortingLayer) = (ScreenPicture.Main, SortingLayer.UIEffect);
    }
}
