namespace GameDefines;

/// <summary>The side that an actor is on.</summary>
public enum eAllegiance
{
    PLAYER,
    ENEMY,
    NEUTRAL,
}

public enum eSpawnObjectType
{
    NULL,
    SOUND_EFFECT_AT_POS,
}
