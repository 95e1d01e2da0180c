using System.Numerics;

namespace Quennarvolt.Platform.Mathematics;

/// <summary>Red, green, blue and alpha, 0 to 1.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    /// <summary>The axis around which hues turn.</summary>
    private static readonly Vector3 Grey = Vector3.Normalize(Vector3.One);

    public static Color White => new(1, 1, 1);
    public static Color Black => new(0, 0, 0);
    public static Color Clear => new(0, 0, 0, 0);

    /// <summary>A colour written as 0xRRGGBB.</summary>
    public static Color Hex(uint rgb, float alpha = 1) => new((rgb >> 16 & 255) / 255f, (rgb >> 8 & 255) / 255f, (rgb & 255) / 255f, alpha);

    /// <summary>A colour from hue, saturation and value, each 0 to 1.</summary>
    public static Color FromHue(float hue, float saturation = 1, float value = 1)
    {
        float Channel(float shift)
        {
            float k = Scalars.Repeat(shift + hue * 6, 6);
            return value - value * saturation * Math.Clamp(Math.Min(k, 4 - k), 0, 1);
        }
        return new Color(Channel(5), Channel(3), Channel(1));
    }

    public static Color Lerp(Color a, Color b, float factor)
    {
        factor = Scalars.Clamp01(factor);
        return new Color(a.R + (b.R - a.R) * factor, a.G + (b.G - a.G) * factor, a.B + (b.B - a.B) * factor, a.A + (b.A - a.A) * factor);
    }

    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    public Color WithAlpha(float alpha) => this with { A = alpha };

    /// <summary>How bright the colour looks to the eye, 0 to 1.</summary>
    public float Brightness => (R + 2 * G + 0.5f * B) / 3.5f;

    /// <summary>Hue as <see cref="FromHue"/> takes it; 0 for greys.</summary>
    public float Hue => Scalars.Repeat(MathF.Atan2(MathF.Sqrt(3) * (G - B), 2 * R - G - B) / MathF.Tau, 1);

    /// <summary>The same colour further round the rainbow, as pictures and models are painted; 0 to 1 is once around.</summary>
    public Color WithHueTurned(float turns)
    {
        if (turns == 0)
            return this;
        var turned = Vector3.Transform(new Vector3(R, G, B), Quaternion.CreateFromAxisAngle(Grey, turns * MathF.Tau));
        return new Color(MathF.Max(0, turned.X), MathF.Max(0, turned.Y), MathF.Max(0, turned.Z), A);
    }

    /// <summary>Packs the colour as bytes R, G, B, A in memory order.</summary>
    public uint ToRgba()
    {
        static uint Byte(float channel) => (uint)MathF.Round(Scalars.Clamp01(channel) * 255);
        return Byte(R) | Byte(G) << 8 | Byte(B) << 16 | Byte(A) << 24;
    }
}
