using System.Numerics;
using System.Reflection;
using System.Text;
using Raylib_cs;

namespace Desktop;

/// <summary>A shader from the files beside this one, with the places of its settings.</summary>
internal sealed unsafe class ShaderProgram
{
    private const string Version = "#version 330\n";

    private readonly uint _id;
    private readonly Dictionary<string, int> _places = [];

    /// <param name="variant">Defined while the shader is built, for its parts between #ifdef and #endif.</param>
    public ShaderProgram(string vertex, string fragment, string variant = "PLAIN")
    {
        fixed (byte* vertexText = Source(vertex, variant), fragmentText = Source(fragment, variant))
            _id = Rlgl.LoadShaderCode((sbyte*)vertexText, (sbyte*)fragmentText);
        if (_id == 0 || _id == Rlgl.GetShaderIdDefault())
            throw new PlatformNotSupportedException($"This machine's graphics cannot run {fragment}.");
    }

    public void Use() => Rlgl.EnableShader(_id);

    public void Set(string name, float value) => Rlgl.SetUniform(Place(name), &value, (int)ShaderUniformDataType.Float, 1);

    public void Set(string name, int value) => Rlgl.SetUniform(Place(name), &value, (int)ShaderUniformDataType.Int, 1);

    public void Set(string name, Vector2 value) => Rlgl.SetUniform(Place(name), &value, (int)ShaderUniformDataType.Vec2, 1);

    public void Set(string name, Vector3 value) => Rlgl.SetUniform(Place(name), &value, (int)ShaderUniformDataType.Vec3, 1);

    public void Set(string name, Vector4 value) => Rlgl.SetUniform(Place(name), &value, (int)ShaderUniformDataType.Vec4, 1);

    public void Set(string name, ReadOnlySpan<Vector2> values)
    {
        fixed (Vector2* first = values)
            Rlgl.SetUniform(Place(name), first, (int)ShaderUniformDataType.Vec2, values.Length);
    }

    /// <summary>Lets the shader read a texture in this slot.</summary>
    public void Read(string name, int slot, uint texture)
    {
        Set(name, slot);
        Rlgl.ActiveTextureSlot(slot);
        Rlgl.EnableTexture(texture);
    }

    private static byte[] Source(string name, string variant)
    {
        using Stream file = Assembly.GetExecutingAssembly().GetManifestResourceStream(name)!;
        using var text = new StreamReader(file);
        return Encoding.UTF8.GetBytes(text.ReadToEnd().Replace(Version, $"{Version}#define {variant}\n", StringComparison.Ordinal) + '\0');
    }

    private int Place(string name)
    {
        if (_places.TryGetValue(name, out int place))
            return place;
        fixed (byte* text = Encoding.UTF8.GetBytes(name + '\0'))
            place = Rlgl.GetLocationUniform(_id, (sbyte*)text);
        _places.Add(name, place);
        return place;
    }
}
