using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Races;

/// <summary>
/// Gives an armed player somebody to fire at, also one who leads: the rival flies to where the player's weapon reaches it, and comes
/// back after each hit. It leaves in time to come in where it would without that, so whoever was better wins by as much, and a close
/// race is fought to the end.
/// </summary>
internal sealed class RivalPace(ActorLogicShip player, ActorLogicShip rival)
{
    /// <summary>A share of the way. The start is the racers' own.</summary>
    private const float FightBegins = 0.06f;

    /// <summary>What the rival gets back for coming as a target: a player who hits nothing has given that away.</summary>
    private const float WayKept = 185;

    /// <summary>Nobody who has led for most of the way shall see the winner vanish.</summary>
    private const float FarthestAhead = 240;

    /// <summary>Where it comes as a target, the player may be right before its own weapon: it would hit all the time.</summary>
    private const float PatienceOfTarget = 3;

    private const float Slowest = 0.8f;

    /// <summary>A rival who is out of sight may dawdle, so that a late start doesn't leave the player alone.</summary>
    private const float SlowestOutOfSight = 0.67f;
    private const float OutOfSight = 250;
    private const float Fastest = 1.28f;

    /// <summary>What the rival can gain or lose for each unit of the way that is left.</summary>
    private const float GainOnWay = 0.17f;

    /// <summary>Each second. Faster changes would be seen.</summary>
    private const float MostChange = 0.5f;

    /// <summary>So far from its place the rival does all it can.</summary>
    private const float Far = 30;

    /// <summary>Longer than a frame.</summary>
    private const float SecondsToNextUpdate = 0.1f;

    // The rival's lead where weapons reach it that fire ahead, and those that are dropped.
    private static readonly (float Least, float Most) BeforePlayer = (30, 70);
    private static readonly (float Least, float Most) BehindPlayer = (-70, -25);

    /// <summary>By its pace alone. Whoever only hides has nothing to aim at.</summary>
    private float _wayWon = player.Weapon is WeaponCloak ? 0 : -WayKept;

    private float _pace = 1;

    /// <summary>Seconds for which the rival holds back each shot: its weapon fires to the side from which the player's reaches it.</summary>
    public float PatienceOfRival =>
        player.Weapon is WeaponBase and not WeaponCloak && rival.Weapon is { } theirs && player.Weapon.FireRangeMax > 0 != theirs.FireRangeMax > 0
            ? PatienceOfTarget
            : 0;

    public void Update()
    {
        if (rival.SpeedData is not { } speed || player.SpeedData is not { } playersSpeed || player.Fight.Progress >= 1 || rival.Fight.Progress >= 1)
            return;
        _pace = Scalars.MoveTowards(_pace, WantedPace(speed, playersSpeed), MostChange * Clock.Delta);
        speed.ApplyModifier(SpeedModifierType.SpeedBoost, _pace, isMultiplier: true, SecondsToNextUpdate);
        _wayWon += speed.Speed * (1 - 1 / _pace) * Clock.Delta;
    }

    private float WantedPace(SpeedManager speed, SpeedManager playersSpeed)
    {
        if (rival.Fight.Progress < FightBegins)
            return 1;
        float lead = rival.DistTrackSpline - player.DistTrackSpline;
        float missing = PlaceFor(lead) - lead;
        // Hits are to be seen: nobody makes up for one while it lasts.
        if (missing > 0 ? speed.ShareLeftByWeapons < 1 : playersSpeed.ShareLeftByWeapons < 1)
            return 1;
        float slowest = Scalars.Lerp(Slowest, SlowestOutOfSight, Scalars.Clamp01(-missing / OutOfSight));
        return Scalars.Clamp(1 + missing / Far * (Fastest - 1), slowest, Fastest);
    }

    /// <summary>The lead that the rival heads for: in reach, but never farther from the one it has earned than it can still make up for.</summary>
    private float PlaceFor(float lead)
    {
        float earned = MathF.Min(lead - _wayWon, FarthestAhead);
        if (player.Weapon is not WeaponBase weapon)
            return earned;
        var (least, most) = weapon.FireRangeMax > 0 ? BeforePlayer : BehindPlayer;
        float wayLeft = rival.DistTrackSpline * (1 / rival.Fight.Progress - 1);
        float gain = wayLeft * GainOnWay;
        return Scalars.Clamp(Scalars.Clamp(lead, least, most), earned - gain, earned + gain);
    }
}
