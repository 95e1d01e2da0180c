using Quennarvolt.Platform.Hosting;
using Silk.NET.OpenGL;

namespace Quennarvolt.Platform.Desktop.Rendering;

/// <summary>What OpenGL says about the machine; asked once the window is open.</summary>
internal static unsafe class GraphicsDriver
{
    private const GetPName MaxSparseTextureSize = (GetPName)0x9198;

    /// <summary>
    /// OpenGL's numbers for two questions about memory: all that the card has, and what is free for textures. Each driver knows one of
    /// them, or none. Answers are kilobytes.
    /// </summary>
    private static readonly GetPName[] MemoryQuestions = [(GetPName)0x9048, (GetPName)0x87FC];

    private static readonly string[] SoftwareRenderers = ["llvmpipe", "softpipe", "swrast", "SwiftShader", "GDI Generic"];

    /// <summary>The processor draws instead of a graphics card. A driver that doesn't tell its name counts as a card.</summary>
    public static bool IsSoftware => Array.Exists(SoftwareRenderers, Name.Contains);

    public static string Name => Gl.GetStringS(StringName.Renderer);

    public static GraphicsDetails Details =>
        new(
            Gl.GetStringS(StringName.Vendor),
            Gl.GetStringS(StringName.Version),
            Gl.GetStringS(StringName.ShadingLanguageVersion),
            AskNumber(GetPName.MaxTextureSize),
            AskNumber(GetPName.MaxDrawBuffers),
            HasComputeShaders: AskNumber(GetPName.MaxComputeWorkGroupInvocations) > 0,
            HasSparseTextures: AskNumber(MaxSparseTextureSize) > 0
        );

    /// <summary>Memory of the graphics card in megabytes; 0 when it has none or its driver doesn't tell.</summary>
    public static int Memory
    {
        get
        {
            if (IsSoftware)
                return 0;
            return Array.ConvertAll(MemoryQuestions, AskNumber).FirstOrDefault(static kilobytes => kilobytes > 0) >> 10;
        }
    }

    /// <summary>Frees the driver's shader compiler, which takes megabytes. It comes back by itself for the next shader.</summary>
    public static void ReleaseCompiler()
    {
        if (Gl.Context.TryGetProcAddress("glReleaseShaderCompiler", out _))
            Gl.ReleaseShaderCompiler();
    }

    /// <summary>Asks the driver for a number; 0 for a question that it doesn't know.</summary>
    private static int AskNumber(GetPName question)
    {
        // Some questions have up to four answers, of which the first counts.
        int* answers = stackalloc int[4];
        *answers = 0;
        Gl.GetInteger(question, answers);
        return *answers;
    }
}
