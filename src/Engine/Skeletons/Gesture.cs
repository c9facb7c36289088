namespace Engine;

/// <summary>The puppet on this node plays a clip now and then over what it does: it blinks, smiles, looks up.</summary>
public sealed class Gesture : Component
{
    /// <summary>The track for blinking.</summary>
    public const int EyeTrack = 8;

    private float _left;

    public string Clip { get; set; } = "blink";

    /// <summary>Each gesture needs one of its own, above what else moves the puppet.</summary>
    public int Track { get; set; } = EyeTrack;

    /// <summary>Shortest and longest time between two.</summary>
    public float AtLeast { get; set; } = 2f;

    public float AtMost { get; set; } = 6f;

    protected override void OnStart() => Rest();

    protected override void OnUpdate(float delta)
    {
        _left -= delta;
        if (_left > 0f || Get<Puppet>() is { TimeScale: 0f })
            return;                                     // a puppet whose time stands still would never open its eyes again
        Rest();
        if (Get<Puppet>()?.Play(Clip, Track, loops: false) is not { } gesture)
            return;
        Get<Puppet>()!.ThenStop(Track);
        _left += gesture.Clip.Seconds;
    }

    private void Rest() => _left = float.Lerp(AtLeast, AtMost, World.Current.Chance.NextSingle());
}
