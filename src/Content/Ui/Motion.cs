using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Content.Ui;

/// <summary>How long things take to move, in seconds, and the curves that they follow.</summary>
public static class Motion
{
    public const float Panel = 0.22f;
    public const float PanelOut = 0.14f;

    /// <summary>How far below its place a panel begins, in design units.</summary>
    public const float Rise = 40;

    public const float Popup = 0.26f;
    public const float PopupOut = 0.14f;

    /// <summary>Seconds in which everything behind a popup gets dark.</summary>
    public const float Dim = 0.16f;

    /// <summary>Seconds from one menu to the next.</summary>
    public const float ScreenChange = 0.32f;

    /// <summary>Seconds from one element of a group to the next.</summary>
    public const float Stagger = 0.04f;

    /// <summary>The scale of something that falls into its place.</summary>
    public static readonly Curve Slam = Easing.CurveOf(Easing.EaseType.EaseInCircle, 3, 1, 0.2f);

    /// <summary>The scale of the one thing that the player shall press now.</summary>
    public static readonly Curve Pulse = new(new CurveKey(0, 1), new CurveKey(0.45f, 1.05f), new CurveKey(0.9f, 1))
    {
        Ends = CurveEnd.Loop,
    };

    /// <summary>The scale of the photo on a card that has just appeared.</summary>
    public static readonly Curve PhotoZoom = Curve.EaseOut(1.5f, 1, 2);

    /// <summary>The scale of something that calls for attention: it grows to a size and back.</summary>
    public static Curve Jump(float size, float seconds) => new(new(0, 1), new(seconds * 0.3f, size), new(seconds, 1));

    /// <summary>The scale of something that comes in larger or smaller, and goes a little too far before it rests.</summary>
    public static Curve Land(float from, float seconds, float delay = 0) =>
        new(new(delay, from), new(delay + seconds * 0.65f, from > 1 ? 0.94f : 1.06f), new(delay + seconds, 1));

    /// <summary>The slope at which a curve begins that gets slower evenly, and is level at its end.</summary>
    public static float SlopeToRest(float way, float seconds) => 2 * way / seconds;

    public static float OutCubic(float progress) => 1 - MathF.Pow(1 - Scalars.Clamp01(progress), 3);

    /// <summary>Comes to rest after overshooting a little.</summary>
    public static float OutBack(float progress, float overshoot = 1.4f)
    {
        float rest = Scalars.Clamp01(progress) - 1;
        return 1 + rest * rest * ((overshoot + 1) * rest + overshoot);
    }
}
