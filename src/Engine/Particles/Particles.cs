using System.Buffers;
using System.Numerics;

namespace Engine;

/// <summary>
/// A particle system: steam, sparks, glitter. Particles start anywhere in the node's rectangle. It restarts whenever the node is shown, and uses no memory once
/// all are gone. Ranges are minimum and maximum; one number is both.
/// </summary>
public sealed class Particles : WorldGraphic
{
    private Particle[] _all = [];
    private int _count;
    private float _time;
    private float _due;
    private bool _isOpen;

    public Sprite? Sprite { get; set; }

    /// <summary>Particles per second.</summary>
    public float Rate { get; set; }

    /// <summary>How many are emitted at once when it starts.</summary>
    public int Burst { get; set; }

    /// <summary>How long it emits; 0: until it is stopped.</summary>
    public float Seconds { get; set; }

    /// <summary>Lifetime of each particle, in seconds.</summary>
    public Vector2 Life { get; set; } = Vector2.One;

    /// <summary>Units a second.</summary>
    public Vector2 Speed { get; set; }

    /// <summary>Where they fly, in degrees to the left of straight up.</summary>
    public float Direction { get; set; }

    /// <summary>How many degrees around the direction they fly; 360: everywhere.</summary>
    public float Spread { get; set; } = 360f;

    /// <summary>Acceleration: added to their speed each second.</summary>
    public Vector2 Gravity { get; set; }

    /// <summary>1 is the sprite's own size.</summary>
    public Vector2 ParticleSize { get; set; } = Vector2.One;

    /// <summary>Multiplies the size, from birth (0) to the end (1).</summary>
    public Curve? SizeOverLife { get; set; }

    /// <summary>Degrees to the left at birth.</summary>
    public Vector2 Turn { get; set; }

    /// <summary>Degrees that are added to the turn, from birth (0) to the end (1).</summary>
    public Curve? TurnOverLife { get; set; }

    /// <summary>What they look like from birth to the end, in equal steps: "Light | Flame | Ember 0".</summary>
    public Color[] Colors { get; set; } = [Color.White, Color.Clear];

    /// <summary>From 0 (they cover what is behind them) to 1 (they only add light to it).</summary>
    public float Glow { get; set; }

    /// <summary>They move along with the node. Otherwise each stays where it was born.</summary>
    public bool IsLocal { get; set; }

    /// <summary>Goes on while game time stands still.</summary>
    public bool IsUnscaled { get; set; }

    /// <summary>Starts by itself when the node is shown.</summary>
    public bool PlaysAtOnce { get; set; } = true;

    /// <summary>It is emitting.</summary>
    public bool IsPlaying { get; private set; }

    /// <summary>How many there are now.</summary>
    public int Count => _count;

    /// <summary>Restarts; existing particles fly on.</summary>
    [FromContent]
    public void Play()
    {
        _time = 0f;
        _due = 0f;
        IsPlaying = true;
        Emit(Burst);
    }

    /// <summary>Stops emitting.</summary>
    [FromContent]
    public void Stop() => IsPlaying = false;

    /// <summary>Takes all away at once.</summary>
    [FromContent]
    public void Clear()
    {
        IsPlaying = false;
        _isOpen = false;
        _count = 0;
        ArrayPool<Particle>.Shared.Return(_all);
        _all = [];
    }

    /// <summary>Emits this many at once, whether it plays or not.</summary>
    [FromContent]
    public void Emit(int count)
    {
        _isOpen = true;
        for (int i = 0; i < count; i++)
            Add(age: 0f);
    }

    internal override bool Prepare() => Sprite?.Texture.Request() ?? true;

    protected internal override void Draw(DrawList list, in DrawScope scope)
    {
        if (Sprite is null)
            return;
        Vector2 corner = -Sprite.Pivot * Sprite.Size;
        Rect pixels = Sprite.PixelsIn(new Rect(corner, corner + Sprite.Size));
        for (int i = 0; i < _count; i++)
        {
            ref readonly Particle particle = ref _all[i];
            float share = particle.Age / particle.Life;
            uint color = (Color * ColorAt(share)).Premultiplied(scope.Alpha);
            if (color == 0)
                continue;
            list.Add(Sprite, pixels, PlaceOf(particle, share) * (IsLocal ? Node.ToWorld : particle.Birthplace), AsLight(color), scope);
        }
    }

    protected override void OnEnabled()
    {
        if (PlaysAtOnce)
            Play();
    }

    protected override void OnDisabled() => Clear();

    protected override void OnUpdate(float delta)
    {
        if (!_isOpen)
            return;
        float passed = IsUnscaled ? Clock.UnscaledDelta : delta;
        Grow(passed);
        if (IsPlaying)
            GiveBirth(passed);
        if (!IsPlaying && _count == 0)
            Clear();
    }

    private static float Between(Vector2 range) => float.Lerp(range.X, range.Y, World.Current.Chance.NextSingle());

    /// <summary>Keeps the order, so that older ones are drawn behind newer ones.</summary>
    private void Grow(float passed)
    {
        int kept = 0;
        for (int i = 0; i < _count; i++)
        {
            ref Particle particle = ref _all[i];
            particle.Age += passed;
            if (particle.Age < particle.Life)
                _all[kept++] = particle;
        }
        _count = kept;
    }

    /// <summary>Each is emitted at its own moment within the frame, so that a stream has no gaps.</summary>
    private void GiveBirth(float passed)
    {
        float open = Seconds > 0f ? Math.Clamp(Seconds - _time, 0f, passed) : passed;
        _time += passed;
        for (_due += open * Rate; _due >= 1f; _due--)
            Add(age: (_due - 1f) / Rate);
        IsPlaying = Rate > 0f && (Seconds <= 0f || _time < Seconds);
    }

    private void Add(float age)
    {
        if (_count == _all.Length)
            MakeRoom();
        Random chance = World.Current.Chance;
        Rect place = Node.Rect;
        (float sin, float cos) = MathF.SinCos((Direction + (chance.NextSingle() - 0.5f) * Spread) * (MathF.PI / 180f));
        _all[_count++] = new Particle
        {
            Birthplace = Node.ToWorld,
            Start = place.Min + place.Size * new Vector2(chance.NextSingle(), chance.NextSingle()),
            Speed = new Vector2(-sin, cos) * Between(Speed),
            Life = MathF.Max(Between(Life), 0.001f),
            Size = Between(ParticleSize),
            Turn = Between(Turn),
            Age = age,
        };
    }

    private void MakeRoom()
    {
        Particle[] larger = ArrayPool<Particle>.Shared.Rent(Math.Max(16, _count * 2));
        _all.CopyTo(larger, 0);
        ArrayPool<Particle>.Shared.Return(_all);
        _all = larger;
    }

    private Matrix3x2 PlaceOf(in Particle particle, float share)
    {
        float size = particle.Size * (SizeOverLife?.At(share) ?? 1f);
        (float sin, float cos) = MathF.SinCos((particle.Turn + (TurnOverLife?.At(share) ?? 0f)) * (MathF.PI / 180f));
        Vector2 place = particle.Start + (particle.Speed + Gravity * (particle.Age / 2f)) * particle.Age;
        return new Matrix3x2(cos * size, sin * size, -sin * size, cos * size, place.X, place.Y);
    }

    private Color ColorAt(float share)
    {
        if (Colors.Length < 2)
            return Colors.Length == 0 ? Color.White : Colors[0];
        float at = share * (Colors.Length - 1);
        int step = Math.Min((int)at, Colors.Length - 2);
        return Color.Lerp(Colors[step], Colors[step + 1], at - step);
    }

    /// <summary>Pixels are premultiplied: what has less alpha than colour adds light.</summary>
    private uint AsLight(uint color) => (color & 0xFFFFFF) | ((uint)((color >> 24) * (1f - Glow)) << 24);

    private struct Particle
    {
        public Matrix3x2 Birthplace;
        public Vector2 Start;
        public Vector2 Speed;
        public float Life;
        public float Size;
        public float Turn;
        public float Age;
    }
}
