using System.Numerics;
using Game.Framework;

namespace Game.Ui;

/// <summary>Plays the <see cref="Clip"/>s of its node by name, forwards and in reverse.</summary>
public partial class AnimationManager : WaitBehaviour
{
    public float AnimationSpeed = 1f;

    private Clip? _clip;
    private Vector2 _home;
    private float _time;
    private float _speed;

    protected bool PlayReverse { get; private set; }

    [FromContent]
    public void PlayAnimation(string clipName) => PlayAnimation(clipName, reverse: false);

    /// <summary>With <paramref name="skip"/> it jumps to the end; without <paramref name="play"/> it is paused at the start.</summary>
    public void PlayAnimation(string clipName, bool reverse, bool skip = false, bool play = true)
    {
        if (_clip is null)
            _home = Node.AnchoredPosition;
        _clip = Find(clipName);
        PlayReverse = reverse;
        _time = reverse == skip ? 0f : _clip.Seconds;
        _clip.Show(_time, _home);
        PlayAndStopAm(play);
    }

    /// <summary>Continues or pauses.</summary>
    [FromContent]
    public void PlayAndStopAm(bool play) => _speed = !play ? 0f : PlayReverse ? -AnimationSpeed : AnimationSpeed;

    /// <summary>Called when a clip that was played in reverse is back at its first frame.</summary>
    protected virtual void Animation_Init() => MainEventSystem.SetTaps(false);

    /// <summary>Called when a clip has reached its last frame.</summary>
    protected virtual void Animation_Finished() => MainEventSystem.SetTaps(true);

    protected override void OnUpdate(float delta)
    {
        if (_clip is null || _speed == 0f)
            return;
        _time = Math.Clamp(_time + delta * _speed, 0f, _clip.Seconds);
        _clip.Show(_time, _home);
        if (_time != (PlayReverse ? 0f : _clip.Seconds))
            return;
        _speed = 0f;
        if (PlayReverse)
            Animation_Init();
        else
            Animation_Finished();
    }

    private Clip Find(string name) => Node.Components.OfType<Clip>().FirstOrDefault(clip => clip.Name == name)
        ?? throw new InvalidOperationException($"{Node.Path} has no clip \"{name}\".");
}
