namespace Engine;

/// <summary>
/// A room with walls: what goes in runs round eight ways of different length, which feed each other, and loses its highs on the way.
/// </summary>
/// <param name="seconds">Until the answer is a thousand times weaker.</param>
/// <param name="amount">Of the answer, beside the sound itself.</param>
/// <param name="dullness">How much the walls swallow of the highs, from 0 to 1.</param>
public sealed class Reverb(float seconds = 1.8f, float amount = 0.35f, float dullness = 0.4f) : Room
{
    // No two have a common divisor, so their echoes do not meet and ring.
    private static readonly int[] Lengths = [1087, 1283, 1511, 1733, 1949, 2203, 2467, 2699];
    private static readonly int[] BlurLengths = [149, 383, 113, 277];

    private readonly float[][] _ways = [.. Lengths.Select(length => new float[length])];
    private readonly float[] _losses = [.. Lengths.Select(length => MathF.Pow(0.001f, length / (seconds * Mixer.Rate)))];
    private readonly float[] _dull = new float[Lengths.Length];
    private readonly int[] _at = new int[Lengths.Length];
    private readonly float[][] _blurs = [.. BlurLengths.Select(length => new float[length])];
    private readonly int[] _blurAt = new int[BlurLengths.Length];

    public override float TailSeconds => seconds;

    public override void Answer(Span<float> ears)
    {
        Span<float> ends = stackalloc float[Lengths.Length];
        for (int i = 0; i < ears.Length; i += 2)
        {
            float left = Blur(1, Blur(0, ears[i]));
            float right = Blur(3, Blur(2, ears[i + 1]));
            float sum = 0f;
            for (int way = 0; way < ends.Length; way++)
            {
                _dull[way] += (1f - dullness) * (_ways[way][_at[way]] - _dull[way]);
                ends[way] = _dull[way] * _losses[way];
                sum += ends[way];
            }
            float answerLeft = 0f;
            float answerRight = 0f;
            for (int way = 0; way < ends.Length; way++)
            {
                bool isLeft = way % 2 == 0;
                _ways[way][_at[way]] = ends[way] - sum * 2f / ends.Length + (isLeft ? left : right);
                _at[way] = _at[way] + 1 == Lengths[way] ? 0 : _at[way] + 1;
                float heard = way % 4 < 2 ? ends[way] : -ends[way];
                if (isLeft)
                    answerLeft += heard;
                else
                    answerRight += heard;
            }
            ears[i] += answerLeft * amount;
            ears[i + 1] += answerRight * amount;
        }
    }

    /// <summary>Smears a click over some milliseconds without colouring it.</summary>
    private float Blur(int number, float sample)
    {
        const float Strength = 0.6f;
        float[] way = _blurs[number];
        ref int at = ref _blurAt[number];
        float end = way[at];
        float into = sample + Strength * end;
        way[at] = into;
        at = at + 1 == way.Length ? 0 : at + 1;
        return end - Strength * into;
    }
}
