using Raylib_cs;

namespace Quennarvolt.Platform.Desktop.Rendering;

/// <summary>How new pixels meet those that are there. Choose it first: the library then forgets the shader in use.</summary>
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

    /// <summary>Over, for colours that are already multiplied with their alpha.</summary>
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
