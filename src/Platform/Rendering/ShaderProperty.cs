using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Platform.Rendering;

/// <summary>
/// The values that change how a material looks, in the material itself or for one renderer. They go by numbers, which names get when they
/// are first asked for and keep for the whole run.
/// </summary>
public static class ShaderProperty
{
    [NeedsNoReset]
    private static readonly Dictionary<string, int> Ids = [];

    /// <summary>Angle in degrees by which the hue is turned.</summary>
    public static readonly int Hue = Id("_HSV_H");

    /// <summary>How white a solid surface is, or how strongly a bubble of light shines, 0 to 1.</summary>
    public static readonly int Flash = Id("_ShieldFlash");

    /// <summary>How much of a bubble of light is seen without a flash, 0 to 1.</summary>
    public static readonly int Fade = Id("_ShieldFade");

    /// <summary>Colour of the parts that glow.</summary>
    public static readonly int Glow = Id("_EmissiveColour");

    /// <summary>How far the model is built up from below, 0 to 1.</summary>
    public static readonly int Reveal = Id("_RevealAmount");

    /// <summary>How far the texture has moved along, 0 to 1.</summary>
    public static readonly int TextureStep = Id("_ShaderStepValue");

    /// <summary>In pictures: width of a line around the model, in hundred thousandths of the picture's height.</summary>
    public static readonly int Outline = Id("_OutlineWidth");

    /// <summary>How much the surface of a liquid rises along the x axis.</summary>
    public static readonly int WobbleX = Id("_WobbleX");

    /// <summary>How much the surface of a liquid rises along the z axis.</summary>
    public static readonly int WobbleZ = Id("_WobbleZ");

    public static int Id(string name)
    {
        lock (Ids)
        {
            if (!Ids.TryGetValue(name, out int id))
                Ids[name] = id = Ids.Count;
            return id;
        }
    }
}
