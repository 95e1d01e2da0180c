namespace Quennarvolt.Game.Tracks.Cameras;

/// <summary>What there is to watch, the most interesting first.</summary>
public enum ePointOfInterestType
{
    QTE,
    GOLDEN_SHIP,
    PLAYER_SHIP_REVEAL,
    SHIP_ABOUT_TO_BE_HIT,
    MISSILE,
    SHIP_PREPARING_TO_FIRE,
    SHIP_ABOUT_TO_EXPLODE,
    SHIP_BEING_OVERTAKEN,
    SHIP_ABOUT_TO_COLLECT_PICKUP,
    PLAYER_SHIP,
    COUNT,
}

public readonly record struct PoI(IWatchable _pTarget, ePointOfInterestType _pType);
