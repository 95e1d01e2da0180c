using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Races.Review;

/// <summary>Counts how often a ship is hit in a round, and what that costs it. What hits it in one frame counts once.</summary>
internal sealed class HitCount
{
    private readonly ActorLogicShip _ship;
    private readonly float _weight;
    private bool _isHit;
    private float _shareLeft = 1;

    /// <param name="weight">How much each second that the ship loses counts for its place at the finish.</param>
    public HitCount(ActorLogicShip ship, float weight)
    {
        (_ship, _weight) = (ship, weight);
        ship.Damaged += _ => _isHit = true;
    }

    public int Count { get; private set; }

    /// <summary>Seconds that all hits so far count for at the finish.</summary>
    public float Seconds { get; private set; }

    /// <summary>To be called in each frame until the race is decided.</summary>
    public void Update()
    {
        if (_ship.OrNone()?.SpeedData is not { } speed)
            return;
        // Shocks and leeches do no damage.
        float shareLeft = speed.ShareLeftByWeapons;
        if (_isHit || (speed.IsSlowedByBeam && shareLeft < _shareLeft))
            Count++;
        (_isHit, _shareLeft) = (false, shareLeft);
        if (Count > 0)
            Seconds += _weight * speed.SecondsLostToWeapons;
    }
}
