using Game.App;

namespace Game.Story;

/// <summary>As long as it is there nothing lies over the picture: no text, no button, no clock. All that goes on by itself meanwhile goes on unseen.</summary>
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

    /// <summary>Whatever has ended it.</summary>
    protected override void OnDestroyed()
    {
        if (_interface.Exists())
            _interface.Alpha = 1f;
        if (_ways.Exists())
            _ways.Active = true;
    }
}
