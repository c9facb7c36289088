using System.Numerics;

namespace Engine;

/// <summary>
/// A paper figure as the content builder wrote it: bones that turn on their pivots, parts that are attached to them and drawn one over the other, sets of parts
/// of which one is visible at a time (eyes, mouths), skins and clips. All animated numbers are in one array, its channels.
/// </summary>
public sealed class Skeleton
{
    public const string Extension = ".skeleton";

    // The channels of a bone, one after another. After those of all bones come those of the parts.
    public const int Turn = 0;
    public const int MoveX = 1;
    public const int MoveY = 2;
    public const int SizeX = 3;
    public const int SizeY = 4;
    public const int BoneChannels = 5;

    public const int Red = 0;
    public const int Green = 1;
    public const int Blue = 2;
    public const int Alpha = 3;
    public const int Lift = 4;
    public const int PartChannels = 5;

    private static readonly PerWorld<Dictionary<string, Skeleton>> Cache = new(() => new Dictionary<string, Skeleton>(StringComparer.OrdinalIgnoreCase));

    private readonly Dictionary<string, PuppetClip?> _found = new(StringComparer.Ordinal);

    /// <summary>The whole drawing around the middle of its lower edge.</summary>
    public required Rect Box { get; init; }

    /// <summary>Parents stand before their children.</summary>
    public required Bone[] Bones { get; init; }

    /// <summary>From back to front.</summary>
    public required Part[] Parts { get; init; }

    public PartSet[] Sets { get; init; } = [];

    public Skin[] Skins { get; init; } = [];

    public required PuppetClip[] Clips { get; init; }

    /// <summary>Further names for clips; "*" stands for anything. The first match is used.</summary>
    public (string Pattern, string Clip)[] Names { get; init; } = [];

    /// <summary>Null when there is none of this name, which is reported.</summary>
    public static Skeleton? Of(string name)
    {
        if (Cache.Value.TryGetValue(name, out Skeleton? cached))
            return cached;
        byte[] bytes = Assets.Bytes(name + Extension);
        if (bytes.Length == 0)
            return null;
        cached = Read(new BinaryReader(new MemoryStream(bytes)));
        Cache.Value.Add(name, cached);
        return cached;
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

    public void Write(BinaryWriter writer)
    {
        writer.Write(Box.Min);
        writer.Write(Box.Max);
        writer.WriteAll(Bones, bone =>
        {
            writer.Write(bone.Name);
            writer.Write(bone.Parent);
            writer.Write(bone.Pivot);
        });
        writer.WriteAll(Parts, part =>
        {
            writer.Write(part.Name);
            writer.Write(part.Bone);
            writer.Write(part.Set);
            writer.Write(part.Sprite);
        });
        writer.WriteAll(Sets, set =>
        {
            writer.Write(set.Name);
            writer.Write(set.AtRest);
        });
        writer.WriteAll(Skins, skin =>
        {
            writer.Write(skin.Name);
            writer.WriteAll(skin.Pictures, picture =>
            {
                writer.Write(picture.Part);
                writer.Write(picture.Sprite);
            });
        });
        writer.WriteAll(Clips, clip => clip.Write(writer));
        writer.WriteAll(Names, row =>
        {
            writer.Write(row.Pattern);
            writer.Write(row.Clip);
        });
    }

    /// <summary>The channels of a figure at rest.</summary>
    internal float[] AtRest()
    {
        float[] rest = new float[Bones.Length * BoneChannels + Parts.Length * PartChannels];
        for (int i = 0; i < Bones.Length; i++)
            rest.AsSpan(i * BoneChannels + SizeX, 2).Fill(1f);
        for (int i = 0; i < Parts.Length; i++)
            rest.AsSpan(PartChannel(i), Lift).Fill(1f);
        return rest;
    }

    internal int PartChannel(int part) => Bones.Length * BoneChannels + part * PartChannels;

    private static Skeleton Read(BinaryReader reader) => new()
    {
        Box = new Rect(reader.ReadVector2(), reader.ReadVector2()),
        Bones = reader.ReadAll(() => new Bone(reader.ReadString(), reader.ReadInt32(), reader.ReadVector2())),
        Parts = reader.ReadAll(() => new Part(reader.ReadString(), reader.ReadInt32(), reader.ReadInt32(), reader.ReadString())),
        Sets = reader.ReadAll(() => new PartSet(reader.ReadString(), reader.ReadInt32())),
        Skins = reader.ReadAll(() => new Skin(reader.ReadString(), reader.ReadAll(() => (reader.ReadInt32(), reader.ReadString())))),
        Clips = reader.ReadAll(() => PuppetClip.Read(reader)),
        Names = reader.ReadAll(() => (reader.ReadString(), reader.ReadString())),
    };

    private static bool Fits(ReadOnlySpan<char> name, ReadOnlySpan<char> pattern)
    {
        int star = pattern.IndexOf('*');
        return star < 0
            ? name.SequenceEqual(pattern)
            : name.Length >= pattern.Length - 1 && name.StartsWith(pattern[..star]) && name.EndsWith(pattern[(star + 1)..]);
    }

    /// <param name="Parent">Index of the bone that carries it; -1 for none.</param>
    /// <param name="Pivot">From the middle of the drawing's lower edge; y grows upwards.</param>
    public readonly record struct Bone(string Name, int Parent, Vector2 Pivot);

    /// <param name="Set">Index of the set to which it belongs; -1 for a part that is always seen.</param>
    /// <param name="Sprite">As large as the whole drawing, so that all parts lie in their places.</param>
    public readonly record struct Part(string Name, int Bone, int Set, string Sprite);

    /// <param name="AtRest">Index of the part that is seen when no clip says another.</param>
    public readonly record struct PartSet(string Name, int AtRest);

    /// <param name="Pictures">What differs from the figure's own ones.</param>
    public readonly record struct Skin(string Name, (int Part, string Sprite)[] Pictures);
}
