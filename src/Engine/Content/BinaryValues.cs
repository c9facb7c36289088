using System.Numerics;

namespace Engine;

/// <summary>Writes and reads the values in built content.</summary>
public static class BinaryValues
{
    public static void Write(this BinaryWriter writer, Vector2 value)
    {
        writer.Write(value.X);
        writer.Write(value.Y);
    }

    public static void Write(this BinaryWriter writer, Vector4 value)
    {
        for (int i = 0; i < 4; i++)
            writer.Write(value[i]);
    }

    public static Vector2 ReadVector2(this BinaryReader reader) => new(reader.ReadSingle(), reader.ReadSingle());

    public static Vector4 ReadVector4(this BinaryReader reader) => new(reader.ReadVector2(), reader.ReadSingle(), reader.ReadSingle());

    public static void WriteAll<T>(this BinaryWriter writer, T[] all, Action<T> writeOne)
    {
        writer.Write(all.Length);
        Array.ForEach(all, writeOne);
    }

    public static T[] ReadAll<T>(this BinaryReader reader, Func<T> readOne)
    {
        var all = new T[reader.ReadInt32()];
        for (int i = 0; i < all.Length; i++)
            all[i] = readOne();
        return all;
    }
}
