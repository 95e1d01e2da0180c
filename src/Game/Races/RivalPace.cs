using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Races;

/// <summary>
/// Gives an armed player somebody to fire at until shortly before the finish, also one who leads: the rival flies to where the
/// player's weapon reaches it, and comes back after each hit. At last it flies to where it would be without that, only nearer: the
/// better racer still wins.
/// </summary>
internal sealed class RivalPace(ActorLogicShip player, ActorLogicShip rival)
{
    // Shares of the way. The start is the racers' own.
    private const float FightBegins = 0.06f;
    private const float FightEnds = 0.9f;

    /// <summary>What one of the two has won by the end counts for so much, so that the finish is close.</summary>
    private const float ShareOfLead = 0.6f;

    // What the rival gets back for having come as a target: a part of what shots cost it, and for a player who could have fired
    // something besides.
    private const float ShareOfHits = 0.4f;
    private const float WayKept = 150;

    /// <summary>Where it comes as a target, the player may be right before its own weapon: it would hit all the time.</summary>
    private const float PatienceOfTarget = 2;

    private const float Slowest = 0.8f;

    /// <summary>A rival who is out of sight may dawdle, so that a late start doesn't leave the player alone.</summary>
    private const float SlowestOutOfSight = 0.67f;
    private const float OutOfSight = 250;
    private const float Fastest = 1.28f;

    /// <summary>Each second. Faster changes would be seen.</summary>
    private const float MostChange = 0.5f;

    /// <summary>So far from its place the rival does all it can.</summary>
    private const float Far = 60;

    /// <summary>Longer than a frame.</summary>
    private const float SecondsToNextUpdate = 0.1f;

    // The rival's lead where weapons reach it that fire ahead, and those that are dropped.
    private static readonly (float Least, float Most) BeforePlayer = (30, 70);
    private static readonly (float Least, float Most) BehindPlayer = (-70, -25);

    /// <summary>Whoever only hides has nothing to aim at.</summary>
    private float _wayWon = player.Weapon is WeaponCloak ? 0 : -WayKept;

    private float _pace = 1;

    /// <summary>Seconds for which the rival holds back each shot: its weapon fires to the side from which the player's reaches it.</summary>
    public float PatienceOfRival =>
        player.Weapon is WeaponBase and not WeaponCloak && rival.Weapon is { } theirs && player.Weapon.FireRangeMax > 0 != theirs.FireRangeMax > 0
            ? PatienceOfTarget
            : 0;

    public void Update()
    {
        if (rival.SpeedData is not { } speed || player.Fight.Progress >= 1 || rival.Fight.Progress >= 1)
            return;
        _pace = Scalars.MoveTowards(_pace, WantedPace(), MostChange * Clock.Delta);
        speed.ApplyModifier(SpeedModifierType.SpeedBoost, _pace, isMultiplier: true, SecondsToNextUpdate);
        _wayWon += speed.Speed * (1 - 1 / _pace) * Clock.Delta;
        _wayWon -= speed.Speed * (1 / speed.ShareLeftByWeapons - 1) * ShareOfHits * Clock.Delta;
    }

    private float WantedPace()
    {
        float progress = rival.Fight.Progress;
        if (progress < FightBegins)
            return 1;
        float lead = rival.DistTrackSpline - player.DistTrackSpline;
        if (progress < FightEnds && player.Weapon is WeaponBase weapon)
            return PaceTo(weapon.FireRangeMax > 0 ? BeforePlayer : BehindPlayer, lead);
        float earned = (lead - _wayWon) * ShareOfLead;
        return PaceTo((earned, earned), lead);
    }

    private static float PaceTo((float Least, float Most) place, float lead)
    {
        float missing = Scalars.Clamp(lead, place.Least, place.Most) - lead;
        float slowest = Scalars.Lerp(Slowest, SlowestOutOfSight, Scalars.Clamp01(-missing / OutOfSight));
        return Scalars.Clamp(1 + missing / Far * (Fastest - 1), slowest, Fastest);
    }
}
