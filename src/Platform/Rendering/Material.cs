using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Platform.Rendering;

/// <summary>What a surface is made of.</summary>
public enum Shading
{
    /// <summary>A solid surface in the light of its place. Parts with an alpha below 1 glow.</summary>
    Lit,

    /// <summary>A solid surface that moves in waves and lies flat.</summary>
    Water,

    /// <summary>A solid surface that stands for a liquid. <see cref="ShaderProperty.WobbleX"/> and <see cref="ShaderProperty.WobbleZ"/> lean it.</summary>
    Liquid,

    /// <summary>Pure light that is added to what is behind: beams and holograms.</summary>
    Light,

    /// <summary>A bubble of light, strongest at its rim. <see cref="ShaderProperty.Flash"/> and <see cref="ShaderProperty.Fade"/> make it show.</summary>
    Shield,
}

/// <summary>How a surface is drawn. Shared between renderers; compare by identity. <see cref="ShaderProperty"/> lists what else changes it.</summary>
public class Material : ShaderValues
{
    public Material(string name, Shading shading = Shading.Lit)
    {
        (Name, Shading) = (name, shading);
        LoadedAssets.Add(this);
    }

    public string Name { get; }

    public Shading Shading { get; }

    public Texture? Texture { get; set; }

    public Color Tint { get; set; } = Color.White;

    public Material Copy()
    {
        var copy = new Material(Name, Shading) { Texture = Texture, Tint = Tint };
        CopyTo(copy);
        return copy;
    }
}
