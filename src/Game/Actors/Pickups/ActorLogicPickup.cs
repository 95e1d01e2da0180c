using Quennarvolt.Game.Tracks;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Game.Actors.Pickups;

public enum PickupType
{
    Weapon,
    SpeedBoost,
    NumPickups,

    /// <summary>What an empty pickup has.</summary>
    Invalid = NumPickups,
}

/// <summary>Offers its rewards in turn. When one is taken, the pickup is empty for a while.</summary>
public sealed class ActorLogicPickup : ActorLogicBase
{
    private const int NoReward = -1;

    private readonly List<PickupType> _types = [];
    private int _indexReward = NoReward;
    private float _timerCoolDown;
    private float _timerCycle;

    public bool IsActive => _indexReward != NoReward && _timerCoolDown <= 0;

    private ActorDataPickup Data => (ActorDataPickup)ActorData;

    private ActorVisualPickup Visual => (ActorVisualPickup)ActorVisual!;

    /// <summary>Takes the reward; <see cref="PickupType.Invalid"/> while the pickup is empty.</summary>
    public PickupType Collect()
    {
        if (!IsActive)
            return PickupType.Invalid;
        _timerCoolDown = Data.TimeCoolDown;
        Visual.OnCollect();
        return _types[_indexReward];
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (Data.BoostSpeed)
            _types.Add(PickupType.SpeedBoost);
        if (_types.Count == 0)
            Log.Warning("ActorLogicPickup - Pickup has no reward types, its pointless and needs fixed.", this);
        else
            _indexReward = SharedRandom.Range(0, _types.Count);
    }

    protected override void OnStart()
    {
        if (IsActive)
            ShowReward();
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (_timerCoolDown > 0)
        {
            _timerCoolDown -= TrackClock.Delta;
            // The next reward comes as soon as the pickup isn't empty any more.
            _timerCycle = 0;
        }
        _timerCycle -= TrackClock.Delta;
        if (_timerCycle > 0 || !IsActive)
            return;
        _indexReward = (_indexReward + 1) % _types.Count;
        ShowReward();
    }

    private void ShowReward()
    {
        _timerCycle = Data.TimeCycleReward;
        Visual.OnActivate(_types[_indexReward]);
    }
}
