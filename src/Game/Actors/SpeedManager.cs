/*
 * Keeps an actor's current speed, the speed it is heading for and its look-ahead distance, all
 * moved on once per call to Update. Each update first rebuilds the speed limits and the
 * acceleration from the owner's flight values and the list of timed modifiers, then steers the
 * look-ahead, and last moves the speed towards a desired value found from those limits, the turn
 * and the slope. Modifiers arrive between updates through the ApplyModifier overloads and
 * ApplyContact, which may change the speed at once, keep an entry in the list, or both. Initialise
 * has to run first, as it empties that list and sets the limits against which speeds are clamped.
 */
using GameDefines;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Actors;

/// <summary>
/// How fast an actor flies and how far ahead it looks. Both shrink in bends; hits, boosts and weapons change the speed
/// for a while.
/// </summary>
public sealed class SpeedManager(IFlyer owner)
{
    private const float SPEED_MAG_LOCK = 200;
    private const float SPEED_LOOK_AHEAD_INCREASE = 30;
    private const float SPEED_LOOK_AHEAD_DECREASE = 90;
    private const float DIST_MIN_LOOKAHEAD = 20;
    private const float ShortestLongLookAhead = 40;
    private const float AngleOfShortestLookAhead = 45;
    private const float WEIGHT_ON_SPEED_FACTOR = 30;
    private const float ANGLE_TURN_SPEED_REDUCTION_START = 7.5f;
    private const float ANGLE_TURN_SPEED_REDUCTION_STOP = 80;

    private readonly IFlyer _owner = owner;
    private readonly List<SpeedModifier> _mods = [];

    // This frame's values with the modifiers applied.
    private float _speedMin;
    private float _speedMax;
    private float _accel;

    /// <summary>Never runs out with a negative timer.</summary>
    private record struct SpeedModifier(eSpeedModifier Type, float Value, bool IsMultiplier, float Timer);

    public float _pSpeed { get; private set; }

    public float _pSpeedDesired { get; private set; }

    /// <summary>Share of the top speed.</summary>
    public float _pSpeedNormalised => _speedMax > 0 ? Scalars.Clamp01(_pSpeed / _speedMax) : 0;

    public float _pDistLookAhead { get; private set; }

    /// <summary>At every new life of the actor. A projectile begins with the speed of the ship that fires it.</summary>
    public void Initialise(SpeedManager? startingData = null)
    {
        _pDistLookAhead = startingData?._pDistLookAhead ?? _owner.FlightValues._pDistLookAheadMin;
        // Without a source the speed stays as it was, while the look-ahead goes back to its
        // minimum.
        _pSpeed = startingData?._pSpeed ?? _pSpeed;
        _mods.Clear();
        UpdateSpeedModifications();
    }

    public void Update()
    {
        // Has to come first: the steps below read the limits and the acceleration that this
        // rebuilds.
        UpdateSpeedModifications();
        UpdateLookAhead();
        if (_owner.IsHeld)
        {
            // Gets down to 0 because ForceSpeedCurrent has no lower bound. The look-ahead has been
            // updated by then, even for a held actor.
            ForceSpeedCurrent(0);
            return;
        }
        _pSpeedDesired = FindDesiredSpeed();
        // Modifiers scale only the acceleration; braking uses the plain flight value.
        float rate = _pSpeedDesired < _pSpeed ? _owner.FlightValues._pDecel : _accel;
        _pSpeed = Scalars.MoveTowards(_pSpeed, _pSpeedDesired, rate * Clock.Delta);
    }

    /// <summary>What happens to every actor in the same way.</summary>
    public void ApplyModifier(eSpeedModifier type)
    {
        switch (type)
        {
            case eSpeedModifier.SHIELD_HIT:
                ApplyModifier(type, 0.8f, isMultiplier: true, lifeTime: 2, immediate: true);
                break;
            case eSpeedModifier.HULL_HIT:
                ApplyModifier(type, 0.5f, isMultiplier: true, lifeTime: 2, immediate: true);
                break;
            case eSpeedModifier.PERFECT_START:
                ApplyModifier(type, 1.5f, isMultiplier: true, lifeTime: 2, immediate: true);
                break;
            case eSpeedModifier.COLLISION_SHIP:
                ApplyModifier(type, -20, isMultiplier: false, lifeTime: 0);
                break;
        }
    }

    /// <summary>For every frame in which the actor scrapes along the floor or a wall.</summary>
    public void ApplyContact(eSpeedModifier type)
    {
        // Any type other than COLLISION_WALL costs 10. With no life time nothing is stored, and
        // the clamp in ApplyModifier stops the loss at the minimum speed.
        float loss = type == eSpeedModifier.COLLISION_WALL ? -30 : -10;
        ApplyModifier(type, loss * Clock.FramesAt60, isMultiplier: false, lifeTime: 0);
    }

    /// <summary>
    /// A factor, or units a second more or less. Without a life time it changes the speed once; a negative one lasts. Where
    /// modifiers of a type don't stack, the new one takes the place of the old.
    /// </summary>
    public void ApplyModifier(
        eSpeedModifier type,
        float modifier,
        bool isMultiplier,
        float lifeTime,
        bool canStack = false,
        bool immediate = false
    )
    {
        // The limits are those of the last rebuild, so they don't include this modifier yet. With
        // limits of 50 and 200, a factor of 0.8 takes a speed of 100 to 80, and a factor of 1.5
        // lifts a speed of 0 to 50.
        if (lifeTime == 0 || immediate)
            ForceSpeedCurrent(Scalars.Clamp(isMultiplier ? _pSpeed * modifier : _pSpeed + modifier, _speedMin, _speedMax));
        if (lifeTime == 0)
            return;
        var mod = new SpeedModifier(type, modifier, isMultiplier, lifeTime);
        int old = canStack ? -1 : FindModifier(type);
        // Replacing the entry also restarts its time, and keeps its place in the order in which
        // modifiers are applied.
        if (old >= 0)
            _mods[old] = mod;
        else
            _mods.Add(mod);
    }

    public bool HasModifierOfType(eSpeedModifier type) => FindModifier(type) >= 0;

    public void ForceSpeedCurrent(float speed) => _pSpeed = _pSpeedDesired = MathF.Min(speed, _speedMax);

    private int FindModifier(eSpeedModifier type)
    {
        for (int i = 0; i < _mods.Count; i++)
            if (_mods[i].Type == type)
                return i;
        return -1;
    }

    private void UpdateSpeedModifications()
    {
        _speedMin = _owner.FlightValues._pSpeedIdle;
        _speedMax = _owner.FlightValues._pSpeedMax;
        _accel = _owner.FlightValues._pAccel;
        // Runs backwards so that RemoveAt doesn't skip an entry. The newest modifier is thus
        // applied first, which matters when kinds mix: a maximum of 100 with a factor of 0.5 added
        // before +20 gives (100 + 20) * 0.5 = 60, not 70.
        for (int i = _mods.Count - 1; i >= 0; i--)
        {
            var mod = _mods[i];
            if (mod.Timer >= 0)
            {
                mod.Timer -= Clock.Delta;
                if (mod.Timer <= 0)
                {
                    _mods.RemoveAt(i);
                    continue;
                }
                // The entry is a struct, so the shortened time has to be written back.
                _mods[i] = mod;
            }
            Apply(mod);
        }
    }

    private void Apply(SpeedModifier mod)
    {
        if (!mod.IsMultiplier)
        {
            _speedMin += mod.Value;
            _speedMax += mod.Value;
            return;
        }
        _speedMin *= mod.Value;
        _speedMax *= mod.Value;
        // These three lower the limits but leave the acceleration, so an actor that they slow down
        // picks up speed at its usual rate.
        if (mod.Type is not (eSpeedModifier.SHOCKWAVE or eSpeedModifier.SHIELD_HIT or eSpeedModifier.HULL_HIT))
            _accel *= mod.Value;
    }

    /// <summary>Long on straight and level road, short in bends, on slopes and in packs.</summary>
    private void UpdateLookAhead()
    {
        if (_owner._pTrackData is not { } track)
            return;
        var values = _owner.FlightValues;
        float desired = values._pDistLookAheadMin;
        if (
            !_owner._pIsInPack
            && !track.IsOnOrApproaching(WayPoint.eFlags.MAGLOCK)
            && !track.IsOnOrApproaching(WayPoint.eFlags.FORCE_MIN_LOOKAHEAD)
        )
        {
            var transform = _owner.Transform;
            // 1 when upright, 0 when on its side or upside down. At 0 the range shrinks to its
            // floors, 20 to 40.
            float level = Scalars.Clamp01(transform.Up.Y);
            float shortest = MathF.Max(values._pDistLookAheadMin * level, DIST_MIN_LOOKAHEAD);
            float longest = MathF.Max(
                MathF.Min(_owner._pDistFollowPointForcedMax, values._pDistLookAheadMax) * level,
                ShortestLongLookAhead
            );
            // Straight ahead gives 1, an angle of 22.5 gives 0.5, and 45 or more gives 0.
            float straight = Scalars.Clamp01(1 - Vectors.Angle(transform.Forward, track._pDirLookAhead) / AngleOfShortestLookAhead);
            var way = Vectors.Normalise(track._pPosLookAhead - transform.Position);
            // The height of a unit vector is the sine of the slope, so a slope of 30 degrees
            // leaves 1 - 0.25 = 0.75. The worse of bend and slope decides.
            desired = Scalars.Lerp(shortest, longest, MathF.Min(straight, 1 - way.Y * way.Y));
        }
        float rate = desired < _pDistLookAhead ? SPEED_LOOK_AHEAD_DECREASE : SPEED_LOOK_AHEAD_INCREASE;
        _pDistLookAhead = Scalars.MoveTowards(_pDistLookAhead, desired, rate * Clock.Delta);
    }

    private float FindDesiredSpeed()
    {
        float speed = _speedMax;
        if (_owner is IFlyingShip ship)
            speed =
                _owner._pTrackData?.IsOnOrApproaching(WayPoint.eFlags.MAGLOCK) == true
                    ? SPEED_MAG_LOCK
                    : Scalars.Lerp(_speedMin, _speedMax, SpeedKeptInTurn(ship));
        // Positive with the nose down: a vertical dive adds 30, a vertical climb takes 30 off. It
        // is added after the limits, so the desired speed can lie outside them.
        float downhill = -_owner.Transform.Forward.Y;
        return speed + downhill * WEIGHT_ON_SPEED_FACTOR;
    }

    private static float SpeedKeptInTurn(IFlyingShip ship)
    {
        float turn = ship._pAngleBetweenTurnAndLookAt;
        if (turn <= ANGLE_TURN_SPEED_REDUCTION_START)
            return 1;
        // Falls from 1 at 7.5 to 0 at 80, with 0.5 at 43.75. The caller blends between the limits
        // with it, so 0 means the minimum speed, not a standstill.
        float kept = 1 - Scalars.InverseLerp(ANGLE_TURN_SPEED_REDUCTION_START, ANGLE_TURN_SPEED_REDUCTION_STOP, turn);
        return ControllerGameMode._pGameModeIsMerge ? kept : kept * ship._pStatBasedSpeedOnTurnProportion;
    }
}
