using System.Numerics;
using System.Reflection;
using System.Text;
using Raylib_cs;

namespace Desktop;

/// <summary>A shader from the folder Shaders, with the locations of its uniforms.</summary>
internal sealed unsafe class ShaderProgram
{
    private const string Version = "#version 330\n";

    private readonly uint _id;
    private readonly Dictionary<string, int> _locations = [];

    /// <param name="variant">Defined when the shader is compiled, for #ifdef.</param>
    public ShaderProgram(string vertex, string fragment, string variant = "PLAIN")
    {
        fixed (byte* vertexText = Source(vertex, variant), fragmentText = Source(fragment, variant))
            _id = Rlgl.LoadShaderCode((sbyte*)vertexText, (sbyte*)fragmentText);
        if (_id == 0 || _id == Rlgl.GetShaderIdDefault())
            throw new PlatformNotSupportedException($"The graphics driver cannot compile {fragment}.");
    }

    public void Use() => Rlgl.EnableShader(_id);

    public void Set(string name, float value) => Rlgl.SetUniform(Location(name), &value, (int)ShaderUniformDataType.Float, 1);

    public void Set(string name, int value) => Rlgl.SetUniform(Location(name), &value, (int)ShaderUniformDataType.Int, 1);

    public void Set(string name, Vector2 value) => Rlgl.SetUniform(Location(name), &value, (int)ShaderUniformDataType.Vec2, 1);

    public void Set(string name, Vector3 value) => Rlgl.SetUniform(Location(name), &value, (int)ShaderUniformDataType.Vec3, 1);

    public void Set(string name, Vector4 value) => Rlgl.SetUniform(Location(name), &value, (int)ShaderUniformDataType.Vec4, 1);

    public void Set(string name, ReadOnlySpan<Vector2> values)
    {
        fixed (Vector2* first = values)
            Rlgl.SetUniform(Location(name), first, (int)ShaderUniformDataType.Vec2, values.Length);
    }

    /// <summary>Binds a texture to a slot for the shader to sample.</summary>
    public void SetTexture(string name, int slot, uint texture)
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

    private int Location(string name)
    {
        if (_locations.TryGetValue(name, out int location))
            return location;
        fixed (byte* text = Encoding.UTF8.GetBytes(name + '\0'))
            location = Rlgl.GetLocationUniform(_id, (sbyte*)text);
        _locations.Add(name, location);
        return location;
    }
}
