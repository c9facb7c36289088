using System.Numerics;

namespace Engine;

/// <summary>A movement of a puppet: lines of keys for channels, changes of the parts that are seen, and events.</summary>
public sealed class PuppetClip
{
    private readonly HashSet<int> _channels;

    public PuppetClip(string name, float seconds, bool loops, Line[] lines, Change[] changes, PuppetEvent[] events)
    {
        Name = name;
        Seconds = seconds;
        Loops = loops;
        Lines = lines;
        Changes = changes;
        Events = events;
        _channels = [.. lines.Select(line => line.Channel)];
    }

    public string Name { get; }

    public float Seconds { get; }

    /// <summary>Whether it loops when nobody says otherwise.</summary>
    public bool Loops { get; }

    public Line[] Lines { get; }

    /// <summary>In the order of their times.</summary>
    public Change[] Changes { get; }

    /// <summary>In the order of their times.</summary>
    public PuppetEvent[] Events { get; }

    public bool Moves(int channel) => _channels.Contains(channel);

    internal static PuppetClip Read(BinaryReader reader)
    {
        string name = reader.ReadString();
        float seconds = reader.ReadSingle();
        bool loops = reader.ReadBoolean();
        var lines = new Line[reader.ReadInt32()];
        for (int i = 0; i < lines.Length; i++)
        {
            int channel = reader.ReadInt32();
            var keys = new Vector2[reader.ReadInt32()];
            for (int j = 0; j < keys.Length; j++)
                keys[j] = new Vector2(reader.ReadSingle(), reader.ReadSingle());
            lines[i] = new Line(channel, keys);
        }
        var changes = new Change[reader.ReadInt32()];
        for (int i = 0; i < changes.Length; i++)
            changes[i] = new Change(reader.ReadSingle(), reader.ReadInt32(), reader.ReadInt32());
        var events = new PuppetEvent[reader.ReadInt32()];
        for (int i = 0; i < events.Length; i++)
            events[i] = new PuppetEvent(reader.ReadSingle(), reader.ReadString(), reader.ReadString(), reader.ReadString());
        return new PuppetClip(name, seconds, loops, lines, changes, events);
    }

    internal void Write(BinaryWriter writer)
    {
        writer.Write(Name);
        writer.Write(Seconds);
        writer.Write(Loops);
        writer.Write(Lines.Length);
        foreach (Line line in Lines)
        {
            writer.Write(line.Channel);
            writer.Write(line.Keys.Length);
            foreach (Vector2 key in line.Keys)
            {
                writer.Write(key.X);
                writer.Write(key.Y);
            }
        }
        writer.Write(Changes.Length);
        foreach (Change change in Changes)
        {
            writer.Write(change.Time);
            writer.Write(change.Set);
            writer.Write(change.Part);
        }
        writer.Write(Events.Length);
        foreach (PuppetEvent told in Events)
        {
            writer.Write(told.Time);
            writer.Write(told.Name);
            writer.Write(told.Text);
            writer.Write(told.Sound);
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

    /// <summary>From this time on another part of a set is seen.</summary>
    public readonly record struct Change(float Time, int Set, int Part);
}

/// <summary>Something that a clip tells at a time: a name with a text, and a sound to play.</summary>
public sealed record PuppetEvent(float Time, string Name, string Text, string Sound);
