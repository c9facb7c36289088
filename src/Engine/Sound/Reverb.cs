namespace Engine;

/// <summary>A feedback delay network: eight delay lines of different length feed each other, each through a low-pass filter.</summary>
/// <param name="seconds">Until the reverb has become a thousand times weaker (RT60).</param>
/// <param name="amount">Level of the reverb, beside the dry sound.</param>
/// <param name="damping">How much of the high frequencies is lost, from 0 to 1.</param>
public sealed class Reverb(float seconds = 1.8f, float amount = 0.35f, float damping = 0.4f) : AudioFilter
{
    // No two have a common divisor, so their echoes do not coincide and ring.
    private static readonly int[] Lengths = [1087, 1283, 1511, 1733, 1949, 2203, 2467, 2699];
    private static readonly int[] AllPassLengths = [149, 383, 113, 277];

    private readonly float[][] _delayLines = [.. Lengths.Select(length => new float[length])];
    private readonly float[] _losses = [.. Lengths.Select(length => MathF.Pow(0.001f, length / (seconds * Mixer.Rate)))];
    private readonly float[] _lowPass = new float[Lengths.Length];
    private readonly int[] _at = new int[Lengths.Length];
    private readonly float[][] _allPassLines = [.. AllPassLengths.Select(length => new float[length])];
    private readonly int[] _allPassAt = new int[AllPassLengths.Length];

    public override float TailSeconds => seconds;

    public override void Process(Span<float> buffer)
    {
        Span<float> ends = stackalloc float[Lengths.Length];
        for (int i = 0; i < buffer.Length; i += 2)
        {
            float left = AllPass(1, AllPass(0, buffer[i]));
            float right = AllPass(3, AllPass(2, buffer[i + 1]));
            float sum = 0f;
            for (int line = 0; line < ends.Length; line++)
            {
                _lowPass[line] += (1f - damping) * (_delayLines[line][_at[line]] - _lowPass[line]);
                ends[line] = _lowPass[line] * _losses[line];
                sum += ends[line];
            }
            float wetLeft = 0f;
            float wetRight = 0f;
            for (int line = 0; line < ends.Length; line++)
            {
                bool isLeft = line % 2 == 0;
                _delayLines[line][_at[line]] = ends[line] - sum * 2f / ends.Length + (isLeft ? left : right);
                _at[line] = _at[line] + 1 == Lengths[line] ? 0 : _at[line] + 1;
                float output = line % 4 < 2 ? ends[line] : -ends[line];
                if (isLeft)
                    wetLeft += output;
                else
                    wetRight += output;
            }
            buffer[i] += wetLeft * amount;
            buffer[i + 1] += wetRight * amount;
        }
    }

    /// <summary>An all-pass filter, which spreads a click over some milliseconds without colouring it.</summary>
    private float AllPass(int number, float sample)
    {
        const float Strength = 0.6f;
        float[] line = _allPassLines[number];
        ref int at = ref _allPassAt[number];
        float end = line[at];
        float into = sample + Strength * end;
        line[at] = into;
        at = at + 1 == line.Length ? 0 : at + 1;
        return end - Strength * into;
    }
}
