using System.Numerics;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Actors.Ai;

/// <summary>
/// Keeps the ship to its lane in the pack, and looks no further than a target that flies ahead. No pilot flies exactly: the
/// ship drifts around its lane. Where nobody is beside it, it also changes to the other side of the road, and now and then it
/// takes a bend too wide and touches the wall. Only who takes no side glides along steadily.
/// </summary>
public sealed class BehaveMiscShipLineOffset : BehaveBase
{
    private const float DotProdInFront = 0.5f;

    /// <summary>Units to either side.</summary>
    private const float WidestDrift = 4;
    private const float DriftBesideOthers = 1.5f;

    /// <summary>Ships that are no farther ahead or behind are side by side, however wide the road is.</summary>
    private const float LengthOfShips = 16;
    private const float SecondsToCrossRoad = 1;

    private const float ShortestHold = 1.5f;
    private const float LongestHold = 4;
    private const float ChanceOfNewSide = 0.35f;
    private const float ChanceOfSlip = 0.08f;

    /// <summary>Sine of the angle by which the road turns up to the point that the ship looks at.</summary>
    private const float LeastBend = 0.1f;

    // Places across the road go from -1 at the left edge to 1 at the right one.
    private const float ReachOfPlace = 0.2f;

    private float _drift;
    private float _timeTillNextDrift;

    /// <summary>Where the pilot goes instead of the lane.</summary>
    private float? _elsewhere;

    public override BehaviourProject BehaviourType => BehaviourProject.MISC_SHIP_LINEOFFSET;

    public override void OnUpdate()
    {
        var brain = (BrainShip)OwnerBrain!;
        brain.DistFollowPointForcedMax = WayToTargetAhead(brain) ?? brain.OwnerSpliner.ActorDataSpliner.DistLookAheadMax;
        if (brain.OwnerSpliner.TrackData is not { TrackWidth: > 0 } track)
            return;
        Packs.Form();
        track.SetLookAheadOffset(FindPlace(track, brain));
    }

    protected override void OnShutdown()
    {
        _timeTillNextDrift = 0;
        _elsewhere = null;
    }

    private static float? WayToTargetAhead(BrainShip brain)
    {
        if (brain.Target.OrNone() is not { } target)
            return null;
        var way = target.Position - brain.OwnerShip.Position;
        float distance = way.Length();
        return Vector3.Dot(way, brain.OwnerShip.Forward) >= DotProdInFront * distance ? distance : null;
    }

    private float FindPlace(TrackDataCollector track, BrainShip brain)
    {
        float lane = brain.Lane * 2 - 1;
        if (brain.Allegiance == Allegiance.Neutral)
            return lane;
        _timeTillNextDrift -= Clock.Delta;
        if (_timeTillNextDrift <= 0)
            ChangeMind(track, lane);
        bool hasRoom = HasRoom(brain);
        if (_elsewhere is { } place && (!hasRoom || MathF.Abs(place - lane) < ReachOfPlace || brain.OwnerShip.DepthInWall != 0))
            _elsewhere = null;
        return _elsewhere ?? lane + _drift * (hasRoom ? WidestDrift : DriftBesideOthers) * 2 / track.TrackWidth;
    }

    /// <summary>Nobody is beside the ship, or will be before it has crossed the road. On the grid everybody keeps to his side.</summary>
    private static bool HasRoom(BrainShip brain)
    {
        var ship = brain.OwnerShip;
        if (ship.IsHeld)
            return false;
        if (brain.KnowledgeSysSpliner?.ClosestShip is not var (other, distance))
            return true;
        float approach = MathF.Max(0, (ship.Speed - other.Speed) * MathF.Sign(distance));
        float way = MathF.Abs(Vector3.Dot(other.Position - ship.Position, ship.Forward));
        return way > LengthOfShips + approach * SecondsToCrossRoad;
    }

    private void ChangeMind(TrackDataCollector track, float lane)
    {
        _timeTillNextDrift = SharedRandom.Range(ShortestHold, LongestHold);
        _drift = SharedRandom.Range(-1f, 1f);
        float bend = Vector3.Dot(track.DirLookAhead, track.DirTrackRight);
        _elsewhere =
            MathF.Abs(bend) > LeastBend && SharedRandom.Value < ChanceOfSlip ? -MathF.Sign(bend)
            : SharedRandom.Value < ChanceOfNewSide ? -lane
            : null;
    }
}
