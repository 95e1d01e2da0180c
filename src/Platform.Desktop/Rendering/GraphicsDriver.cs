using System.Runtime.InteropServices;
using Raylib_cs;

namespace Quennarvolt.Platform.Desktop.Rendering;

/// <summary>What OpenGL says about the machine; asked once the window is open.</summary>
internal static unsafe class GraphicsDriver
{
    private const int RendererName = 0x1F01;

    /// <summary>In kilobytes. Each driver knows one of the two questions, or none: all that there is, and what is free for textures.</summary>
    private static readonly int[] MemoryQuestions = [0x9048, 0x87FC];

    private static readonly string[] SoftwareRenderers = ["llvmpipe", "softpipe", "swrast", "SwiftShader", "GDI Generic"];

    /// <summary>The processor draws. A driver that doesn't tell its name counts as a graphics card.</summary>
    public static bool IsSoftware => Array.Exists(SoftwareRenderers, Name.Contains);

    public static string Name =>
        Find("glad_glGetString") is var getString and not 0
            ? Marshal.PtrToStringUTF8(((delegate* unmanaged<int, nint>)getString)(RendererName)) ?? ""
            : "";

    /// <summary>Of the graphics card, in megabytes; 0 when it has none or its driver doesn't tell.</summary>
    public static int Memory
    {
        get
        {
            if (IsSoftware || Find("glad_glGetIntegerv") is not (var getNumbers and not 0))
                return 0;
            // The second question has four answers, the first of which counts. One that the driver doesn't know leaves them at 0.
            int* answers = stackalloc int[4];
            foreach (int question in MemoryQuestions)
            {
                *answers = 0;
                ((delegate* unmanaged<int, int*, void>)getNumbers)(question, answers);
                if (*answers > 0)
                    return *answers >> 10;
            }
            return 0;
        }
    }

    /// <summary>What the driver compiles shaders with takes megabytes. It comes back by itself for the next shader.</summary>
    public static void ReleaseCompiler()
    {
        if (Find("glad_glReleaseShaderCompiler") is var release and not 0)
            ((delegate* unmanaged<void>)release)();
    }

    /// <summary>OpenGL's functions, as the window library has found them.</summary>
    private static nint Find(string function) =>
        NativeLibrary.TryLoad(Raylib.NativeLibName, typeof(Raylib).Assembly, null, out nint raylib)
        && NativeLibrary.TryGetExport(raylib, function, out nint place)
            ? *(nint*)place
            : 0;
}
