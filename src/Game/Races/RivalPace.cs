using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Races;

/// <summary>
/// Makes a fight of a race that one of the two would lead from start to finish. Before its middle the rival flies to where the
/// player's weapon reaches it, and afterwards it gives back the way that it won or lost by that: the better racer still wins.
/// </summary>
internal sealed class RivalPace(ActorLogicShip player, ActorLogicShip rival, float length)
{
    // Shares of the way. The start and the run-in are the racers' own.
    private const float FightBegins = 0.08f;
    private const float FightEnds = 0.55f;
    private const float RunInBegins = 0.85f;

    /// <summary>Enough to aim at the rival and fire.</summary>
    private const float SecondsOfFight = 2.5f;

    /// <summary>What the rival keeps for having been a target: as much as the player's shots win on average.</summary>
    private const float WayKept = 40;

    private const float Slowest = 0.8f;
    private const float Fastest = 1.3f;

    /// <summary>So far from its place the rival does all it can, and so near it is there.</summary>
    private const float Far = 60;
    private const float Near = 15;

    /// <summary>Longer than a frame.</summary>
    private const float SecondsToNextUpdate = 0.1f;

    // The rival's lead where weapons reach it that fire ahead, and those that are dropped.
    private static readonly (float Least, float Most) BeforePlayer = (50, 120);
    private static readonly (float Least, float Most) BehindPlayer = (-70, -25);

    private readonly bool _isFight = player.HasWeaponValid;
    private float _secondsFought;
    private float _wayWon;

    public void Update()
    {
        if (!_isFight || rival.SpeedData is not { } speed || rival.Fight.Progress is < FightBegins or >= RunInBegins)
            return;
        bool isFighting = rival.Fight.Progress < FightEnds && _secondsFought < SecondsOfFight;
        float pace = isFighting && player.Weapon is WeaponBase weapon ? PaceToPlace(weapon) : PaceToGiveBack();
        speed.ApplyModifier(SpeedModifierType.SpeedBoost, pace, isMultiplier: true, SecondsToNextUpdate);
        _wayWon += speed.Speed * (1 - 1 / pace) * Clock.Delta;
    }

    private float PaceToPlace(WeaponBase weapon)
    {
        var (least, most) = weapon.FireRangeMax > 0 ? BeforePlayer : BehindPlayer;
        float lead = rival.DistTrackSpline - player.DistTrackSpline;
        float missing = Scalars.Clamp(lead, least, most) - lead;
        if (MathF.Abs(missing) < Near)
            _secondsFought += Clock.Delta;
        return Scalars.Clamp(1 + missing / Far * (Fastest - 1), Slowest, Fastest);
    }

    private float PaceToGiveBack()
    {
        float way = (RunInBegins - rival.Fight.Progress) * length;
        return Scalars.Clamp(way / MathF.Max(1, way + _wayWon - WayKept), Slowest, Fastest);
    }
}
