using System.Numerics;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Game.Ui.Comics;

public enum ComicMotionType
{
    /// <summary>Away from its place by <see cref="ComicElementMotion.Vector"/>, in design units.</summary>
    Translate,

    /// <summary>In degrees, against the clock.</summary>
    Rotate,

    /// <summary>Goes on turning, by so many degrees a second.</summary>
    Spin,

    /// <summary>As a share of its size.</summary>
    Scale,

    /// <summary>The same for its width alone.</summary>
    Widen,

    /// <summary>The same for its height alone.</summary>
    Stretch,
    Alpha,

    /// <summary>Loses up to that share of its light, at random, as often a second as <see cref="ComicElementMotion.Vector"/> has in x.</summary>
    Flicker,

    /// <summary>The part of a picture that is there.</summary>
    Fill,

    /// <summary>Above one half it ends at the frame around it; before, it breaks out.</summary>
    Mask,

    /// <summary>The place of a <see cref="ComicShip"/> on each axis.</summary>
    ShipX,
    ShipY,
    ShipZ,

    /// <summary>How that is turned around each, in degrees.</summary>
    ShipTurnX,
    ShipTurnY,
    ShipTurnZ,
}

/// <summary>A value that changes with the time of a comic, or of a screen.</summary>
public sealed record ComicElementMotion(ComicMotionType Type, Curve Curve)
{
    public Vector2 Vector { get; init; }

    public float Delay { get; init; }

    /// <summary>The curve is run through from 0 to 1 in that time, again and again; 0 for once, in seconds.</summary>
    public float Period { get; init; }

    public float ValueAt(float time) =>
        Period > 0 ? Curve.At(Scalars.Repeat(time, Period) / Period) : Curve.At(Math.Clamp(time - Delay, 0, Curve.EndTime));
}
