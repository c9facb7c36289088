using System.Numerics;
using System.Reflection;
using System.Text;
using Raylib_cs;

namespace Desktop;

/// <summary>A shader from the files beside this one, with the places of its settings.</summary>
internal sealed unsafe class ShaderProgram
{
    private readonly uint _id;
    private readonly Dictionary<string, int> _places = [];

    public ShaderProgram(string vertex, string fragment)
    {
        fixed (byte* vertexText = Source(vertex), fragmentText = Source(fragment))
            _id = Rlgl.LoadShaderCode((sbyte*)vertexText, (sbyte*)fragmentText);
        if (_id == 0 || _id == Rlgl.GetShaderIdDefault())
            throw new InvalidOperationException($"This machine's graphics cannot run {fragment}.");
    }

    public void Use() => Rlgl.EnableShader(_id);

    public void Set(string name, float value) => Rlgl.SetUniform(Place(name), &value, (int)ShaderUniformDataType.Float, 1);

    public void Set(string name, int value) => Rlgl.SetUniform(Place(name), &value, (int)ShaderUniformDataType.Int, 1);

    public void Set(string name, Vector2 value) => Rlgl.SetUniform(Place(name), &value, (int)ShaderUniformDataType.Vec2, 1);

    public void Set(string name, Vector4 value) => Rlgl.SetUniform(Place(name), &value, (int)ShaderUniformDataType.Vec4, 1);

    private static byte[] Source(string name)
    {
        using Stream file = Assembly.GetExecutingAssembly().GetManifestResourceStream(name)!;
        using var text = new StreamReader(file);
        return Encoding.UTF8.GetBytes(text.ReadToEnd() + '\0');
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
