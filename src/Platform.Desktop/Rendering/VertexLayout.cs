using Raylib_cs;

namespace Quennarvolt.Platform.Desktop.Rendering;

/// <summary>Tells the graphics card where each shader input stands in a vertex.</summary>
internal static class VertexLayout
{
    /// <summary>In the order of the inputs' locations; colours are bytes, all else floats that follow each other.</summary>
    public static void Describe(int size, params ReadOnlySpan<(int Count, bool IsColor)> inputs)
    {
        int offset = 0;
        for (int i = 0; i < inputs.Length; i++)
        {
            var (count, isColor) = inputs[i];
            Rlgl.SetVertexAttribute((uint)i, count, isColor ? Rlgl.UNSIGNED_BYTE : Rlgl.FLOAT, isColor, size, offset);
            Rlgl.EnableVertexAttribute((uint)i);
            offset += isColor ? count : count * sizeof(float);
        }
    }
}
