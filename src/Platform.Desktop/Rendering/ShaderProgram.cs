using System.Numerics;
using System.Text;
using Raylib_cs;

namespace Quennarvolt.Platform.Desktop.Rendering;

/// <summary>A compiled pair of shaders from this assembly's files.</summary>
internal sealed unsafe class ShaderProgram
{
    private readonly uint _id;
    private readonly Dictionary<string, int> _places = [];

    /// <param name="fragmentFiles">Joined to one shader: what several share comes first.</param>
    /// <param name="shared">Comes before both.</param>
    /// <param name="defines">For #if in the files.</param>
    public ShaderProgram(string vertexFile, string[] fragmentFiles, IEnumerable<string>? defines = null, string? shared = null)
    {
        string head = "#version 330\n" + string.Concat((defines ?? []).Select(define => $"#define {define}\n")) + (shared is null ? "" : Read(shared));
        fixed (byte* vertexCode = Encoding.UTF8.GetBytes(head + Read(vertexFile) + '\0'))
        fixed (byte* fragmentCode = Encoding.UTF8.GetBytes(head + string.Concat(fragmentFiles.Select(Read)) + '\0'))
            _id = Rlgl.LoadShaderCode((sbyte*)vertexCode, (sbyte*)fragmentCode);
        if (_id == 0 || _id == Rlgl.GetShaderIdDefault())
            throw new InvalidOperationException($"The shaders {vertexFile} and {fragmentFiles[^1]} don't compile on this machine");
    }

    /// <summary>Values can only be set while the program is in use.</summary>
    public void Use() => Rlgl.EnableShader(_id);

    public void Set(string name, float value) => Rlgl.SetUniform(PlaceOf(name), &value, (int)ShaderUniformDataType.Float, 1);

    public void Set(string name, bool value) => Set(name, value ? 1f : 0f);

    public void Set(string name, Vector2 value) => Rlgl.SetUniform(PlaceOf(name), &value, (int)ShaderUniformDataType.Vec2, 1);

    public void Set(string name, Vector3 value) => Rlgl.SetUniform(PlaceOf(name), &value, (int)ShaderUniformDataType.Vec3, 1);

    public void Set(string name, Color value) => Rlgl.SetUniform(PlaceOf(name), &value, (int)ShaderUniformDataType.Vec4, 1);

    public void Set(string name, in Matrix4x4 value) => Rlgl.SetUniformMatrix(PlaceOf(name), Matrix4x4.Transpose(value));

    public void SetTexture(string name, uint texture, int slot)
    {
        Rlgl.ActiveTextureSlot(slot);
        Rlgl.EnableTexture(texture);
        Rlgl.SetUniform(PlaceOf(name), &slot, (int)ShaderUniformDataType.Int, 1);
        Rlgl.ActiveTextureSlot(0);
    }

    private static string Read(string file)
    {
        using var reader = new StreamReader(typeof(ShaderProgram).Assembly.GetManifestResourceStream(file)!);
        return reader.ReadToEnd();
    }

    private int PlaceOf(string name)
    {
        if (_places.TryGetValue(name, out int place))
            return place;
        fixed (byte* bytes = Encoding.UTF8.GetBytes(name + '\0'))
            place = Rlgl.GetLocationUniform(_id, (sbyte*)bytes);
        return _places[name] = place;
    }
}
