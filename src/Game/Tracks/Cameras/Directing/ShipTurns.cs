using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tracks.Cameras.Directing;

/// <summary>Gives each of the player's ships its turn in the picture: those in company first, and among equals the better one.</summary>
internal sealed class ShipTurns(ControllerPointOfInterest points)
{
    /// <summary>Ships this close along the track fly together.</summary>
    private const float CompanyRadius = 40;

    private readonly HashSet<IWatchable> _hadTheirs = new(ReferenceEqualityComparer.Instance);

    /// <param name="shown">Whose turn ends; none when it is gone.</param>
    public IWatchable? Next(IWatchable? shown)
    {
        var ships = points.PlayerShips.Where(GameCamera.IsValidTarget).ToArray();
        if (shown is not null)
            _hadTheirs.Add(shown);
        if (Array.TrueForAll(ships, _hadTheirs.Contains))
            _hadTheirs.Clear();
        return ships
                .Where(ship => ship != shown && !_hadTheirs.Contains(ship))
                .OrderByDescending(CompanyOf)
                .ThenByDescending(ship => ship.Level)
                .FirstOrDefault()
                .OrNone()
            ?? shown;
    }

    private static int CompanyOf(IWatchable ship)
    {
        if (ship.TrackData is not { TrackPathCurrent: { } path } place)
            return 0;
        return WatchedShips.All.Count(other =>
            other != ship
            && other.TrackData is { } otherPlace
            && otherPlace.TrackPathCurrent == path
            && path.GetShortestDistanceBetween(place.DistTrackSpline, otherPlace.DistTrackSpline, signed: false) < CompanyRadius
        );
    }
}
