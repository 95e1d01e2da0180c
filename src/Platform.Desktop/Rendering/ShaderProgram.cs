using System.Diagnostics;
using System.Numerics;
using System.Text;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Objects;
using Raylib_cs;

namespace Quennarvolt.Platform.Desktop.Rendering;

/// <summary>A pair of shaders from this assembly's files, compiled when first used: each takes a megabyte or more.</summary>
/// <param name="fragmentFiles">Joined to one shader. What several shaders share comes first.</param>
/// <param name="defines">Names that #if finds defined in the files.</param>
/// <param name="shared">A file that comes before both shaders.</param>
internal sealed unsafe class ShaderProgram(string vertexFile, string[] fragmentFiles, IEnumerable<string>? defines = null, string? shared = null)
    : IDisposable
{
    private static readonly TimeSpan CompilerPatience = TimeSpan.FromSeconds(3);

    /// <summary>When a shader was last compiled; null once the compiler is released.</summary>
    [NeedsNoReset]
    private static long? _lastCompilation;

    private readonly string _name = string.Join(' ', defines?.Prepend(fragmentFiles[^1]) ?? [fragmentFiles[^1]]);
    private readonly Dictionary<string, int> _places = [];
    private uint _id;

    /// <summary>Frees the shader compiler, unless it was used just now. To be called now and then.</summary>
    public static void ReleaseCompiler()
    {
        if (_lastCompilation is not { } last || Stopwatch.GetElapsedTime(last) < CompilerPatience)
            return;
        GraphicsDriver.ReleaseCompiler();
        _lastCompilation = null;
    }

    /// <summary>Values can only be set while the program is in use.</summary>
    public void Use()
    {
        if (_id == 0)
        {
            _id = Compile();
            LoadedShaders.Add(_name);
        }
        Rlgl.EnableShader(_id);
    }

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

    /// <summary>Frees the program. The next use compiles it again.</summary>
    public void Dispose()
    {
        Rlgl.UnloadShaderProgram(_id);
        LoadedShaders.Remove(_name);
        _id = 0;
        _places.Clear();
    }

    private uint Compile()
    {
        string head = "#version 330\n" + string.Concat((defines ?? []).Select(define => $"#define {define}\n")) + (shared is null ? "" : Read(shared));
        uint id;
        fixed (byte* vertexCode = Encoding.UTF8.GetBytes(head + Read(vertexFile) + '\0'))
        fixed (byte* fragmentCode = Encoding.UTF8.GetBytes(head + string.Concat(fragmentFiles.Select(Read)) + '\0'))
            id = Rlgl.LoadShaderCode((sbyte*)vertexCode, (sbyte*)fragmentCode);
        _lastCompilation = Stopwatch.GetTimestamp();
        return id != 0 && id != Rlgl.GetShaderIdDefault()
            ? id
            : throw new InvalidOperationException($"The shaders {vertexFile} and {fragmentFiles[^1]} don't compile on this machine");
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
