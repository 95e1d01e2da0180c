/*
 * Enumerates ships, teams, ship classes, stats and speed modifiers. Values count up by position,
 * so a closing NUM_ member equals the number of real entries before it and must stay last. Team
 * names also end up in the names of sound groups, so renaming a team changes which group is asked
 * for.
 */
namespace Quennarvolt.Game.Data.Defines;

/// <summary>The ships, from the first one to the best.</summary>
public enum ItemId
{
    /// <summary>
    /// Starts at -1 so that SHIP_01 is 0 and SHIP_60 is 59, which makes NUM_ITEM_IDS 60.
    /// </summary>
    UNDEFINED = -1,
    SHIP_01,
    SHIP_02,
    SHIP_03,
    SHIP_04,
    SHIP_05,
    SHIP_06,
    SHIP_07,
    SHIP_08,
    SHIP_09,
    SHIP_10,
    SHIP_11,
    SHIP_12,
    SHIP_13,
    SHIP_14,
    SHIP_15,
    SHIP_16,
    SHIP_17,
    SHIP_18,
    SHIP_19,
    SHIP_20,
    SHIP_21,
    SHIP_22,
    SHIP_23,
    SHIP_24,
    SHIP_25,
    SHIP_26,
    SHIP_27,
    SHIP_28,
    SHIP_29,
    SHIP_30,
    SHIP_31,
    SHIP_32,
    SHIP_33,
    SHIP_34,
    SHIP_35,
    SHIP_36,
    SHIP_37,
    SHIP_38,
    SHIP_39,
    SHIP_40,
    SHIP_41,
    SHIP_42,
    SHIP_43,
    SHIP_44,
    SHIP_45,
    SHIP_46,
    SHIP_47,
    SHIP_48,
    SHIP_49,
    SHIP_50,
    SHIP_51,
    SHIP_52,
    SHIP_53,
    SHIP_54,
    SHIP_55,
    SHIP_56,
    SHIP_57,
    SHIP_58,
    SHIP_59,
    SHIP_60,
    NUM_ITEM_IDS,
}

/// <summary>The racing teams.</summary>
public enum Team
{
    VORTAN,
    KALDOR,
    BRISTE,
    SOLVEN,
    TAMRIK,
    ZEPHIL,
    ORDANE,
    HELVAR,
    MURIQ,
    PELDOR,
    VASKEN,
    RENQUIL,
    GASTRE,
    NUBRAK,
    /// <summary>
    /// Counts as a team of its own with the value 14, apart from RENQUIL at 11.
    /// </summary>
    RENQUIL_ADV,
    NUM_TEAMS,
}

public enum ShipClass
{
    /// <summary>
    /// Classes rise from D at 0 to S at 4.
    /// </summary>
    D,
    C,
    B,
    A,
    S,
    NUM_CLASSES,
}

/// <summary>The values of a ship that the player sees.</summary>
public enum ShipStat
{
    SPEED,
    THRUST,
    SHIELDS,
    HANDLING,
    NUM_STATS,
}

/// <summary>How a ship flies, which follows from its stats.</summary>
public enum ShipStatFlightModel
{
    SPEED_MIN,
    SPEED_MAX,
    ACCELERATION,
    DECELERATION,
    ANG_VEL,
    DAMAGE_RESISTANCE,
    NUM_STATS,
}

public enum SpeedModifierType
{
    SpeedBoost,
    Shockwave,
    LeechDrain,
    LeechBuff,
    ShieldHit,
    HullHit,
    CollisionWall,
    CollisionFloor,
    CollisionShip,
    PerfectStart,
    RivalPace,
}
