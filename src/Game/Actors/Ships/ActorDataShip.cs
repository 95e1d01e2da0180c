using System.Numerics;
using GameDefines;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Actors;

/// <summary>What a ship is doing or suffering, for everybody who shows it.</summary>
[Flags]
public enum eShipFlags
{
    ABOUT_TO_FIRE = 1,
    ABOUT_TO_BE_HIT = 2,
    ABOUT_TO_SPAWN = 8,
    HAS_SPEEDBOOST = 16,
    HEAT_HAZE_ON = 32,
    ENGINES_ON = 64,
    THRUSTERS_ON = 128,
    MAGNETIC_FX_ON = 256,
    CLOAK_ON = 512,
    SHOCKWAVED = 1024,
    ONOMAT_TRIGGER = 2048,
}

/// <summary>The data part of a ship, and the register of all ships.</summary>
public sealed partial class ActorDataShip : ActorDataSpliner
{
    private static readonly List<ActorLogicShip> _actorLogicShips = [];

    public bool _earnsCoinsWhenOnMergeTrack = true;

    private eShipFlags _flagsShip;
    private ActorLogicShip? _actorLogicShip;

    static ActorDataShip() =>
        StaticState.OnReset(() =>
        {
            _actorLogicShips.Clear();
            _OnActorLogicShipAdded = null;
            _OnActorLogicShipRemoved = null;
            _playerShipSpeedOverride = 1;
        });

    public static event Action<ActorLogicShip>? _OnActorLogicShipAdded;

    public static event Action<ActorLogicShip>? _OnActorLogicShipRemoved;

    /// <summary>The ship, the flags that went off and those that went on.</summary>
    public event Action<ActorLogicShip, eShipFlags, eShipFlags>? _OnFlagShipChanged;

    /// <summary>Dead and pooled ones included.</summary>
    public static IReadOnlyList<ActorLogicShip> _pListShips => _actorLogicShips;

    /// <summary>Developers' factor on the player's top speed.</summary>
    public static float _playerShipSpeedOverride { get; set; } = 1;

    public float _pShipSpeedOverride { get; set; } = 1;

    public ActorLogicShip _pActorLogicShip => _actorLogicShip ??= Get<ActorLogicShip>()!;

    public override float _pSpeedMax
    {
        get
        {
            bool isDeveloperShip =
                ControllerGameMode._pGameMode == ControllerGameMode.eGameMode.DEV && _pActorLogicShip._pAllegiance == eAllegiance.PLAYER;
            return _speedMaxBase * _pShipSpeedOverride * (isDeveloperShip ? _playerShipSpeedOverride : 1);
        }
    }

    /// <summary>Any of the flag's bits is set.</summary>
    public bool CheckFlagShip(eShipFlags flag) => (_flagsShip & flag) != 0;

    public void SetFlagShip(eShipFlags flag, bool set)
    {
        if (CheckFlagShip(flag) == set)
            return;
        _flagsShip = set ? _flagsShip | flag : _flagsShip & ~flag;
        _OnFlagShipChanged.Raise(_pActorLogicShip, set ? default : flag, set ? flag : default);
        if (flag == eShipFlags.ABOUT_TO_FIRE)
            _pActorLogicShip.SetPointOfInterest(ePointOfInterestType.SHIP_PREPARING_TO_FIRE, set);
    }

    public void ClearFlagsShip()
    {
        var old = _flagsShip;
        _flagsShip = 0;
        _OnFlagShipChanged.Raise(_pActorLogicShip, old, default(eShipFlags));
    }

    public static bool FindActorLogicShip(int idActor, out ActorLogicShip? foundActor)
    {
        foundActor = null;
        foreach (var ship in _actorLogicShips)
            if (ship._pIdActor == idActor)
                foundActor ??= ship;
        return foundActor is not null;
    }

    /// <summary>Adds all live ships within the range to the caller's list, which is cleared first.</summary>
    public static void GetAllShipsWithinRange(Vector3 pos, float range, List<ActorLogicShip> found)
    {
        found.Clear();
        foreach (var ship in _actorLogicShips)
            if (ship._pIsAlive && Vector3.Distance(ship._pTargetPos, pos) <= range)
                found.Add(ship);
    }

    /// <summary>Also while it is dead.</summary>
    public static ActorLogicShip? GetPlayerShip()
    {
        foreach (var ship in _actorLogicShips)
            if (ship._pIsPlayer || ship._pAllegiance == eAllegiance.PLAYER)
                return ship;
        return null;
    }

    protected override void OnCreated()
    {
        if (!_actorLogicShips.Contains(_pActorLogicShip))
            _actorLogicShips.Add(_pActorLogicShip);
        base.OnCreated();
    }

    protected override void OnStart()
    {
        base.OnStart();
        WatchedShips.Add(_pActorLogicShip);
        _OnActorLogicShipAdded.Raise(_pActorLogicShip);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        _actorLogicShips.Remove(_pActorLogicShip);
        WatchedShips.Remove(_pActorLogicShip);
        _OnActorLogicShipRemoved.Raise(_pActorLogicShip);
    }
}
