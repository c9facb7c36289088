namespace Engine;

/// <summary>The sound comes back again and again, each time weaker and duller.</summary>
public sealed class Echo(float delaySeconds = 0.5f, float decay = 0.5f) : Room
{
    private const float Dullness = 0.4f;

    private readonly float[] _way = new float[2 * (int)(delaySeconds * Mixer.Rate)];
    private int _at;
    private float _left;
    private float _right;

    public override float TailSeconds { get; } = delaySeconds * MathF.Log(0.001f) / MathF.Log(decay);

    public override void Answer(Span<float> ears)
    {
        for (int i = 0; i < ears.Length; i += 2)
        {
            _left += (1f - Dullness) * (_way[_at] - _left);
            _right += (1f - Dullness) * (_way[_at + 1] - _right);
            _way[_at] = ears[i] += _left * decay;
            _way[_at + 1] = ears[i + 1] += _right * decay;
            _at = (_at + 2) % _way.Length;
        }
    }
}
