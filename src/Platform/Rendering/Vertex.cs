using System.Numerics;
using System.Runtime.InteropServices;

namespace Quennarvolt.Platform.Rendering;

/// <summary>A corner of a mesh, packed as the renderer draws it: a place has hundreds of thousands.</summary>
[StructLayout(LayoutKind.Sequential)]
public record struct Vertex
{
    public Vector3 Position;
    private short _normalX;
    private short _normalY;
    private short _normalZ;
    private byte _gloss;
    private byte _metal;
    public Vector2 Uv;

    /// <summary>Bytes in memory order R, G, B, A: alpha 255 is plain, less glows.</summary>
    public uint Color;

    /// <summary>Direction of length 1.</summary>
    public Vector3 Normal
    {
        readonly get => new Vector3(_normalX, _normalY, _normalZ) / short.MaxValue;
        set
        {
            var scaled = Vector3.Round(value * short.MaxValue);
            (_normalX, _normalY, _normalZ) = ((short)scaled.X, (short)scaled.Y, (short)scaled.Z);
        }
    }

    public Finish Surface
    {
        readonly get => new(_gloss / (float)byte.MaxValue, _metal / (float)byte.MaxValue);
        set => (_gloss, _metal) = ((byte)MathF.Round(value.Gloss * byte.MaxValue), (byte)MathF.Round(value.Metal * byte.MaxValue));
    }
}
