using System.Numerics;

namespace Engine;

/// <summary>
/// A paper figure as the content builder wrote it: bones that turn on their pivots, parts that hang on them and are drawn one over the other,
/// sets of parts of which one is seen at a time (eyes, mouths), and clips. All moving numbers stand in one row, its channels.
/// </summary>
public sealed class Skeleton
{
    public const string Ending = ".skeleton";

    // The channels of a bone, one after another; after those of all bones come two for each part.
    public const int Turn = 0;
    public const int MoveX = 1;
    public const int MoveY = 2;
    public const int SizeX = 3;
    public const int SizeY = 4;
    public const int BoneChannels = 5;
    public const int PartAlpha = 0;
    public const int PartLift = 1;
    public const int PartChannels = 2;

    private const int NoBone = -1;

    private static readonly PerWorld<Dictionary<string, Skeleton?>> Known = new(() => new Dictionary<string, Skeleton?>(StringComparer.OrdinalIgnoreCase));

    private readonly Dictionary<string, PuppetClip?> _found = new(StringComparer.Ordinal);

    /// <summary>The whole drawing around the middle of its lower edge.</summary>
    public required Rect Box { get; init; }

    /// <summary>Parents stand before their children.</summary>
    public required Bone[] Bones { get; init; }

    /// <summary>From back to front.</summary>
    public required Part[] Parts { get; init; }

    /// <summary>Names of the sets, and which part of each is seen at rest.</summary>
    public required PartSet[] Sets { get; init; }

    public required PuppetClip[] Clips { get; init; }

    /// <summary>Further names for clips; "*" stands for anything. The first that fits counts.</summary>
    public required (string Pattern, string Clip)[] Names { get; init; }

    internal int ChannelCount => Bones.Length * BoneChannels + Parts.Length * PartChannels;

    public static Skeleton? Of(string name)
    {
        if (Known.Value.TryGetValue(name, out Skeleton? known))
            return known;
        Skeleton? read = Assets.Exists(name + Ending) ? Read(new BinaryReader(new MemoryStream(Assets.Bytes(name + Ending)))) : null;
        if (read is null)
            Log.Content(nameof(Puppet), $"there is no skeleton \"{name}\"");
        Known.Value.Add(name, read);
        return read;
    }

    /// <summary>The clip of this name, or the one that a pattern gives it.</summary>
    public PuppetClip? Clip(string name)
    {
        if (_found.TryGetValue(name, out PuppetClip? found))
            return found;
        found = Array.Find(Clips, clip => clip.Name == name);
        if (found is null && Array.Find(Names, row => Fits(name, row.Pattern)) is { Clip: { } other })
            found = Array.Find(Clips, clip => clip.Name == other);
        _found.Add(name, found);
        return found;
    }

    public int BoneIndex(string name) => Array.FindIndex(Bones, bone => bone.Name == name);

    public void Write(BinaryWriter writer)
    {
        foreach (float edge in (ReadOnlySpan<float>)[Box.Min.X, Box.Min.Y, Box.Max.X, Box.Max.Y])
            writer.Write(edge);
        writer.Write(Bones.Length);
        foreach (Bone bone in Bones)
        {
            writer.Write(bone.Name);
            writer.Write(bone.Parent);
            writer.Write(bone.Pivot.X);
            writer.Write(bone.Pivot.Y);
        }
        writer.Write(Parts.Length);
        foreach (Part part in Parts)
        {
            writer.Write(part.Name);
            writer.Write(part.Bone);
            writer.Write(part.Set);
            writer.Write(part.Sprite);
        }
        writer.Write(Sets.Length);
        foreach (PartSet set in Sets)
        {
            writer.Write(set.Name);
            writer.Write(set.AtRest);
        }
        writer.Write(Clips.Length);
        foreach (PuppetClip clip in Clips)
            clip.Write(writer);
        writer.Write(Names.Length);
        foreach ((string pattern, string clip) in Names)
        {
            writer.Write(pattern);
            writer.Write(clip);
        }
    }

    /// <summary>The channels of a figure at rest.</summary>
    internal float[] AtRest()
    {
        float[] rest = new float[ChannelCount];
        for (int i = 0; i < Bones.Length; i++)
            rest[i * BoneChannels + SizeX] = rest[i * BoneChannels + SizeY] = 1f;
        for (int i = 0; i < Parts.Length; i++)
            rest[Bones.Length * BoneChannels + i * PartChannels + PartAlpha] = 1f;
        return rest;
    }

    private static Skeleton Read(BinaryReader reader)
    {
        var box = new Rect(new Vector2(reader.ReadSingle(), reader.ReadSingle()), new Vector2(reader.ReadSingle(), reader.ReadSingle()));
        return new Skeleton
        {
            Box = box,
            Bones = ReadAll(reader, () => new Bone(reader.ReadString(), reader.ReadInt32(), new Vector2(reader.ReadSingle(), reader.ReadSingle()))),
            Parts = ReadAll(reader, () => new Part(reader.ReadString(), reader.ReadInt32(), reader.ReadInt32(), reader.ReadString())),
            Sets = ReadAll(reader, () => new PartSet(reader.ReadString(), reader.ReadInt32())),
            Clips = ReadAll(reader, () => PuppetClip.Read(reader)),
            Names = ReadAll(reader, () => (reader.ReadString(), reader.ReadString())),
        };
    }

    private static T[] ReadAll<T>(BinaryReader reader, Func<T> readOne)
    {
        var all = new T[reader.ReadInt32()];
        for (int i = 0; i < all.Length; i++)
            all[i] = readOne();
        return all;
    }

    private static bool Fits(ReadOnlySpan<char> name, ReadOnlySpan<char> pattern)
    {
        int star = pattern.IndexOf('*');
        return star < 0
            ? name.SequenceEqual(pattern)
            : name.Length >= pattern.Length - 1 && name.StartsWith(pattern[..star]) && name.EndsWith(pattern[(star + 1)..]);
    }

    /// <param name="Parent">Index of the bone that carries it; -1 for none.</param>
    /// <param name="Pivot">From the middle of the drawing's lower edge; y grows upwards.</param>
    public readonly record struct Bone(string Name, int Parent, Vector2 Pivot)
    {
        public bool HasParent => Parent != NoBone;
    }

    /// <param name="Set">Index of the set to which it belongs; -1 for a part that is always seen.</param>
    /// <param name="Sprite">As large as the whole drawing, so that all parts lie in their places.</param>
    public readonly record struct Part(string Name, int Bone, int Set, string Sprite);

    /// <param name="AtRest">Index of the part that is seen when no clip says another.</param>
    public readonly record struct PartSet(string Name, int AtRest);
}
