using System.Numerics;

namespace Engine;

/// <summary>An animation of a puppet: keyframes for channels, changes of the visible parts, and events.</summary>
public sealed class PuppetClip(string name, float seconds, PuppetClip.Line[] lines)
{
    public string Name { get; } = name;

    public float Seconds { get; } = seconds;

    public Line[] Lines { get; } = lines;

    /// <summary>Whether it loops unless the caller says otherwise.</summary>
    public bool Loops { get; init; }

    /// <summary>In the order of their times.</summary>
    public Change[] Changes { get; init; } = [];

    /// <summary>In the order of their times.</summary>
    public PuppetEvent[] Events { get; init; } = [];

    internal static PuppetClip Read(BinaryReader reader) =>
        new(reader.ReadString(), reader.ReadSingle(), reader.ReadAll(() => new Line(reader.ReadInt32(), reader.ReadAll(() => reader.ReadVector2()))))
        {
            Loops = reader.ReadBoolean(),
            Changes = reader.ReadAll(() => new Change(reader.ReadSingle(), reader.ReadInt32(), reader.ReadInt32(), reader.ReadInt32())),
            Events = reader.ReadAll(() => new PuppetEvent(reader.ReadSingle(), reader.ReadString(), reader.ReadString(), reader.ReadString())),
        };

    internal void Write(BinaryWriter writer)
    {
        writer.Write(Name);
        writer.Write(Seconds);
        writer.WriteAll(Lines, line =>
        {
            writer.Write(line.Channel);
            writer.WriteAll(line.Keys, key => writer.Write(key));
        });
        writer.Write(Loops);
        writer.WriteAll(Changes, change =>
        {
            writer.Write(change.Time);
            writer.Write(change.Set);
            writer.Write(change.Part);
            writer.Write(change.InsteadOf);
        });
        writer.WriteAll(Events, fired =>
        {
            writer.Write(fired.Time);
            writer.Write(fired.Name);
            writer.Write(fired.Text);
            writer.Write(fired.Sound);
        });
    }

    /// <summary>Sets the channels that it animates to their values at a time, or blends them in by a share.</summary>
    internal void Pose(float time, float share, Span<float> channels)
    {
        foreach (Line line in Lines)
            channels[line.Channel] = float.Lerp(channels[line.Channel], line.At(time), share);
    }

    /// <summary>Sets the visible part of each set at a time.</summary>
    internal void Choose(float time, Span<int> seen)
    {
        foreach (Change change in Changes)
        {
            if (change.Time <= time && (change.InsteadOf < 0 || change.InsteadOf == seen[change.Set]))
                seen[change.Set] = change.Part;
        }
    }

    /// <summary>How one channel moves: smoothly from key to key, each a time and a value.</summary>
    public sealed class Line(int channel, Vector2[] keys)
    {
        private readonly Curve _curve = new(keys);

        public int Channel { get; } = channel;

        public Vector2[] Keys { get; } = keys;

        public float At(float time) => _curve.At(time);
    }

    /// <summary>From this time on another part of a set is visible.</summary>
    /// <param name="InsteadOf">Only while this part would be; -1 for any.</param>
    public readonly record struct Change(float Time, int Set, int Part, int InsteadOf = -1);
}

/// <summary>An event at a time of a clip: a name with a text, and a sound to play.</summary>
public sealed record PuppetEvent(float Time, string Name, string Text = "", string Sound = "");
