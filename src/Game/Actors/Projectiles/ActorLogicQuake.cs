using System.Numerics;
using Quennarvolt.Game.Actors.Ai;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Actors.Projectiles;

/// <summary>
/// A wave as wide as the track that runs along it. It hurts every ship that it passes, friends included, for as long as it is over
/// them; only its owner is safe.
/// </summary>
public sealed class ActorLogicQuake : ActorLogicProjectile
{
    private const float TimeToGrowY = 0.75f;
    private const float WidthOfModel = 10;
    private const int WaypointsReached = 2;

    /// <summary>Share of the full height below which no wave sinks. A model without any height can't be lit.</summary>
    private const float LeastHeight = 0.01f;

    private readonly List<ActorLogicShip> _struck = [];

    public float SpeedFromWeapon { get; set; }

    public override float Speed => SpeedFromWeapon;

    /// <summary>Ends the wave, but not on a ship: there it runs on, and <see cref="StrikeShips"/> hurts whom it passes.</summary>
    public override void Detonate(ActorLogicShip? ship)
    {
        if (!ship)
            OnDeath(quiet: false);
    }

    /// <summary>A wave that has sunk leaves nothing to watch, so it goes at once.</summary>
    public override void OnDeath(bool quiet, DamageType damageType, int killerId)
    {
        base.OnDeath(quiet, damageType, killerId);
        if (IsInUse)
            ReturnActor();
    }

    protected override void OnInitialised()
    {
        base.OnInitialised();
        _struck.Clear();
        if (TrackData is not { WayPointCurrent: not null } track)
            return;
        track.SetLookAheadOffset(0, force: true);
        Position = track.PosTrackSpline;
        Rotation = Rotations.Look(track.DirTrackSpline, track.DirTrackNormal);
        // The wave is drawn once before its first update.
        Span(track);
    }

    /// <summary>Hits the middle of the ship, since the wave covers all of it.</summary>
    protected override Impact ImpactOn(ActorLogicShip ship) => Impact with { Point = ship.TargetPos };

    protected override void UpdateLife()
    {
        Age();
        if (TrackData is { } track)
        {
            Span(track);
            StrikeShips();
        }
        if (IsTimeOver)
            Detonate(null);
    }

    /// <summary>Makes the wave as wide as the road, and as high as its age allows.</summary>
    private void Span(TrackDataCollector track)
    {
        float height = Scalars.Clamp(MathF.Min(TimeLived, TimeLeft) / TimeToGrowY, LeastHeight, 1);
        Transform.LocalScale = new Vector3(track.TrackWidth / WidthOfModel, height, 1);
    }

    private void StrikeShips()
    {
        foreach (var ship in ActorRegister.Ships)
        {
            if (!ship.IsActorAlive || ship.IdActor == OwnerActorId || !IsOver(ship))
                continue;
            if (_struck.Contains(ship))
            {
                var hit = ImpactOn(ship);
                TrackRules.Instance!.KeepHitting(ship, hit with { Amount = hit.Amount * Clock.FramesAt60 });
                continue;
            }
            _struck.Add(ship);
            Hit(ship);
        }
    }

    private bool IsOver(ActorLogicShip ship) => TrackDistance.Between(this, ship) is { } distance && Math.Abs(distance) <= WaypointsReached;
}
