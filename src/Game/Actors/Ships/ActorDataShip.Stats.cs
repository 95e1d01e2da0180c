using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Game.Actors.Ships;

/// <summary>Turns the stats of two racers into the way they fly.</summary>
public sealed partial class ActorDataShip
{
    /// <summary>The ranges of the values of <see cref="ShipStatFlightModel"/>, in their order.</summary>
    private static readonly (float Min, float Max)[] StatMinMax = [(80, 80), (120, 224), (20, 224), (160, 320), (120, 240), (0, 1)];

    /// <summary>What the ship with the best stats flies, in units a second.</summary>
    public static float SpeedOfBest => StatMinMax[(int)ShipStatFlightModel.SPEED_MAX].Max;

    /// <summary>How much of its speed the ship keeps in bends, from 0 to 1.</summary>
    public float StatBasedSpeedOnTurnProportion
    {
        get
        {
            var (min, max) = StatMinMax[(int)ShipStatFlightModel.ANG_VEL];
            return (AngVel - min) / (max - min);
        }
    }

    /// <summary>
    /// Tunes the flight of both racers by their stats. In each stat the better ship gets the best value, the other one a share of
    /// the range.
    /// </summary>
    /// <param name="playersProportion">
    /// That share. Above 0.5 it also makes the first ship the better one, whatever the stats. Null: the share follows from the stats.
    /// </param>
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
        (a.SpeedIdle, b.SpeedIdle) = (At(ShipStatFlightModel.SPEED_MIN, speedA), At(ShipStatFlightModel.SPEED_MIN, speedB));
        (a.SpeedMaxBase, b.SpeedMaxBase) = (At(ShipStatFlightModel.SPEED_MAX, speedA), At(ShipStatFlightModel.SPEED_MAX, speedB));
        var (thrustA, thrustB) = Shares(ShipStat.THRUST);
        (a.Accel, b.Accel) = (At(ShipStatFlightModel.ACCELERATION, thrustA), At(ShipStatFlightModel.ACCELERATION, thrustB));
        (a.Decel, b.Decel) = (At(ShipStatFlightModel.DECELERATION, thrustA), At(ShipStatFlightModel.DECELERATION, thrustB));
        var (handlingA, handlingB) = Shares(ShipStat.HANDLING);
        (a.AngVel, b.AngVel) = (At(ShipStatFlightModel.ANG_VEL, handlingA), At(ShipStatFlightModel.ANG_VEL, handlingB));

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
    }

    /// <summary>How many times as fast as the other one a ship would fly if a stat was its top speed.</summary>
    /// <param name="ratio">The ship's value, divided by that of the other one.</param>
    public static float FindPace(float ratio) =>
        At(ShipStatFlightModel.SPEED_MAX, MathF.Min(1, ratio)) / At(ShipStatFlightModel.SPEED_MAX, MathF.Min(1, 1 / ratio));

    private static float At(ShipStatFlightModel value, float share)
    {
        var (min, max) = StatMinMax[(int)value];
        return Scalars.Lerp(min, max, share);
    }
}
