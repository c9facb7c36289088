namespace Engine;

/// <summary>The sound comes back again and again, each time weaker and duller.</summary>
public sealed class Echo(float delaySeconds = 0.5f, float decay = 0.5f) : AudioFilter
{
    private const float Damping = 0.4f;

    private readonly float[] _delayLine = new float[2 * (int)(delaySeconds * Mixer.Rate)];
    private int _at;
    private float _left;
    private float _right;

    public override float TailSeconds { get; } = delaySeconds * MathF.Log(0.001f) / MathF.Log(decay);

    public override void Process(Span<float> buffer)
    {
        for (int i = 0; i < buffer.Length; i += 2)
        {
            _left += (1f - Damping) * (_delayLine[_at] - _left);
            _right += (1f - Damping) * (_delayLine[_at + 1] - _right);
            _delayLine[_at] = buffer[i] += _left * decay;
            _delayLine[_at + 1] = buffer[i + 1] += _right * decay;
            _at = (_at + 2) % _delayLine.Length;
        }
    }
}
