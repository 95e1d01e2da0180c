namespace Quennarvolt.Game.Actors.Ships;

/// <summary>
/// What a ship may do in a fight, and how it gets on. Whoever stages the fight, such as a race, sets this; the ship, its pilot
/// and its weapon obey. Where nobody stages one, everybody flies and fires.
/// </summary>
public sealed class FightState
{
    /// <summary>Whether the ship may fly. Otherwise it waits where it is.</summary>
    public bool MayFly { get; set; } = true;

    public bool MayFire { get; set; } = true;

    /// <summary>Seconds for which a computer pilot holds back each shot, beyond its time to aim.</summary>
    public float PilotPatience { get; set; }

    /// <summary>Share of the race that the ship has flown: 0 at the start, 1 from the finish on.</summary>
    public float Progress { get; set; }

    /// <summary>Place in the race, 1 for the leader.</summary>
    public int Position { get; set; } = 1;
}
