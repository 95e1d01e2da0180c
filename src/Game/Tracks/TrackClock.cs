using Quennarvolt.Platform.Statics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Tracks;

/// <summary>
/// The time of what moves on the track: a duel slows it, so that the player can take aim. Ships, projectiles, pads and the magazines
/// of weapons live by it. Locking on, charging and changes of speed don't: they run on <see cref="Clock"/>.
/// </summary>
public static class TrackClock
{
    static TrackClock() => StaticState.OnReset(static () => Scale = 1);

    public static float Scale { get; set; } = 1;

    public static float Delta => Clock.Delta * Scale;
}
