using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Races;

/// <summary>
/// Gives an armed player somebody to fire at. In a race that one of the two would lead from start to finish, such as after a
/// perfect start, the rival flies to where the player's weapon reaches it before the middle, and afterwards it gives back the way
/// that it won or lost by that: the better racer still wins.
/// </summary>
internal sealed class RivalPace(ActorLogicShip player, ActorLogicShip rival, float length)
{
    // Shares of the way. The start and the run-in are the racers' own.
    private const float FightBegins = 0.08f;
    private const float FightEnds = 0.55f;
    private const float RunInBegins = 0.85f;

    /// <summary>Enough to aim at the rival and fire, also with a weapon that has to lock on before each shot.</summary>
    private const float SecondsOfFight = 2.5f;
    private const float LocksOfFight = 2;

    /// <summary>What the rival keeps for having been a target: as much as the player's shots win on average.</summary>
    private const float WayKept = 20;

    private const float Slowest = 0.8f;

    /// <summary>A rival who is out of sight may dawdle, so that a late start doesn't leave the player alone.</summary>
    private const float SlowestOutOfSight = 0.67f;
    private const float OutOfSight = 250;
    private const float Fastest = 1.28f;

    /// <summary>Each second. Faster changes would be seen.</summary>
    private const float MostChange = 0.5f;

    /// <summary>So far from its place the rival does all it can, and so near it is there.</summary>
    private const float Far = 60;
    private const float Near = 15;

    /// <summary>Longer than a frame.</summary>
    private const float SecondsToNextUpdate = 0.1f;

    // The rival's lead where weapons reach it that fire ahead, those that are dropped, and beams.
    private static readonly (float Least, float Most) BeforePlayer = (30, 120);
    private static readonly (float Least, float Most) BehindPlayer = (-70, -25);
    private static readonly (float Least, float Most) AroundPlayer = (-90, 90);

    private float _secondsFought;
    private float _wayWon;
    private float _pace = 1;

    public void Update()
    {
        if (rival.SpeedData is not { } speed || player.Fight.Progress >= 1 || rival.Fight.Progress >= 1)
            return;
        _pace = Scalars.MoveTowards(_pace, WantedPace(), MostChange * Clock.Delta);
        speed.ApplyModifier(SpeedModifierType.SpeedBoost, _pace, isMultiplier: true, SecondsToNextUpdate);
        _wayWon += speed.Speed * (1 - 1 / _pace) * Clock.Delta;
    }

    private float WantedPace()
    {
        float progress = rival.Fight.Progress;
        if (progress < FightBegins)
            return 1;
        if (progress < FightEnds && player.Weapon is WeaponBase weapon && _secondsFought < SecondsOfFight + LocksOfFight * weapon.TimeLockOn)
            return PaceToFight(weapon);
        return progress < RunInBegins ? PaceToGiveBack(progress) : 1;
    }

    private float PaceToFight(WeaponBase weapon)
    {
        var place =
            weapon is WeaponBeam ? AroundPlayer
            : weapon.FireRangeMax > 0 ? BeforePlayer
            : BehindPlayer;
        float pace = PaceTo(place, out float missing);
        if (MathF.Abs(missing) < Near)
            _secondsFought += Clock.Delta;
        return pace;
    }

    private float PaceTo((float Least, float Most) place, out float missing)
    {
        float lead = rival.DistTrackSpline - player.DistTrackSpline;
        missing = Scalars.Clamp(lead, place.Least, place.Most) - lead;
        float slowest = Scalars.Lerp(Slowest, SlowestOutOfSight, Scalars.Clamp01(-missing / OutOfSight));
        return Scalars.Clamp(1 + missing / Far * (Fastest - 1), slowest, Fastest);
    }

    private float PaceToGiveBack(float progress)
    {
        float way = (RunInBegins - progress) * length;
        return Scalars.Clamp(way / MathF.Max(1, way + _wayWon - WayKept), Slowest, Fastest);
    }
}
