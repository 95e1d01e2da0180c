using System.Runtime.InteropServices;
using Raylib_cs;

namespace Quennarvolt.Platform.Desktop.Rendering;

/// <summary>What OpenGL says about the machine; asked once the window is open.</summary>
internal static unsafe class GraphicsDriver
{
    private const int RendererName = 0x1F01;

    private static readonly string[] SoftwareRenderers = ["llvmpipe", "softpipe", "swrast", "SwiftShader", "GDI Generic"];

    /// <summary>The processor draws. A driver that doesn't tell its name counts as a graphics card.</summary>
    public static bool IsSoftware => Array.Exists(SoftwareRenderers, Name.Contains);

    private static string Name =>
        Find("glGetString") is var getString and not 0
            ? Marshal.PtrToStringUTF8(((delegate* unmanaged<int, nint>)getString)(RendererName)) ?? ""
            : "";

    /// <summary>Gives back what compiling shaders took. The next one finds it missing and takes a little longer.</summary>
    public static void ReleaseCompiler()
    {
        if (Find("glReleaseShaderCompiler") is var release and not 0)
            ((delegate* unmanaged<void>)release)();
    }

    /// <summary>A function that the window library loaded but doesn't offer; 0 when the driver has none.</summary>
    private static nint Find(string function) =>
        NativeLibrary.TryLoad(Raylib.NativeLibName, typeof(Raylib).Assembly, null, out nint raylib)
        && NativeLibrary.TryGetExport(raylib, $"glad_{function}", out nint place)
            ? *(nint*)place
            : 0;
}
