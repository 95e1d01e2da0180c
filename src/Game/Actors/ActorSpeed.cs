using System.Numerics;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Actors;

/// <summary>
/// How fast an actor flies and how far ahead it looks. Both shrink in bends; hits, boosts and weapons change the speed
/// for a while.
/// </summary>
public sealed class ActorSpeed(IFlyer owner)
{
    private const float SpeedMagLock = 200;
    private const float SpeedLookAheadIncrease = 30;
    private const float SpeedLookAheadDecrease = 90;
    private const float DistMinLookahead = 20;
    private const float ShortestLongLookAhead = 40;
    private const float AngleOfShortestLookAhead = 45;
    private const float WeightOnSpeedFactor = 30;
    private const float AngleTurnSpeedReductionStart = 7.5f;
    private const float AngleTurnSpeedReductionStop = 80;

    private readonly Transform _transform = owner.Transform;
    private readonly List<SpeedModifier> _mods = [];

    private FlightValues _values;

    // The tuning with this frame's modifiers applied.
    private float _speedMin;
    private float _speedMax;
    private float _accel;

    public float Speed { get; private set; }

    public float SpeedDesired { get; private set; }

    /// <summary>The speed as a share of the top speed, 0 to 1.</summary>
    public float SpeedNormalised => _speedMax > 0 ? Scalars.Clamp01(Speed / _speedMax) : 0;

    public float DistLookAhead { get; private set; }

    /// <summary>Starts a new life of the actor. A projectile begins with the speed of the ship that fires it.</summary>
    public void Initialise(ActorSpeed? startingData = null)
    {
        _mods.Clear();
        UpdateSpeedModifications();
        DistLookAhead = startingData?.DistLookAhead ?? _values.DistLookAheadMin;
        Speed = startingData?.Speed ?? Speed;
    }

    public void Update()
    {
        UpdateSpeedModifications();
        var (track, forward) = (owner.TrackData, _transform.Forward);
        if (track is not null && owner.HasBrain)
            UpdateLookAhead(track, forward);
        if (owner.IsHeld)
        {
            ForceSpeedCurrent(0);
            return;
        }
        SpeedDesired = FindDesiredSpeed(track) - forward.Y * WeightOnSpeedFactor;
        float rate = SpeedDesired < Speed ? _values.Decel : _accel;
        Speed = Scalars.MoveTowards(Speed, SpeedDesired, rate * Clock.Delta);
    }

    /// <summary>Changes the speed for an event that has the same effect on every actor.</summary>
    public void ApplyModifier(SpeedModifierType type)
    {
        switch (type)
        {
            case SpeedModifierType.ShieldHit:
                MultiplyAtOnce(type, 0.8f);
                break;
            case SpeedModifierType.HullHit:
                MultiplyAtOnce(type, 0.5f);
                break;
            case SpeedModifierType.PerfectStart:
                MultiplyAtOnce(type, 1.5f);
                break;
            case SpeedModifierType.CollisionWall or SpeedModifierType.CollisionFloor or SpeedModifierType.CollisionShip:
                ApplyModifier(new SpeedModifier(type) { Units = UnitsOf(type) });
                break;
        }
    }

    /// <summary>Slows the actor for one frame of scraping along the floor or a wall.</summary>
    public void ApplyContact(SpeedModifierType type) => ApplyModifier(new SpeedModifier(type) { Units = UnitsOf(type) * Clock.FramesAt60 });

    public void ApplyModifier(SpeedModifier modifier)
    {
        if (modifier.Seconds <= 0 || modifier.IsImmediate)
            ForceSpeedCurrent(Scalars.Clamp(Speed * modifier.Factor + modifier.Units, _speedMin, _speedMax));
        if (modifier.Seconds <= 0)
            return;
        int old = modifier.Stacks ? -1 : FindModifier(modifier.Type);
        if (old >= 0)
            _mods[old] = modifier;
        else
            _mods.Add(modifier);
    }

    public bool HasModifierOfType(SpeedModifierType type) => FindModifier(type) >= 0;

    /// <summary>Whether a shockwave or a leech slows the ship. They do no damage.</summary>
    public bool IsSlowedByBeam => HasModifierOfType(SpeedModifierType.Shockwave) || HasModifierOfType(SpeedModifierType.LeechDrain);

    /// <summary>Share of the speed that hits and weapons have left: 1 for a ship that nobody has hit.</summary>
    public float ShareLeftByWeapons
    {
        get
        {
            float share = 1;
            foreach (var mod in _mods)
                if (
                    mod.Type
                    is SpeedModifierType.Shockwave
                        or SpeedModifierType.LeechDrain
                        or SpeedModifierType.ShieldHit
                        or SpeedModifierType.HullHit
                )
                    share *= mod.Factor;
            return share;
        }
    }

    public bool IsSlowedByWeapons => ShareLeftByWeapons < 1;

    /// <summary>How much time weapons cost the ship in this frame, compared with a flight at full speed.</summary>
    public float SecondsLostToWeapons => (1 - ShareLeftByWeapons) * Clock.Delta;

    public void ForceSpeedCurrent(float speed) => Speed = SpeedDesired = MathF.Min(speed, _speedMax);

    /// <summary>What a collision adds to the speed.</summary>
    private static float UnitsOf(SpeedModifierType collision) =>
        collision switch
        {
            SpeedModifierType.CollisionWall => -30,
            SpeedModifierType.CollisionFloor => -10,
            _ => -20,
        };

    private void MultiplyAtOnce(SpeedModifierType type, float factor) =>
        ApplyModifier(
            new SpeedModifier(type)
            {
                Factor = factor,
                Seconds = 2,
                IsImmediate = true,
            }
        );

    private int FindModifier(SpeedModifierType type)
    {
        for (int i = 0; i < _mods.Count; i++)
            if (_mods[i].Type == type)
                return i;
        return -1;
    }

    private void UpdateSpeedModifications()
    {
        _values = owner.FlightValues;
        _speedMin = _values.SpeedIdle;
        _speedMax = _values.SpeedMax;
        _accel = _values.Accel;
        for (int i = _mods.Count - 1; i >= 0; i--)
        {
            var mod = _mods[i];
            mod = mod with { Seconds = mod.Seconds - Clock.Delta };
            if (mod.Seconds <= 0)
            {
                _mods.RemoveAt(i);
                continue;
            }
            _mods[i] = mod;
            Apply(mod);
        }
    }

    private void Apply(SpeedModifier mod)
    {
        _speedMin = _speedMin * mod.Factor + mod.Units;
        _speedMax = _speedMax * mod.Factor + mod.Units;
        if (mod.Type is not (SpeedModifierType.Shockwave or SpeedModifierType.ShieldHit or SpeedModifierType.HullHit))
            _accel *= mod.Factor;
    }

    /// <summary>Finds how far ahead the pilot looks: far on a straight and level road, less in bends, on slopes and in packs.</summary>
    private void UpdateLookAhead(TrackDataCollector track, in Vector3 forward)
    {
        float desired = _values.DistLookAheadMin;
        if (!owner.IsInPack && !track.IsOnOrApproaching(WayPoint.WayPointFlags.Maglock | WayPoint.WayPointFlags.ForceMinLookahead))
        {
            float level = Scalars.Clamp01(_transform.Up.Y);
            float shortest = MathF.Max(desired * level, DistMinLookahead);
            float longest = MathF.Max(MathF.Min(owner.DistFollowPointForcedMax, _values.DistLookAheadMax) * level, ShortestLongLookAhead);
            float straight = Scalars.Clamp01(1 - Vectors.Angle(forward, track.DirLookAhead) / AngleOfShortestLookAhead);
            var way = Vectors.Normalise(track.PosLookAhead - _transform.Position);
            desired = Scalars.Lerp(shortest, longest, MathF.Min(straight, 1 - way.Y * way.Y));
        }
        float rate = desired < DistLookAhead ? SpeedLookAheadDecrease : SpeedLookAheadIncrease;
        DistLookAhead = Scalars.MoveTowards(DistLookAhead, desired, rate * Clock.Delta);
    }

    /// <summary>Finds the speed for a level road.</summary>
    private float FindDesiredSpeed(TrackDataCollector? track) =>
        owner is not IFlyingShip ship ? _speedMax
        : track?.IsOnOrApproaching(WayPoint.WayPointFlags.Maglock) == true ? SpeedMagLock
        : Scalars.Lerp(_speedMin, _speedMax, SpeedKeptInTurn(ship));

    private static float SpeedKeptInTurn(IFlyingShip ship)
    {
        float turn = ship.AngleBetweenTurnAndLookAt;
        if (turn <= AngleTurnSpeedReductionStart)
            return 1;
        float kept = 1 - Scalars.InverseLerp(AngleTurnSpeedReductionStart, AngleTurnSpeedReductionStop, turn);
        return TrackRules.Instance!.SpeedKeptInTurn(kept, ship);
    }
}
