using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Content.Art.Painting;

/// <summary>Smooth random heights over a plane, 0 to 1, the same in every run.</summary>
public static class Noise
{
    public static float At(float x, float z)
    {
        int column = (int)MathF.Floor(x);
        int row = (int)MathF.Floor(z);
        x = Scalars.SmoothStep(x - column);
        z = Scalars.SmoothStep(z - row);
        float near = float.Lerp(ValueAt(column, row), ValueAt(column + 1, row), x);
        float far = float.Lerp(ValueAt(column, row + 1), ValueAt(column + 1, row + 1), x);
        return float.Lerp(near, far, z);
    }

    /// <summary>Several layers of noise, each half as strong and twice as fine as the one before.</summary>
    public static float Layered(float x, float z, int layers = 5)
    {
        float sum = 0;
        float strength = 0.5f;
        for (int i = 0; i < layers; i++)
        {
            sum += strength * At(x, z);
            x = x * 2.03f + 17;
            z = z * 2.03f + 5;
            strength *= 0.5f;
        }
        return sum;
    }

    /// <summary>The random value at whole coordinates, also for drawings that need some chance and look the same in every run.</summary>
    public static float ValueAt(int column, int row)
    {
        uint mixed = (uint)(column * 374761393 + row * 668265263);
        mixed = (mixed ^ (mixed >> 13)) * 1274126177;
        return ((mixed ^ (mixed >> 16)) & 0xffff) / 65535f;
    }
}
