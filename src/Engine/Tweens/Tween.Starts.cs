using System.Numerics;

namespace Engine;

public abstract partial class Tween
{
    private static readonly PerWorld<float> Scale = new(() => 1f);

    /// <summary>What all durations that pass through <see cref="Scaled"/> are multiplied by.</summary>
    public static float DurationScale { get => Scale.Value; set => Scale.Value = value; }

    public static float Scaled(float seconds) => seconds * Scale.Value;

    public static ValueTween<float> To(Node? owner, Func<float> get, Action<float> set, float to, float seconds, Ease ease = Ease.OutQuad) =>
        new ValueTween<float>(owner, get, set, to, seconds, float.Lerp).Ease(ease);

    public static ValueTween<Vector2> To(Node? owner, Func<Vector2> get, Action<Vector2> set, Vector2 to, float seconds, Ease ease = Ease.OutQuad) =>
        new ValueTween<Vector2>(owner, get, set, to, seconds, Vector2.Lerp).Ease(ease);

    public static ValueTween<Color> To(Node? owner, Func<Color> get, Action<Color> set, Color to, float seconds, Ease ease = Ease.OutQuad) =>
        new ValueTween<Color>(owner, get, set, to, seconds, Color.Lerp).Ease(ease);

    /// <summary>Calls once after a time. Name it to cancel it: <c>Tween.Kill(id)</c>.</summary>
    public static Tween Call(Node? owner, float seconds, Action call) => new Sequence(owner).Interval(seconds).Callback(call);

    /// <summary>Whether a tween of this name is playing.</summary>
    public static bool IsPlayingNamed(object id) => World.Current.Tweens.Any(tween => Equals(tween.Identity, id) && tween.IsPlaying);

    /// <summary>Ends all tweens of this name where they stand.</summary>
    public static void Kill(object id) => World.Current.Tweens.Kill(tween => Equals(tween.Identity, id));

    public static void KillAllOf(Node owner) => World.Current.Tweens.Kill(tween => tween.Owner == owner);

    public static void KillAll() => World.Current.Tweens.Kill(_ => true);
}
