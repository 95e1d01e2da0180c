using System.Numerics;
using GameDefines;
using OrvikEngine;
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Merge.Ships;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Merge.Grids;

/// <summary>The slot's ship on the track.</summary>
public sealed partial class MergeSlot
{
    private const float CoinsPerLapAndLevel = 0.25f;

    private ActorLogicShip? _gameShip;

    /// <summary>Asks for the ship while it isn't there yet.</summary>
    private ControllerSpawning.SpawnRequest? _launch;

    public static event Action? _OnItemSentIntoPlay;

    public static event Action? _OnItemReturnedFromPlay;

    /// <summary>None until it has left its tube.</summary>
    public ActorLogicShip? _pGameShip => _gameShip.OrNone();

    public void PutItemInPlay()
    {
        _launch?.Cancel();
        _launch = ControllerSpawning.ScheduleShipSpawn(Content.Item, eAllegiance.PLAYER, OnShipInPlaySpawned);
        Content = Content with { State = eMergeSlotState.INPLAY };
        _OnItemSentIntoPlay.Raise();
    }

    /// <summary>The ship leaves the track and is on the grid again.</summary>
    public void RecalItem()
    {
        if (_pState != eMergeSlotState.INPLAY)
            return;
        TakeShipOffTrack();
        Content = Content with { State = eMergeSlotState.FULL };
        _OnItemReturnedFromPlay.Raise();
    }

    /// <summary>A ship that flies already belongs to this slot from now on, such as one that was just shown to the player.</summary>
    public void ForceItemAlreadyInPlay(ActorLogicShip ship, eItemID idItem)
    {
        TakeShipOffTrack();
        Content = new(idItem, eMergeSlotState.INPLAY);
        OnShipInPlaySpawned(ship);
        _OnItemSentIntoPlay.Raise();
    }

    private void TakeShipOffTrack()
    {
        _launch?.Cancel();
        if (_gameShip.OrNone() is { } ship)
        {
            PooledEffects.Show(ePooledObjectType.SHIP_DESPAWN, ship._pPosition, Quaternion.Identity);
            ship._OnMergeModeLapCompleted -= OnLapCompleted;
            ship.ReturnActor();
        }
        _gameShip = null;
    }

    private void OnShipInPlaySpawned(ActorLogicShip ship)
    {
        _gameShip = ship;
        ship._pMergeItemId = Content.Item;
        ship._pShipLevel = ControllerShipUpgrades.GetShipLevel(Content.Item);
        ship._OnMergeModeLapCompleted += OnLapCompleted;
    }

    private void OnLapCompleted(ActorLogicShip ship)
    {
        if (ScreenHelper._pHudOnTop && _pMergeableObject is { } item)
            ScreenLayerReward.CreateUIRewards_FloatToTop(
                UIReward.eRewardType.COIN,
                Math.Ceiling(item._pItemLevel * CoinsPerLapAndLevel),
                Elements.MiddleOf(Rect),
                1,
                eRewardSource.IDLE_LAP,
                UIReward.eInitialImpulse.SMALL,
                playAudio: true
            );
    }
}
