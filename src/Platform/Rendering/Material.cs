using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Platform.Rendering;

/// <summary>What a surface is made of.</summary>
public enum Shading
{
    /// <summary>A solid surface in the light of its place. Parts with an alpha below 1 glow.</summary>
    Lit,

    /// <summary>A solid surface that moves in waves and lies flat.</summary>
    Water,

    /// <summary>A solid surface that stands for a liquid. "_WobbleX" and "_WobbleZ" lean it: how much it rises along each axis.</summary>
    Liquid,

    /// <summary>Pure light that is added to what is behind: beams and holograms.</summary>
    Light,

    /// <summary>A bubble of light, strongest at its rim. "_ShieldFlash" and "_ShieldFade" (0 to 1) make it show.</summary>
    Shield,
}

/// <summary>
/// How a surface is drawn. Shared between renderers; compare by identity. Values that all solid surfaces know:
/// "_HSV_H" turns the hue by degrees, "_ShieldFlash" (0 to 1) whitens, "_EmissiveColour" colours what glows,
/// "_RevealAmount" (0 to 1) builds the model up from below, "_ShaderStepValue" (0 to 1) moves the texture along. In
/// pictures, "_OutlineWidth" draws a line around the model, as wide as so many hundred thousandths of the picture's height.
/// </summary>
public class Material(string name, Shading shading = Shading.Lit) : ShaderValues
{
    public string Name { get; } = name;

    public Shading Shading { get; } = shading;

    public Texture? Texture { get; set; }

    public Color Tint { get; set; } = Color.White;

    public Material Copy()
    {
        var copy = new Material(Name, Shading) { Texture = Texture, Tint = Tint };
        CopyTo(copy);
        return copy;
    }
}
