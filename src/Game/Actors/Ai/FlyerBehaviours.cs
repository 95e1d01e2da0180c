/*
 * Steers flyers by giving their brain a Destination, a place with a velocity, on each update. One
 * behaviour circles a home, one keeps its distance from a target and one heads for a fixed place.
 * Without a home the first leaves the Destination as it was.
 */
using System.Numerics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Actors.Ai;

/// <summary>Flies home and weaves around it.</summary>
public sealed class BehaveReturnHome : BehaveBase
{
    private const float TurnsPerSecond = 0.18f;

    // To the side, up and ahead.
    private static readonly Vector3 Orbit = new(8.5f, 1.4f, 9);
    private static readonly Vector3 Middle = new(0, 4, 4);

    public override BehaviourProject BehaviourType => BehaviourProject.RETURN_HOME;

    /// <summary>Several that share a home take turns.</summary>
    public override void OnUpdate()
    {
        var brain = (BrainGuard)OwnerBrain!;
        if (brain.Home.OrNone() is not { } home)
            return;
        // Half a turn per id puts actors 4 and 5 on opposite sides, while 4 and 6 coincide. A lap
        // takes about 5.6 seconds.
        float turn = ((float)Clock.Time * TurnsPerSecond + OwnerActor.IdActor * 0.5f) * MathF.Tau;
        var (sine, cosine) = MathF.SinCos(turn);
        // The height swings twice per lap, between 2.6 and 5.4, while the way ahead goes from -5
        // to 13.
        var place = Middle + new Vector3(cosine, MathF.Sin(turn * 2), sine) * Orbit;
        brain.Destination = (home.ToWorldPoint(place), brain.HomeVelocity);
    }
}

/// <summary>Keeps near the target, but out of its way. Without one it ends.</summary>
public sealed class BehaveMoveWithinRange : BehaveBase
{
    private const float Nearest = 10;
    private const float Farthest = 30;
    private const float Above = 5;

    public override BehaviourProject BehaviourType => BehaviourProject.MOVE_WITHIN_RANGE;

    public override void OnUpdate()
    {
        var brain = (BrainFlyer)OwnerBrain!;
        if (!brain.HasTargetValid)
        {
            Finish();
            return;
        }
        var target = brain.TargetInfo;
        // From 50 away it closes in to 20, from 5 it backs off to 10, and at 15 it keeps its
        // distance.
        float distance = Scalars.Clamp(target.DistToTarget, Nearest, (Nearest + Farthest) / 2);
        var place = target.PositionTarget - target.DirToTarget * distance;
        place.Y = MathF.Max(place.Y, target.PositionTarget.Y + Above);
        brain.Destination = (place, target.ActorTarget.Velocity);
    }
}

/// <summary>Flies to a place and vanishes there.</summary>
public sealed class BehaveMoveToPosition : BehaveBase
{
    private const float ArrivalRange = 20;

    private Vector3 _place;

    public override BehaviourProject BehaviourType => BehaviourProject.MOVE_TO_POSITION;

    /// <summary>
    /// Has to run before the first update, or the place is still the origin. The first element must
    /// be a Vector3, or the cast throws.
    /// </summary>
    public override void InitialiseData(object[] initData) => _place = (Vector3)initData[0];

    public override void OnUpdate()
    {
        ((BrainFlyer)OwnerBrain!).Destination = (_place, Vector3.Zero);
        if (Vector3.Distance(OwnerActor.Position, _place) < ArrivalRange)
            OwnerActor.ReturnActor();
    }
}
