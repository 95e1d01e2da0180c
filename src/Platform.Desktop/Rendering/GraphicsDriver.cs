using System.Runtime.InteropServices;
using Quennarvolt.Platform.Hosting;
using static SDL.SDL3;

namespace Quennarvolt.Platform.Desktop.Rendering;

/// <summary>What OpenGL says about the machine; asked once the window is open.</summary>
internal static unsafe class GraphicsDriver
{
    private const int VendorName = 0x1F00;
    private const int RendererName = 0x1F01;
    private const int VersionName = 0x1F02;
    private const int ShaderLanguageName = 0x8B8C;
    private const int MaxTextureSize = 0x0D33;
    private const int MaxDrawBuffers = 0x8824;
    private const int MaxComputeInvocations = 0x90EB;
    private const int MaxSparseTextureSize = 0x9198;

    /// <summary>
    /// OpenGL's numbers for two questions about memory: all that the card has, and what is free for textures. Each driver knows one of
    /// them, or none. Answers are kilobytes.
    /// </summary>
    private static readonly int[] MemoryQuestions = [0x9048, 0x87FC];

    private static readonly string[] SoftwareRenderers = ["llvmpipe", "softpipe", "swrast", "SwiftShader", "GDI Generic"];

    /// <summary>The processor draws instead of a graphics card. A driver that doesn't tell its name counts as a card.</summary>
    public static bool IsSoftware => Array.Exists(SoftwareRenderers, Name.Contains);

    public static string Name => Ask(RendererName);

    public static GraphicsDetails Details =>
        new(
            Ask(VendorName),
            Ask(VersionName),
            Ask(ShaderLanguageName),
            AskNumber(MaxTextureSize),
            AskNumber(MaxDrawBuffers),
            HasComputeShaders: AskNumber(MaxComputeInvocations) > 0,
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
        if (Find("glReleaseShaderCompiler") is var release and not 0)
            ((delegate* unmanaged<void>)release)();
    }

    private static string Ask(int name) =>
        Find("glGetString") is var getString and not 0 ? Marshal.PtrToStringUTF8(((delegate* unmanaged<int, nint>)getString)(name)) ?? "" : "";

    /// <summary>Asks the driver for a number; 0 for a question that it doesn't know.</summary>
    private static int AskNumber(int question)
    {
        if (Find("glGetIntegerv") is not (var getNumbers and not 0))
            return 0;
        // Some questions have up to four answers, of which the first counts.
        int* answers = stackalloc int[4];
        *answers = 0;
        ((delegate* unmanaged<int, int*, void>)getNumbers)(question, answers);
        return *answers;
    }

    /// <summary>Address of one of OpenGL's functions.</summary>
    private static nint Find(string function) => SDL_GL_GetProcAddress(function);
}
