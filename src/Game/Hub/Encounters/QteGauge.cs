using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Hub.Encounters;

/// <summary>
/// The path of the marker around a duel's button, from the lower right over the top to the lower left, with its good parts.
/// </summary>
public sealed class QteGauge : Component
{
    /// <summary>Length of the path in turns.</summary>
    public const float Sweep = 254 / 360f;

    /// <summary>Where the path begins, in turns clockwise from the top.</summary>
    public const float Start = 127 / 360f;

    public Ring TimeLeft = null!;
    public Ring Great = null!;
    public Ring Perfect = null!;
    public InterfaceRect Marker = null!;

    /// <summary>What shows while a shot is worth more: a glow around the path, and another face of the button.</summary>
    public SceneObject[] Golden = [];

    /// <summary>The visible part of the marker, which has another colour meanwhile.</summary>
    public Graphic Pointer = null!;
    public Color PointerColorGreat;

    /// <param name="duration">Time for the whole path, in the same seconds as the parts.</param>
    public void SetSweetSpots(Range great, Range perfect, float duration)
    {
        SetPart(Great, great, duration);
        SetPart(Perfect, perfect, duration);
        SetTime(0);
    }

    /// <param name="time">Share of the path that the marker has done.</param>
    public void SetTime(float time)
    {
        SetPart(TimeLeft, new Range(time, 1), duration: 1);
        Marker.LocalRotation = Rotations.Euler(0, 0, (Sweep * time - Start) * 360);
    }

    /// <param name="isGreat">Whether a shot at this moment is worth more.</param>
    public void SetFrameColor(bool isGreat)
    {
        foreach (var part in Golden)
            part.SetActiveIfChanged(isGreat);
        Pointer.Color = isGreat ? PointerColorGreat : Color.White;
    }

    private static void SetPart(Ring ring, Range part, float duration) =>
        (ring.Start, ring.Amount) = (Start - Sweep * part.Max / duration, Sweep * part.Length / duration);
}
