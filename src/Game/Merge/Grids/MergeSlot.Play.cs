using System.Numerics;
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Actors.Moves;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Pools;
using Quennarvolt.Game.Merge.Ships;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Merge.Grids;

/// <summary>The slot's ship while it is on the track.</summary>
public sealed partial class MergeSlot
{
    /// <summary>Seconds that a new ship waits in its tube, so that the hub can appear first.</summary>
    private const float SecondsInTube = 1;

    private ActorLogicShip? _gameShip;

    /// <summary>The request for a ship that hasn't been launched yet.</summary>
    private ShipLaunches.SpawnRequest? _launch;

    /// <summary>Raised when a ship goes to the track, also if it waits there in its tube.</summary>
    public static event Action? ItemSentIntoPlay;

    /// <summary>Raised when a ship is taken off the track; not for one that still waited for its tube.</summary>
    public static event Action? ItemReturnedFromPlay;

    /// <summary>Raised when the slot's ship has flown a lap.</summary>
    public static event Action<MergeSlot>? LapCompleted;

    /// <summary>Whether the ship is new here. The picture of the slot celebrates that once, and resets it.</summary>
    public bool IsNews { get; set; }

    /// <summary>The ship on the track; null until it has left its tube.</summary>
    public ActorLogicShip? GameShip => _gameShip.OrNone();

    public void PutItemInPlay()
    {
        _launch?.Cancel();
        _launch = ShipLaunches.ScheduleShipSpawn(Content.Item, Allegiance.Player, OnShipInPlaySpawned);
        Content = Content with { State = MergeSlotState.InPlay };
        ItemSentIntoPlay.Raise();
    }

    /// <summary>Launches the slot's ship again if the track was loaded anew.</summary>
    internal void LaunchMissingShip()
    {
        if (State == MergeSlotState.InPlay && !GameShip)
            PutItemInPlay();
    }

    /// <summary>Takes the ship off the track and back to the grid.</summary>
    public void CallShipBack()
    {
        if (State != MergeSlotState.InPlay)
            return;
        Content = Content with { State = MergeSlotState.Full };
        RecallItem();
    }

    /// <summary>Makes a ship that is already flying the slot's own, such as one that was just shown to the player.</summary>
    public void ForceItemAlreadyInPlay(ActorLogicShip ship, ItemId idItem)
    {
        Content = new(idItem, MergeSlotState.InPlay);
        ItemSentIntoPlay.Raise();
        OnShipInPlaySpawned(ship);
    }

    /// <summary>Launches a ship that the player was just shown for the first time. The cameras watch it leave its tube.</summary>
    public void LaunchForShow()
    {
        if (
            ActorRegister.Create(MergeableObject?.Template, Vector3.Zero, Quaternion.Identity)
            is not ActorLogicShip { Brain: { } brain } ship
        )
            return;
        brain.Allegiance = Allegiance.Player;
        ship.Play<MoveShipReveal>(interrupts: true, waits: false);
        ShipLaunches.ForceExistingShipOutOfTube(ship, SecondsInTube);
        ForceItemAlreadyInPlay(ship, Content.Item);
        ship.OnShipRevealShowcase();
        ship.ActorDataShip.SetFlagShip(ShipFlags.ThrustersOn, true);
        IsNews = true;
    }

    /// <summary>Lets the ship vanish from the track for everybody to see.</summary>
    private void RecallItem()
    {
        var place = GameShip?.Position;
        RemoveShip();
        if (place is not { } seen)
            return;
        PooledEffects.Show(PooledObjectType.SHIP_DESPAWN, seen, Quaternion.Identity);
        ItemReturnedFromPlay.Raise();
    }

    private void RemoveShip()
    {
        _launch?.Cancel();
        if (GameShip is { } ship)
        {
            ship.MergeModeLapCompleted -= OnLapCompleted;
            ship.ReturnActor();
        }
        _gameShip = null;
    }

    private void OnShipInPlaySpawned(ActorLogicShip ship)
    {
        RemoveShip();
        _gameShip = ship;
        ship.ShipId = Content.Item;
        ship.ShipLevel = ShipUpgrades.GetShipLevel(Content.Item);
        ship.MergeModeLapCompleted += OnLapCompleted;
        PlayersPaint.AddTo(ship);
    }

    private void OnLapCompleted(ActorLogicShip ship) => LapCompleted.Raise(this);
}
