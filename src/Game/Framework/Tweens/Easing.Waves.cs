/*
 * Runs a value from start to max and back, once per cycle, by turning time into a triangle wave
 * between 0 and 1 and handing that to Ease as the time within a duration of 1. ShareOfWave does
 * this for all the overloads, which differ only in the type they blend. The fade scales the share
 * before the curve shapes it, so a curve that isn't linear bends the fade too.
 */
using System.Numerics;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Game.Framework.Tweens;

/// <summary>
/// Curves that go to the maximum and back to the start several times. Each way has the shape of the curve. After the duration
/// they go on.
/// </summary>
public static partial class Easing
{
    public enum WaveFade
    {
        None = 0,
        In = 1,
        Out = 2,
        InOut = 3,
    }

    public static float Wave(
        EaseType easing,
        float time,
        float duration,
        float start,
        float max,
        int cycles = 1,
        WaveFade fade = WaveFade.None
    ) => Ease(easing, ShareOfWave(time, duration, cycles, fade), 1, start, max);

    public static Vector2 Wave(
        EaseType easing,
        float time,
        float duration,
        Vector2 start,
        Vector2 max,
        int cycles = 1,
        WaveFade fade = WaveFade.None
    ) => Ease(easing, ShareOfWave(time, duration, cycles, fade), 1, start, max);

    public static Vector3 Wave(
        EaseType easing,
        float time,
        float duration,
        Vector3 start,
        Vector3 max,
        int cycles = 1,
        WaveFade fade = WaveFade.None
    ) => Ease(easing, ShareOfWave(time, duration, cycles, fade), 1, start, max);

    public static Vector4 Wave(
        EaseType easing,
        float time,
        float duration,
        Vector4 start,
        Vector4 max,
        int cycles = 1,
        WaveFade fade = WaveFade.None
    ) => Ease(easing, ShareOfWave(time, duration, cycles, fade), 1, start, max);

    public static Color Wave(
        EaseType easing,
        float time,
        float duration,
        Color start,
        Color max,
        int cycles = 1,
        WaveFade fade = WaveFade.None
    ) => Ease(easing, ShareOfWave(time, duration, cycles, fade), 1, start, max);

    /// <summary>The share of the way to the maximum, before the curve shapes it.</summary>
    private static float ShareOfWave(float time, float duration, int cycles, WaveFade fade)
    {
        // A duration of 0 or less rests at the start, whereas Ease jumps to its end then.
        float share = duration > 0 ? time / duration : 0;
        // The factor 2 makes room for the way there and the way back. With 2 cycles, a share of
        // 0.25 gives PingPong(1, 1) = 1, the first peak, and 0.5 gives 0 again.
        return FadeMultiplier(fade, share) * Scalars.PingPong(share * cycles * 2, 1);
    }

    /// <summary>
    /// InOut gives 0.5 at a share of 0.25, 1 at half and 0 at the end. A new WaveFade member needs
    /// an arm here, or the switch throws.
    /// </summary>
    private static float FadeMultiplier(WaveFade fade, float share) =>
        fade switch
        {
            WaveFade.In => share,
            WaveFade.Out => 1 - share,
            WaveFade.InOut => 1 - MathF.Abs(2 * share - 1),
            WaveFade.None => 1,
        };
}
