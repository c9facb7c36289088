using Game.App;

namespace Game.Story;

/// <summary>While it exists, nothing covers the picture: no text, no button, no clock. What appears or moves there meanwhile is hidden, too.</summary>
public sealed class WholePicture : ExtendedBehaviour<SM_StoryGame>
{
    private Group _interface = null!;
    private Node? _ways;

    protected override void OnStart()
    {
        _interface = SceneManager.SceneObject.CanvasUI!.GetOrAdd<Group>();
        _interface.Alpha = 0f;
        _ways = SceneManager.BackgroundController.FindInBackground("NavigationMenu") is { Active: true } shown ? shown : null;
        _ways?.Active = false;
    }

    /// <summary>Shows everything again, whatever has removed this component.</summary>
    protected override void OnDestroyed()
    {
        if (_interface.Exists())
            _interface.Alpha = 1f;
        if (_ways.Exists())
            _ways.Active = true;
    }
}
