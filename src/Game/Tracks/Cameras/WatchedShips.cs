using System.Collections.Immutable;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Game.Tracks.Cameras;

/// <summary>All ships of the scene. A ship joins when it starts, since its side is known then, and leaves when it is destroyed.</summary>
public static class WatchedShips
{
    static WatchedShips() => StaticState.OnReset(static () => All = []);

    public static ImmutableArray<IWatchable> All { get; private set; } = [];

    public static void Add(IWatchable ship)
    {
        All = All.Add(ship);
        if (ship.IsPlayers)
            PointsOfInterest.Instance?.RegisterPointOfInterest(ship, PointOfInterestType.PlayerShip);
    }

    public static void Remove(IWatchable ship)
    {
        All = All.Remove(ship);
        if (ship.IsPlayers)
            PointsOfInterest.Instance?.UnregisterPointOfInterest(ship, PointOfInterestType.PlayerShip);
    }
}
