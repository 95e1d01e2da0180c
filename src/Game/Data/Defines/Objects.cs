namespace Quennarvolt.Game.Data.Defines;

/// <summary>The side that an actor is on.</summary>
public enum Allegiance
{
    Player,
    Enemy,
    Neutral,
}
