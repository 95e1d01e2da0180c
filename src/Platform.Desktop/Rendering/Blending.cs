using Raylib_cs;

namespace Quennarvolt.Platform.Desktop.Rendering;

/// <summary>
/// How new pixels are combined with those that are there. Choose it before the shader: the library then forgets the one in use.
/// </summary>
internal static class Blending
{
    private const int GlOne = 1;
    private const int GlAdd = 0x8006;

    /// <summary>New pixels replace the old ones with their alpha.</summary>
    public static void Off() => Rlgl.DisableColorBlend();

    public static void Over()
    {
        Rlgl.EnableColorBlend();
        Rlgl.SetBlendMode(BlendMode.Alpha);
    }

    /// <summary>Lays new pixels over the old ones. Their colours are already multiplied with their alpha.</summary>
    public static void OverPremultiplied()
    {
        Rlgl.EnableColorBlend();
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
    }

    public static void Add()
    {
        Rlgl.EnableColorBlend();
        Rlgl.SetBlendFactors(GlOne, GlOne, GlAdd);
        Rlgl.SetBlendMode(BlendMode.Custom);
    }
}
