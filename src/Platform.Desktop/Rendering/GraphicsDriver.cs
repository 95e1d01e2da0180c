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

    public static string Name
    {
        get
        {
            if (
                !NativeLibrary.TryLoad(Raylib.NativeLibName, typeof(Raylib).Assembly, null, out nint raylib)
                || !NativeLibrary.TryGetExport(raylib, "glad_glGetString", out nint getString)
            )
                return "";
            return Marshal.PtrToStringUTF8((*(delegate* unmanaged<int, nint>*)getString)(RendererName)) ?? "";
        }
    }
}
