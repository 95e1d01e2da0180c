using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.App;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Actors;

/// <summary>Ferries and freight fly the merge track, too, so that it is never empty. Armed ships take them for targets.</summary>
public sealed class NeutralTraffic : Component
{
    private const int LeastShips = 4;
    private const float SecondsBetweenShips = 5;

    public SceneObject[] Templates = [];

    private float _untilNextShip = SecondsBetweenShips;

    protected override void OnUpdate()
    {
        if (ControllerGameMode.Current != ControllerGameMode.GameMode.Merge)
            return;
        _untilNextShip -= Clock.Delta * GlobalDefines.TimeScaleSpliner;
        if (_untilNextShip > 0)
            return;
        _untilNextShip = SecondsBetweenShips;
        int players = Count(isPlayers: true);
        if (Count(isPlayers: false) < Math.Max(LeastShips, players / 2))
            ControllerSpawning.ScheduleShipSpawn(Templates.GetRandom(), Allegiance.Enemy);
    }

    private static int Count(bool isPlayers)
    {
        int count = 0;
        foreach (var ship in ActorDataShip.ListShips)
            if (ship.IsActorAlive && ship.Allegiance == Allegiance.Player == isPlayers)
                count++;
        return count;
    }
}
