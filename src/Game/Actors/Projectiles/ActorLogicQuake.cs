using System.Numerics;
using GameDefines;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Actors;

/// <summary>
/// A wave as wide as the track that runs along it and strikes everybody whom it passes, friends included, but not its owner.
/// </summary>
public sealed class ActorLogicQuake : ActorLogicProjectile
{
    private const float TIME_TO_GROW_Y = 0.75f;
    private const float WidthOfModel = 10;
    private const int WaypointsReached = 2;

    private readonly List<ActorLogicShip> _struck = [];

    public float _speedFromWeapon { get; set; }

    public override float _pSpeed => _speedFromWeapon;

    public override void InitialiseActor(params object[] initData)
    {
        base.InitialiseActor(initData);
        _struck.Clear();
        if (_pTrackData is not { _pWayPointCurrent: not null } track)
            return;
        track.SetLookAheadOffset(0, force: true);
        _pPosition = track._pPosTrackSpline;
        _pRotation = Rotations.Look(track._pDirTrackSpline, track._pDirTrackNormal);
    }

    /// <summary>It runs on through those whom it strikes.</summary>
    public override void Detonate(ActorLogicShip? ship)
    {
        if (!ship)
            OnDeath(quiet: false, 0, GlobalDefines.INVALID_ID);
    }

    protected override void UpdateLife()
    {
        Age();
        if (_pTrackData is { } track)
        {
            float height = Scalars.Clamp01(MathF.Min(TimeLived, TimeLeft) / TIME_TO_GROW_Y);
            Transform.LocalScale = new Vector3(track._pTrackWidth / WidthOfModel, height, 1);
            StrikeShips();
        }
        if (IsTimeOver)
            Detonate(null);
    }

    private void StrikeShips()
    {
        var ships = ActorDataShip._pListShips;
        for (int i = 0; i < ships.Count; i++)
        {
            var ship = ships[i];
            if (!ship._pIsAlive || ship._pIdActor == _pOwnerActorId || _struck.Contains(ship) || !IsOver(ship))
                continue;
            _struck.Add(ship);
            Hit(ship);
        }
    }

    private bool IsOver(ActorLogicShip ship) =>
        Ai.TrackDistance.Between(this, ship) is { } distance && Math.Abs(distance) <= WaypointsReached;
}
