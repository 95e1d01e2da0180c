using System.Numerics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Game.Ui.Comics;

public enum ComicMotionType
{
    /// <summary>Moves by <see cref="ComicElementMotion.Vector"/>, in design units.</summary>
    Translate,

    /// <summary>
    /// Turns by <see cref="ComicElementMotion.Vector"/>, in degrees around each axis. Around z that is counterclockwise; around the
    /// others the part gets lower or narrower, as a card does that is turned over.
    /// </summary>
    Rotate,

    /// <summary>Goes on turning, in degrees a second.</summary>
    Spin,

    /// <summary>Changes the size, as a share of it.</summary>
    Scale,

    /// <summary>Changes the width, as a share of it.</summary>
    Widen,

    /// <summary>Changes the height, as a share of it.</summary>
    Stretch,

    /// <summary>Fades the part with everything on it.</summary>
    Alpha,

    /// <summary>Fades only the part's own picture. What lies on it stays.</summary>
    PictureAlpha,

    /// <summary>
    /// Loses up to that share of the light at random, as often a second as the x of <see cref="ComicElementMotion.Vector"/> says.
    /// </summary>
    Flicker,

    /// <summary>Shows that share of a picture.</summary>
    Fill,

    /// <summary>Above one half the picture ends at the frame around it. Below, it breaks out of the frame.</summary>
    Mask,

    /// <summary>Plays a <see cref="FrameSeries"/> up to that share of it.</summary>
    Play,

    /// <summary>Places a <see cref="ComicShip"/> on each axis.</summary>
    ShipX,
    ShipY,
    ShipZ,

    /// <summary>Turns a <see cref="ComicShip"/> around each axis, in degrees.</summary>
    ShipTurnX,
    ShipTurnY,
    ShipTurnZ,
}

/// <summary>A value that changes with the time of a comic, or of a screen.</summary>
public sealed record ComicElementMotion(ComicMotionType Type, Curve Curve)
{
    public Vector3 Vector { get; init; }

    public float Delay { get; init; }

    /// <summary>Seconds in which the curve runs from 0 to 1, again and again. With 0 it runs once, in seconds.</summary>
    public float Period { get; init; }

    public float ValueAt(float time) =>
        Period > 0 ? Curve.At(Scalars.Repeat(time, Period) / Period) : Curve.At(Math.Clamp(time - Delay, 0, Curve.EndTime));
}
