namespace Engine;

/// <summary>The puppet on this node plays a clip now and then over what it does: it blinks, smiles, looks up.</summary>
public sealed class Gesture : Component
{
    private float _left;
    private PuppetEntry? _playing;

    public string Clip { get; set; } = "blink";

    public int Track { get; set; } = 8;

    /// <summary>Shortest and longest time between two.</summary>
    public float AtLeast { get; set; } = 2f;

    public float AtMost { get; set; } = 6f;

    protected override void OnStart() => _left = Pause();

    protected override void OnUpdate(float delta)
    {
        _left -= delta;
        if (_left > 0f || Node.Get<Puppet>() is not { } puppet)
            return;
        if (_playing is null)
        {
            _playing = puppet.Play(Clip, Track, loops: false);
            _left = _playing?.Clip.Seconds ?? float.MaxValue;
            return;
        }
        if (puppet.Current(Track) == _playing)
            puppet.Stop(Track);
        _playing = null;
        _left = Pause();
    }

    private float Pause() => float.Lerp(AtLeast, AtMost, World.Current.Chance.NextSingle());
}
