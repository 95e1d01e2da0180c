using GameDefines;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Game.Actors;

/// <summary>Turns the stats of two racers into the way they fly.</summary>
public sealed partial class ActorDataShip
{
    private static readonly (float Min, float Max) SpeedMin = (80, 80);
    private static readonly (float Min, float Max) SpeedMax = (120, 224);
    private static readonly (float Min, float Max) Acceleration = (20, 224);
    private static readonly (float Min, float Max) Deceleration = (160, 320);
    private static readonly (float Min, float Max) AngularVelocity = (120, 240);

    /// <summary>How much of its speed the ship keeps in bends.</summary>
    public float _pStatBasedSpeedOnTurnProportion => (_angVel - AngularVelocity.Min) / (AngularVelocity.Max - AngularVelocity.Min);

    /// <summary>
    /// The better ship in a stat gets the top of the range, the other one its share of it. A proportion replaces the
    /// comparison: above 0.5 the first ship is the better one, whatever the stats say.
    /// </summary>
    public static void DistributeProportionalShipStatsToTwoRacers(
        ActorLogicShip? shipA,
        ActorLogicShip? shipB,
        float? playersProportion = null,
        float shipAMultiplier = 1,
        float shipBMultiplier = 1
    )
    {
        if (!shipA || !shipB)
            return;
        var a = shipA!._pActorDataShip;
        var b = shipB!._pActorDataShip;
        var (speedA, speedB) = Shares(eShipStat.SPEED);
        (a._speedIdle, b._speedIdle) = (At(SpeedMin, speedA), At(SpeedMin, speedB));
        (a._speedMaxBase, b._speedMaxBase) = (At(SpeedMax, speedA), At(SpeedMax, speedB));
        var (thrustA, thrustB) = Shares(eShipStat.THRUST);
        (a._accel, b._accel) = (At(Acceleration, thrustA), At(Acceleration, thrustB));
        (a._decel, b._decel) = (At(Deceleration, thrustA), At(Deceleration, thrustB));
        var (handlingA, handlingB) = Shares(eShipStat.HANDLING);
        (a._angVel, b._angVel) = (At(AngularVelocity, handlingA), At(AngularVelocity, handlingB));

        (float A, float B) Shares(eShipStat stat)
        {
            float statA = shipA!.GetStat(stat) * shipAMultiplier;
            float statB = shipB!.GetStat(stat) * shipBMultiplier;
            if (statA > statB || playersProportion > 0.5f)
                return (1, playersProportion ?? statB / statA);
            if (statA < statB || playersProportion < 0.5f)
                return (playersProportion ?? statA / statB, 1);
            return (1, 1);
        }

        static float At((float Min, float Max) range, float share) => range.Min + (range.Max - range.Min) * Scalars.Clamp01(share);
    }
}
