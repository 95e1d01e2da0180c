using Quennarvolt.Game.Data.Defines;

namespace Quennarvolt.Game.Actors;

/// <summary>Changes how fast an actor flies: for some seconds, or just once.</summary>
public readonly record struct SpeedModifier(SpeedModifierType Type)
{
    public float Factor { get; init; } = 1;

    /// <summary>Units a second to add.</summary>
    public float Units { get; init; }

    /// <summary>How long the modifier lasts. With 0 it changes the current speed, and is over.</summary>
    public float Seconds { get; init; }

    /// <summary>Whether the actor feels the change at once. Otherwise it speeds up or slows down to it.</summary>
    public bool IsImmediate { get; init; }

    /// <summary>Whether the modifier adds to others of its type. Otherwise it takes the place of the first of them.</summary>
    public bool Stacks { get; init; }
}
