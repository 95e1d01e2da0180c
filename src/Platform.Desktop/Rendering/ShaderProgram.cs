using System.Diagnostics;
using System.Numerics;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Statics;
using Silk.NET.OpenGL;

namespace Quennarvolt.Platform.Desktop.Rendering;

/// <summary>A pair of shaders from this assembly's files, compiled when first used: each takes a megabyte or more.</summary>
/// <param name="fragmentFiles">Joined to one shader. What several shaders share comes first.</param>
/// <param name="defines">Names that #if finds defined in the files.</param>
/// <param name="shared">A file that comes before both shaders.</param>
internal sealed class ShaderProgram(string vertexFile, string[] fragmentFiles, IEnumerable<string>? defines = null, string? shared = null)
    : IDisposable
{
    private static readonly TimeSpan CompilerPatience = TimeSpan.FromSeconds(3);

    /// <summary>When a shader was last compiled; null once the compiler is released.</summary>
    [NeedsNoReset]
    private static long? _lastCompilation;

    private readonly string _name = string.Join(' ', defines?.Prepend(fragmentFiles[^1]) ?? [fragmentFiles[^1]]);
    private readonly Dictionary<string, int> _locations = [];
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
        Gl.UseProgram(_id);
    }

    public void Set(string name, float value) => Gl.Uniform1(LocationOf(name), value);

    public void Set(string name, bool value) => Set(name, value ? 1f : 0f);

    public void Set(string name, Vector2 value) => Gl.Uniform2(LocationOf(name), value);

    public void Set(string name, Vector3 value) => Gl.Uniform3(LocationOf(name), value);

    public void Set(string name, Color value) => Gl.Uniform4(LocationOf(name), value.R, value.G, value.B, value.A);

    public void Set(string name, in Matrix4x4 value) => Gl.UniformMatrix4(LocationOf(name), 1, false, in value.M11);

    public void SetTexture(string name, uint texture, int slot)
    {
        Gl.ActiveTexture(TextureUnit.Texture0 + slot);
        Gl.BindTexture(TextureTarget.Texture2D, texture);
        Gl.Uniform1(LocationOf(name), slot);
        Gl.ActiveTexture(TextureUnit.Texture0);
    }

    /// <summary>Frees the program. The next use compiles it again.</summary>
    public void Dispose()
    {
        Gl.DeleteProgram(_id);
        LoadedShaders.Remove(_name);
        _id = 0;
        _locations.Clear();
    }

    private uint Compile()
    {
        string head =
            "#version 330\n"
            + string.Concat((defines ?? []).Select(define => $"#define {define}\n"))
            + (shared is null ? "" : Read(shared));
        uint program = Gl.CreateProgram();
        uint vertexShader = Compile(ShaderType.VertexShader, head + Read(vertexFile));
        uint fragmentShader = Compile(ShaderType.FragmentShader, head + string.Concat(fragmentFiles.Select(Read)));
        Gl.AttachShader(program, vertexShader);
        Gl.AttachShader(program, fragmentShader);
        Gl.LinkProgram(program);
        _lastCompilation = Stopwatch.GetTimestamp();
        if (Gl.GetProgram(program, ProgramPropertyARB.LinkStatus) == 0)
            throw new InvalidOperationException(
                $"The shaders {vertexFile} and {fragmentFiles[^1]} don't work on this machine. "
                    + Gl.GetShaderInfoLog(vertexShader)
                    + Gl.GetShaderInfoLog(fragmentShader)
                    + Gl.GetProgramInfoLog(program)
            );
        // The program doesn't need them any more.
        Gl.DetachShader(program, vertexShader);
        Gl.DetachShader(program, fragmentShader);
        Gl.DeleteShader(vertexShader);
        Gl.DeleteShader(fragmentShader);
        return program;
    }

    private static uint Compile(ShaderType type, string code)
    {
        uint shader = Gl.CreateShader(type);
        Gl.ShaderSource(shader, code);
        Gl.CompileShader(shader);
        return shader;
    }

    private static string Read(string file)
    {
        using var reader = new StreamReader(typeof(ShaderProgram).Assembly.GetManifestResourceStream(file)!);
        return reader.ReadToEnd();
    }

    private int LocationOf(string name)
    {
        if (!_locations.TryGetValue(name, out int location))
            _locations[name] = location = Gl.GetUniformLocation(_id, name);
        return location;
    }
}
