using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Game.Actors.Ships;

/// <summary>Turns the stats of two racers into the way they fly.</summary>
public sealed partial class ActorDataShip
{
    private static readonly (float Min, float Max) SpeedMin = (80, 80);
    private static readonly (float Min, float Max) SpeedMaxRange = (120, 224);
    private static readonly (float Min, float Max) Acceleration = (20, 224);
    private static readonly (float Min, float Max) Deceleration = (160, 320);
    private static readonly (float Min, float Max) AngularVelocity = (120, 240);

    /// <summary>How much of its speed the ship keeps in bends, from 0 to 1.</summary>
    public float StatBasedSpeedOnTurnProportion => (AngVel - AngularVelocity.Min) / (AngularVelocity.Max - AngularVelocity.Min);

    /// <summary>
    /// Tunes the flight of both racers by their stats. In each stat the better ship gets the best value, the other one a share of
    /// it. A proportion decides in place of the stats: above 0.5 the first ship is the better one.
    /// </summary>
    public static void TuneRacers(
        ActorLogicShip? shipA,
        ActorLogicShip? shipB,
        float? playersProportion = null,
        float shipAMultiplier = 1,
        float shipBMultiplier = 1
    )
    {
        if (!shipA || !shipB)
            return;
        var a = shipA.ActorDataShip;
        var b = shipB.ActorDataShip;
        var (speedA, speedB) = Shares(ShipStat.SPEED);
        (a.SpeedIdle, b.SpeedIdle) = (At(SpeedMin, speedA), At(SpeedMin, speedB));
        (a.SpeedMaxBase, b.SpeedMaxBase) = (At(SpeedMaxRange, speedA), At(SpeedMaxRange, speedB));
        var (thrustA, thrustB) = Shares(ShipStat.THRUST);
        (a.Accel, b.Accel) = (At(Acceleration, thrustA), At(Acceleration, thrustB));
        (a.Decel, b.Decel) = (At(Deceleration, thrustA), At(Deceleration, thrustB));
        var (handlingA, handlingB) = Shares(ShipStat.HANDLING);
        (a.AngVel, b.AngVel) = (At(AngularVelocity, handlingA), At(AngularVelocity, handlingB));

        (float A, float B) Shares(ShipStat stat)
        {
            float statA = shipA.GetStat(stat) * shipAMultiplier;
            float statB = shipB.GetStat(stat) * shipBMultiplier;
            if (statA > statB || playersProportion > 0.5f)
                return (1, playersProportion ?? statB / statA);
            if (statA < statB || playersProportion < 0.5f)
                return (playersProportion ?? statA / statB, 1);
            return (1, 1);
        }

        static float At((float Min, float Max) range, float share) => range.Min + (range.Max - range.Min) * Scalars.Clamp01(share);
    }
}
