using System.Numerics;
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Pools;
using Quennarvolt.Game.Merge.Ships;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Merge.Grids;

/// <summary>The slot's ship on the track.</summary>
public sealed partial class MergeSlot
{
    /// <summary>Long enough for the hub to be there.</summary>
    private const float SecondsInTube = 1;

    private ActorLogicShip? _gameShip;

    /// <summary>Asks for the ship while it isn't there yet.</summary>
    private ControllerSpawning.SpawnRequest? _launch;

    /// <summary>The slot's ship has flown round the track.</summary>
    public static event Action<MergeSlot>? LapCompleted;

    /// <summary>Its ship is new to the player. Whoever draws the slot celebrates that once.</summary>
    public bool IsNews { get; set; }

    /// <summary>None until it has left its tube.</summary>
    public ActorLogicShip? GameShip => _gameShip.OrNone();

    public void PutItemInPlay()
    {
        _launch?.Cancel();
        _launch = ControllerSpawning.ScheduleShipSpawn(Content.Item, Allegiance.Player, OnShipInPlaySpawned);
        Content = Content with { State = MergeSlotState.InPlay };
    }

    /// <summary>Where the track has just been loaded, none is there yet.</summary>
    internal void LaunchMissingShip()
    {
        if (State == MergeSlotState.InPlay && !GameShip)
            PutItemInPlay();
    }

    /// <summary>The ship leaves the track and is on the grid again.</summary>
    public void RecalculateItem()
    {
        if (State != MergeSlotState.InPlay)
            return;
        TakeShipOffTrack();
        Content = Content with { State = MergeSlotState.Full };
    }

    /// <summary>A ship that flies already belongs to this slot from now on, such as one that was just shown to the player.</summary>
    public void ForceItemAlreadyInPlay(ActorLogicShip ship, ItemId idItem)
    {
        TakeShipOffTrack();
        Content = new(idItem, MergeSlotState.InPlay);
        OnShipInPlaySpawned(ship);
    }

    /// <summary>The player was just shown the ship for the first time: it comes out of its tube before the cameras.</summary>
    public void LaunchForShow()
    {
        if (ActorDataBase.CreateActor(MergeableObject?.Prefab, Vector3.Zero, Quaternion.Identity) is not ActorLogicShip { Brain: { } brain } ship)
            return;
        brain.Allegiance = Allegiance.Player;
        ControllerSpawning.ForceExistingShipOutOfTube(ship, SecondsInTube);
        ForceItemAlreadyInPlay(ship, Content.Item);
        ship.OnShipRevealShowcase();
        IsNews = true;
    }

    private void TakeShipOffTrack()
    {
        _launch?.Cancel();
        if (_gameShip.OrNone() is { } ship)
        {
            PooledEffects.Show(PooledObjectType.SHIP_DESPAWN, ship.Position, Quaternion.Identity);
            ship.MergeModeLapCompleted -= OnLapCompleted;
            ship.ReturnActor();
        }
        _gameShip = null;
    }

    private void OnShipInPlaySpawned(ActorLogicShip ship)
    {
        _gameShip = ship;
        ship.MergeItemId = Content.Item;
        ship.ShipLevel = ControllerShipUpgrades.GetShipLevel(Content.Item);
        ship.MergeModeLapCompleted += OnLapCompleted;
        PaintShip();
    }

    /// <summary>The player may have changed its colour in a menu.</summary>
    private void PaintShip() =>
        GameShip.OrNone()?.ActorVisualShip.OrNone()?.SetHue(ControllerShipCustomisation.GetShipHue0to1(Content.Item));

    private void OnLapCompleted(ActorLogicShip ship) => LapCompleted.Raise(this);
}
