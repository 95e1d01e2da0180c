namespace Quennarvolt.Game.Data.Defines;

/// <summary>The side that an actor fights for.</summary>
public enum Allegiance
{
    Player,
    Enemy,
    Neutral,
}
