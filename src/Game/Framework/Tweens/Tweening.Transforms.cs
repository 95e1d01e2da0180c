/*
 * Moves, scales and flips objects by giving Tween a setter that writes to their transform in each
 * frame. The position and scale methods tween the vector itself and let the caller's options
 * choose the curve. Flip and PingScale tween a plain fraction from 0 to 1 and shape it inside the
 * setter, so their tween has to stay linear.
 */
using System.Numerics;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Framework.Tweens;

public static partial class Tweening
{
    /// <summary>Begins with the current position if no other one is given.</summary>
    public static Routine TweenPosition(
        SceneObject target,
        Vector3 to,
        float duration,
        Vector3? from = null,
        bool isLocalPosition = true,
        TweenOptions how = default
    )
    {
        var transform = target.Transform;
        // The start is read now, not after the delay, so a move made meanwhile is overwritten.
        // Start, end and setter must share one space, local or world. Or replaces any owner the
        // caller has set with the target.
        return Tween(
            from ?? (isLocalPosition ? transform.LocalPosition : transform.Position),
            to,
            duration,
            isLocalPosition ? position => transform.LocalPosition = position : position => transform.Position = position,
            how.Or(owner: target)
        );
    }

    public static Routine TweenLocalPosition(
        Component target,
        Vector3 to,
        float duration,
        Vector3? from = null,
        TweenOptions how = default
    ) => TweenPosition(target.Object, to, duration, from, isLocalPosition: true, how);

    /// <summary>Begins with the current scale if no other one is given.</summary>
    public static Routine TweenLocalScale(SceneObject target, Vector3 to, float duration, Vector3? from = null, TweenOptions how = default)
    {
        var transform = target.Transform;
        return Tween(from ?? transform.LocalScale, to, duration, scale => transform.LocalScale = scale, how.Or(owner: target));
    }

    public static Routine TweenLocalScale(Component target, Vector3 to, float duration, Vector3? from = null, TweenOptions how = default) =>
        TweenLocalScale(target.Object, to, duration, from, how);

    /// <summary>Turns a card over.</summary>
    /// <param name="showOtherSide">Called half-way, when the card stands on its edge.</param>
    public static Routine Flip(Component target, float duration, Action showOtherSide, float delay = 0)
    {
        var transform = target.Transform;
        // Shared by all calls of Turn, so that the other side is shown only once.
        bool isTurned = false;
        return Tween(0, 1, duration, Turn, new() { Delay = delay, Owner = target.Object });

        void Turn(float time)
        {
            // A slow frame can skip the exact middle, so any later time counts too. The last value
            // is 1, so even a duration of 0 turns the card.
            if (time >= Shares.Half && !isTurned)
            {
                isTurned = true;
                showOtherSide();
            }
            // Narrows with growing speed, then widens with falling speed: 0.75 at a quarter, 0 at
            // half, 0.75 at three quarters.
            float width =
                time < Shares.Half
                    ? 1 - Easing.CalculateTime(Easing.EaseType.EaseIn, time, Shares.Half)
                    : Easing.CalculateTime(Easing.EaseType.EaseOut, time - Shares.Half, Shares.Half);
            // Overwrites the whole scale, so a card that was larger or smaller ends at 1.
            transform.LocalScale = new Vector3(width, 1, 1);
        }
    }

    /// <summary>Changes the scale from 1 to the given one and back.</summary>
    public static Routine PingScale(Component target, float scale, float duration, float delay = 0)
    {
        var transform = target.Transform;
        // One wave over the fraction: a scale of 1.2 gives 1.1 at a quarter, 1.2 at half and 1 at
        // the end.
        return Tween(
            0,
            1,
            duration,
            time => transform.LocalScale = Easing.Wave(Easing.EaseType.EaseInOutSine, time, 1, Vector3.One, new Vector3(scale)),
            new() { Delay = delay }
        );
    }
}
