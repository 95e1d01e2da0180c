using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Members;
using Quennarvolt.Game.Framework.Jobs;
using Quennarvolt.Game.Tracks.Cameras;

namespace Quennarvolt.Game.Actors.Ships;

/// <summary>What a ship is doing or suffering, for everybody who shows it.</summary>
[Flags]
public enum ShipFlags
{
    AboutToFire = 1,
    AboutToBeHit = 2,
    AboutToSpawn = 8,
    HasSpeedBoost = 16,
    HeatHazeOn = 32,
    EnginesOn = 64,
    ThrustersOn = 128,
    MagneticFxOn = 256,
    CloakOn = 512,
    Shockwaved = 1024,

    /// <summary>A comic word is to burst out of the ship.</summary>
    OnomatTrigger = 2048,
}

/// <summary>The data part of a ship.</summary>
public sealed partial class ActorDataShip : ActorDataSpliner
{
    private ActorLogicShip? _actorLogicShip;

    /// <summary>Raised with the ship, the flags that went off and those that went on.</summary>
    public AutoEvent<ActorLogicShip, ShipFlags, ShipFlags> FlagShipChanged { get; } = new();

    public float SpeedFactor { get; set; } = 1;

    /// <summary>Whether the ship earns coins for its laps of a merge track.</summary>
    [Expose]
    public bool EarnsCoinsOnMergeTrack { get; private set; }

    /// <summary>How much a hit's effects are weakened on this ship, 0 to 1.</summary>
    [Expose]
    private float DamageEffectResistance { get; set; }

    public float DamageEffectMultiplier => 1 - DamageEffectResistance;

    public ActorLogicShip ActorLogicShip => _actorLogicShip ??= Get<ActorLogicShip>()!;

    public override float SpeedMax =>
        SpeedMaxBase * SpeedFactor * (ActorLogicShip.Allegiance == Allegiance.Player ? TrackRules.Instance!.PlayersSpeed : 1);

    public ShipFlags FlagsShip
    {
        get;
        private set
        {
            if (((field ^ value) & ShipFlags.CloakOn) != 0)
                ActorLogicBase.ChangesOfSides++;
            field = value;
        }
    }

    /// <summary>Whether any of these flags is set.</summary>
    public bool CheckFlagShip(ShipFlags flag) => (FlagsShip & flag) != 0;

    public void SetFlagShip(ShipFlags flag, bool set)
    {
        if (CheckFlagShip(flag) == set)
            return;
        ToggleFlagShip(flag);
        if (flag == ShipFlags.AboutToFire)
            ActorLogicShip.SetPointOfInterest(PointOfInterestType.ShipPreparingToFire, set);
        else if (flag == ShipFlags.AboutToBeHit)
            ActorLogicShip.SetPointOfInterest(PointOfInterestType.ShipAboutToBeHit, set);
    }

    public void ToggleFlagShip(ShipFlags flag)
    {
        var old = FlagsShip;
        FlagsShip ^= flag;
        FlagShipChanged.Raise(ActorLogicShip, old & flag, FlagsShip & flag);
    }

    public void ClearFlagsShip()
    {
        var old = FlagsShip;
        FlagsShip = 0;
        FlagShipChanged.Raise(ActorLogicShip, old, default);
    }

    protected override void OnCreated()
    {
        ActorRegister.AddShip(ActorLogicShip);
        base.OnCreated();
    }

    protected override void OnStart()
    {
        base.OnStart();
        WatchedShips.Add(ActorLogicShip);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        ActorRegister.RemoveShip(ActorLogicShip);
        WatchedShips.Remove(ActorLogicShip);
    }
}
