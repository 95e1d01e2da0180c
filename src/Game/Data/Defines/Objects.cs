namespace Quennarvolt.Game.Data.Defines;

/// <summary>What an actor leaves behind besides effects that can be seen.</summary>
public enum SpawnObjectType
{
    NULL,
    SOUND_EFFECT_AT_POS,
}

/// <summary>The side that an actor fights for.</summary>
public enum Allegiance
{
    Player,
    Enemy,
    Neutral,
}
