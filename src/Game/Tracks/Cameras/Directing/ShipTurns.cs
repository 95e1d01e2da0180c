using System.Numerics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tracks.Cameras.Directing;

/// <summary>Gives each of the player's ships its turn in the picture: those in company first, and among equals the better one.</summary>
internal sealed class ShipTurns(ControllerPointOfInterest points)
{
    /// <summary>Ships this close fly together.</summary>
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

    private static int CompanyOf(IWatchable ship) =>
        WatchedShips.All.Count(other =>
            other != ship && Vector3.DistanceSquared(other.TargetTrans.Position, ship.TargetTrans.Position) < CompanyRadius * CompanyRadius
        );
}
