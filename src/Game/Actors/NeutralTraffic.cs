using Quennarvolt.Game.App;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Game.Framework.Jobs;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Game.Actors;

/// <summary>Ferries and freight fly the merge track, too, so that it is never empty. Armed ships take them for targets.</summary>
public sealed class NeutralTraffic : OneInScene<NeutralTraffic>
{
    private const string LogTag = "ControllerNeutralShips - ";
    private const int LeastShips = 4;

    private static readonly BooleanStateRequests _traffic = new("Traffic", defaultState: true);
    private static int _spawnCounter;

    /// <summary>
    /// Asset names of the ships that fly here. Each is loaded when its first ship is due, since a model takes time and memory.
    /// </summary>
    public string[] Kinds = [];

    public float SecondsBetweenShips = 5;

    private float _sinceLastShip;
    private string? _next;

    static NeutralTraffic() => StaticState.OnReset(static () => _spawnCounter = 0);

    /// <summary>Stops new traffic, or allows it again. It stays stopped while any requester wants that.</summary>
    public static void RequestDisable(bool wantDisabled, object requester) =>
        _traffic.RequestState(wantDisabled, requester, wantState: false);

    protected override void OnCreated()
    {
        if (Instance is null)
        {
            base.OnCreated();
            return;
        }
        Log.Warning($"{LogTag}Controller already exists, deleting this duplicate: {Name}", this);
        Object.Destroy();
    }

    protected override void OnEnabled() => Log.Info($"{LogTag}Started ControllerNeutralShips activity");

    protected override void OnDisabled() => Log.Info($"{LogTag}Ended ControllerNeutralShips activity");

    protected override void OnUpdate()
    {
        if (!_traffic.IsOn || GameModes.Current != GameModes.GameMode.Merge)
            return;
        _sinceLastShip += TrackClock.Delta;
        if (_sinceLastShip < SecondsBetweenShips)
            return;
        if (HasRoom())
            _next ??= Kinds.GetRandom();
        if (_next is not null)
        {
            if (!AssetLibrary.Prepare<SceneObject>(_next))
                return;
            ShipLaunches.ScheduleShipSpawn(
                AssetLibrary.Find<SceneObject>(_next),
                Allegiance.Enemy,
                ship => ship.Object.Name = $"Neutral {_spawnCounter++}"
            );
            _next = null;
        }
        _sinceLastShip = 0;
    }

    /// <summary>Whether another ship may come: they are to be few, or half as many as the player's.</summary>
    private static bool HasRoom()
    {
        int players = 0;
        int others = 0;
        foreach (var ship in ActorRegister.Ships)
        {
            if (!ship.IsActorAlive)
                continue;
            if (ship.Allegiance == Allegiance.Player)
                players++;
            else
                others++;
        }
        return others < Math.Max(LeastShips, players / 2);
    }
}
