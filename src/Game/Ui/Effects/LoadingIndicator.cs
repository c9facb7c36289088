using System.Collections;

namespace Game.Ui;

/// <summary>Turns once a second while something loads.</summary>
public sealed class LoadingIndicator : Component
{
    // Set by the template
    public Image _indicatorImage = null!;
    public bool _DefaultIsShow;

    private Routine? _rotateRoutine;

    [FromContent]
    public void StartAnimation()
    {
        Node.Active = true;
        StopAnimation();
        _rotateRoutine = Run(Rotate());
    }

    /// <summary>Stops the rotation, but stays visible.</summary>
    [FromContent]
    public void StopAnimation() => _rotateRoutine?.Stop();

    [FromContent]
    public void Hide() => Node.Active = false;

    protected override void OnStart()
    {
        if (_DefaultIsShow)
            StartAnimation();
        else
            Hide();
    }

    private IEnumerator Rotate()
    {
        while (true)
        {
            _indicatorImage.Node.Rotation -= 360f * Clock.Delta;
            yield return null;
        }
    }
}
