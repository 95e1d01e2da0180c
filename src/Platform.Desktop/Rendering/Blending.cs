using Silk.NET.OpenGL;

namespace Quennarvolt.Platform.Desktop.Rendering;

/// <summary>How new pixels are combined with those that are there.</summary>
internal static class Blending
{
    /// <summary>New pixels replace the old ones with their alpha.</summary>
    public static void Off() => Gl.Disable(EnableCap.Blend);

    public static void Over() => Use(BlendingFactor.SrcAlpha, BlendingFactor.OneMinusSrcAlpha);

    /// <summary>Lays new pixels over the old ones. Their colours are already multiplied with their alpha.</summary>
    public static void OverPremultiplied() => Use(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);

    public static void Add() => Use(BlendingFactor.One, BlendingFactor.One);

    private static void Use(BlendingFactor ofNew, BlendingFactor ofOld)
    {
        Gl.Enable(EnableCap.Blend);
        Gl.BlendFunc(ofNew, ofOld);
    }
}
