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

    /// <summary>Gloss and metal, each 0 to 1.</summary>
    public Vector2 Surface
    {
        readonly get => new Vector2(_gloss, _metal) / byte.MaxValue;
        set
        {
            var scaled = Vector2.Round(value * byte.MaxValue);
            (_gloss, _metal) = ((byte)scaled.X, (byte)scaled.Y);
        }
    }
}
