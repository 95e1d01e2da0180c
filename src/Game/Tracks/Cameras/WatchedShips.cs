using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tracks.Cameras;

/// <summary>All ships in the scene. A ship joins when it starts, with its side known, and leaves when it is destroyed.</summary>
public static class WatchedShips
{
    private static readonly List<IWatchable> Ships = [];

    static WatchedShips() => StaticState.OnReset(Ships.Clear);

    public static IReadOnlyList<IWatchable> All => Ships;

    public static void Add(IWatchable ship)
    {
        Ships.Add(ship);
        if (ship.IsPlayers)
            ControllerPointOfInterest.Instance.OrNone()?.RegisterPointOfInterest(ship, PointOfInterestType.PlayerShip);
    }

    public static void Remove(IWatchable ship)
    {
        Ships.Remove(ship);
        ControllerPointOfInterest.Instance.OrNone()?.UnregisterPointOfInterest(ship, PointOfInterestType.PlayerShip);
    }
}
