using System.Numerics;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Game.Ui.Comics;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Content.Races.Versus;

/// <summary>How everything on the screen before a round comes and goes.</summary>
internal static class VersusMotion
{
    /// <summary>Seconds by which the player's side follows the opponent's.</summary>
    public const float PlayersDelay = 0.3f;

    /// <summary>Seconds until the last ship of the line-ups has left.</summary>
    public const float LeaveSeconds = PlayersDelay + 2 * OrderDelay + FlySeconds;

    /// <summary>Seconds from there to the first round: it comes a second after the line-ups have begun to leave.</summary>
    public const float RoundDelay = 1 - LeaveSeconds;

    /// <summary>A distance that is out of sight in any window.</summary>
    public const float Beyond = 2000;

    private const float OrderDelay = 0.1f;
    private const float FlySeconds = 0.2f;
    private const float DriftSeconds = 5;

    /// <summary>The part of its way that a ship of the line-ups drifts: 50 units.</summary>
    private const float DriftShare = 50 / Beyond;

    private static readonly AnimationClip Hover = new AnimationClip("In", 2.4f) { IsLooping = true }.With(
        "",
        Animated.Y,
        new Curve(new(0, -6), new(1.2f, 6), new(2.4f, -6))
    );
    private static readonly ComicElementMotion FadeOut = new(ComicMotionType.Alpha, Curve.EaseInOut(0, 1, FlySeconds, 0));

    /// <param name="ahead">Start within the movement. Ships with different values aren't in step.</param>
    public static InterfaceRect Hovering(this InterfaceRect place, float ahead)
    {
        var moving = place.Element("Moving", Place.Fill());
        moving.Object.PlaysWhenShown(Hover);
        moving.Object.Add<AnimationOffsetter>().NormalizedTime = ahead % 1;
        return moving;
    }

    /// <summary>
    /// Lets a part fly in and out. The opponent's side comes from the right and goes on to the left, the player's side the other way round.
    /// </summary>
    public static InterfaceRect FliesIn(this InterfaceRect place, bool isPlayer, int order = 0, bool drifts = false, float delay = 0)
    {
        float from = isPlayer ? -Beyond : Beyond;
        var moving = place.Element("Moving", Place.Fill());
        moving.Moves(
            ComicMotionStage.In,
            Sideways(drifts ? DriftIn(from) : Easing.CurveOf(Easing.EaseType.EaseOutCircle, from, 0, FlySeconds), isPlayer, order, delay)
        );
        moving.FliesOut(isPlayer, order);
        return moving;
    }

    public static void FliesOut(this InterfaceRect moving, bool isPlayer, int order = 0) =>
        moving.Moves(
            ComicMotionStage.Out,
            Sideways(Easing.CurveOf(Easing.EaseType.EaseInCircle, 0, isPlayer ? Beyond : -Beyond, FlySeconds), isPlayer, order)
        );

    /// <summary>Keeps a part away until the line-ups leave, and lets it fly in then.</summary>
    public static void ComesWhenOthersLeave(this InterfaceRect moving, bool isPlayer)
    {
        float from = isPlayer ? -Beyond : Beyond;
        moving.Moves(ComicMotionStage.In, new ComicElementMotion(ComicMotionType.Alpha, Curve.Linear(0, 0, 1, 0)));
        moving.Moves(
            ComicMotionStage.Out,
            Sideways(Easing.CurveOf(Easing.EaseType.EaseOutCircle, from, 0, FlySeconds), isPlayer, order: 0)
        );
    }

    /// <param name="outDelay">Seconds for which it stays when everything leaves.</param>
    public static InterfaceRect ComesIn(this InterfaceRect place, ComicElementMotion[] motions, float outDelay = 0)
    {
        var moving = place.Element("Moving", Place.Fill());
        moving.Moves(ComicMotionStage.In, motions);
        moving.Moves(ComicMotionStage.Out, FadeOut with { Delay = outDelay });
        return moving;
    }

    public static InterfaceRect KeepsMoving(this InterfaceRect place, ComicElementMotion motion)
    {
        var moving = place.Element("Moving", Place.Fill());
        moving.Moves(ComicMotionStage.Loop, motion);
        return moving;
    }

    /// <summary>A quick way nearly to the end, and a slow drift for the rest.</summary>
    private static Curve DriftIn(float from)
    {
        float rest = from * DriftShare;
        return new(
            new(0, from, SlopeOut: Motion.SlopeToRest(rest - from, FlySeconds)),
            new(FlySeconds, rest, SlopeOut: Motion.SlopeToRest(-rest, DriftSeconds)),
            new(FlySeconds + DriftSeconds, 0)
        );
    }

    private static ComicElementMotion Sideways(Curve way, bool isPlayer, int order, float delay = 0) =>
        new(ComicMotionType.Translate, way) { Vector = Vector3.UnitX, Delay = delay + (isPlayer ? PlayersDelay : 0) + order * OrderDelay };
}
