using Silk.NET.OpenGL;

namespace Quennarvolt.Platform.Desktop.Rendering;

/// <summary>Numbers as they lie in a vertex. Bytes reach the shader as 0 to 1, shorts as -1 to 1.</summary>
internal enum VertexNumber
{
    Byte = VertexAttribPointerType.UnsignedByte,
    Short = VertexAttribPointerType.Short,
    Float = VertexAttribPointerType.Float,
}

/// <summary>Tells the graphics card where each shader input stands in a vertex.</summary>
internal static class VertexLayout
{
    /// <summary>Describes the inputs in the order of their locations. They follow each other without gaps.</summary>
    public static void Describe(int size, params ReadOnlySpan<(int Count, VertexNumber Kind)> inputs)
    {
        int offset = 0;
        for (int i = 0; i < inputs.Length; i++)
        {
            var (count, kind) = inputs[i];
            Gl.VertexAttribPointer((uint)i, count, (VertexAttribPointerType)kind, kind != VertexNumber.Float, (uint)size, offset);
            Gl.EnableVertexAttribArray((uint)i);
            offset += count * SizeOf(kind);
        }
    }

    private static int SizeOf(VertexNumber kind) =>
        kind switch
        {
            VertexNumber.Byte => sizeof(byte),
            VertexNumber.Short => sizeof(short),
            _ => sizeof(float),
        };
}
