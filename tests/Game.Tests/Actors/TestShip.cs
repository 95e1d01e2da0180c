using System.Numerics;
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Tests.Actors;

/// <summary>A ship that only flies: it turns its nose to the look-ahead point as quickly as its handling allows and goes where it points.</summary>
internal sealed class TestShip : Component, IFlyingShip, IFlightValues
{
    private BankManager _bank = null!;

    /// <summary>0 to 1, as the stats of the worst and the best ship.</summary>
    public float Quality { get; set; }

    public SpeedManager Speed { get; private set; } = null!;
    public Transform Model { get; private set; } = null!;
    public float _pBank => _bank._pBankAmountNormalised;

    public TrackDataCollector? _pTrackData { get; private set; }
    public IFlightValues FlightValues => this;
    public bool IsHeld { get; set; }
    public bool _pIsInPack => false;
    public float _pDistFollowPointForcedMax => _pDistLookAheadMax;
    public float _pAngleBetweenTurnAndLookAt => _bank._pAngleBetweenTurnAndLookAt;
    public float _pStatBasedSpeedOnTurnProportion => Quality;
    public Vector3 Position => Transform.Position;
    public bool IsRacing { get; set; }
    public bool FliesOnAfterRace => false;
    public float LookAheadDistance => Speed._pDistLookAhead;
    public float HeightAboveTrack => 3;

    public float _pSpeedIdle => 80;
    public float _pSpeedMax => Scalars.Lerp(120, 224, Quality);
    public float _pAccel => Scalars.Lerp(20, 224, Quality);
    public float _pDecel => Scalars.Lerp(160, 320, Quality);
    public float _pDistLookAheadMin => 20;
    public float _pDistLookAheadMax => 80;
    private float TurnRate => Scalars.Lerp(120, 240, Quality);

    public void Fly()
    {
        _pTrackData!.Update();
        Speed.Update();
        var wanted = Rotations.Look(_pTrackData._pPosLookAhead - Position, _pTrackData._pDirTrackNormal);
        Transform.Rotation = Rotations.MoveTowards(Transform.Rotation, wanted, TurnRate * Clock.Delta);
        Transform.Position += Transform.Forward * Speed._pSpeed * Clock.Delta;
        _bank.Update(Speed._pSpeed, isModelMovedByScript: false);
    }

    protected override void OnCreated()
    {
        Model = new SceneObject("Model", Transform).Transform;
        _pTrackData = new TrackDataCollector(this);
        _bank = new BankManager(this);
        _bank.Initialise(Model);
        Speed = new SpeedManager(this);
        Speed.Initialise();
    }

    protected override void OnPhysicsStep() => _bank.PhysicsStep();

    protected override void OnUpdate() => Fly();
}
