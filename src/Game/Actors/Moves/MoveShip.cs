using System.Numerics;
using GameDefines;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Actors.Moves;

/// <summary>A scripted move of a ship. Its own clock is real time; motion slows down with the track's time.</summary>
public abstract class MoveShip(MovementSystemShip system) : MoveBase(system)
{
    protected const int MOVE_PRIORITY_DEATH = 20;
    protected const int MOVE_PRIORITY_SPECIAL = 15;
    protected const int MOVE_PRIORITY_HOP = 0;

    protected ActorLogicShip Ship => (ActorLogicShip)Logic;

    protected static float MotionDelta => Clock.UnscaledDelta * GlobalDefines._timeScaleSpliner;

    protected override bool OnStart(object[] parameters) => Ship._pTrackData is not null && Ship._pSpeedData is not null;

    protected void MoveTowardsLookAhead(float speed) =>
        Ship._pPosition = Vectors.MoveTowards(Ship._pPosition, Ship._pPosLookAhead, speed * MotionDelta);

    protected void LeaveAtIdleSpeed() => Ship._pSpeedData?.ForceSpeedCurrent(Ship._pActorDataShip._pSpeedIdle);

    protected void StraightenModel()
    {
        if (Ship._pModel.OrNone() is { } model)
            model.LocalEuler = Vector3.Zero;
    }
}
