using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Races;

/// <summary>
/// Makes a fight of the race. A rival flies to where the player's weapon reaches it, even if it could lead, and returns there after each
/// hit. Towards the finish it leaves for the place that it has earned, so that the better racer still wins.
/// </summary>
/// <param name="paceByStat">
/// How many times as fast as the rival the player would fly if the stat that counts in this round was the top speed. That is what a better
/// ship earns here.
/// </param>
internal sealed class RivalPace(ActorLogicShip player, ActorLogicShip rival, float paceByStat)
{
    /// <summary>Share of the way after which the rival joins the fight. The start is left to the racers.</summary>
    private const float FightBegins = 0.03f;

    /// <summary>
    /// Seconds for which a rival holds back each shot if the player is always in reach of its weapon, such as right before its
    /// mines.
    /// </summary>
    private const float PatienceOfTarget = 3;

    /// <summary>The same for a beaten rival. The winner has passed it, and would be shot in the back.</summary>
    private const float PatienceOfLoser = 5;

    // Paces are counted from the one at which the rival is as fast as the player, whose ship may be much better or worse.
    private const float Slowest = 0.8f;
    private const float Fastest = 1.4f;

    /// <summary>Highest pace near the finish. A rival that comes past there has won, and must not look as if it had only waited for that.</summary>
    private const float FastestAtEnd = 1.25f;

    /// <summary>Lowest pace of a rival that is far ahead and out of sight, so that a player who was late isn't left alone.</summary>
    private const float SlowestOutOfSight = 0.5f;
    private const float OutOfSight = 250;

    // Distances that the rival can gain or lose for each unit of the remaining way. It passes slowly, but falls back where nobody looks.
    private const float GainOnWay = 0.17f;
    private const float LossOnWay = 0.48f;

    /// <summary>Way before the finish on which a rival that has earned no lead stays behind once it has fallen back.</summary>
    private const float LastStretch = 1200;

    /// <summary>Largest change of pace in a second. Players would notice faster ones.</summary>
    private const float MostChange = 0.5f;

    /// <summary>Share of its lead that a ship with more top speed really wins by it. In bends nobody flies that fast.</summary>
    private const float TopSpeedFlown = 0.8f;

    /// <summary>Distance from its place at which the rival flies as fast or slowly as it can within sight.</summary>
    private const float Far = 30;

    /// <summary>Seconds for which a player leads who has hit the rival from behind. Then it comes back for the next shot.</summary>
    private const float SecondsOfLead = 1.2f;
    private const float LeadAfterHit = 20;

    /// <summary>How much each hit counts. A rival that gives its lead away for it takes fewer of them.</summary>
    internal const float WeightOfHits = 1.5f;

    /// <summary>Way before the finish on which both are in their places, so that hardly any race is won in its last bend.</summary>
    private const float SettledWay = 300;

    /// <summary>Lifetime of the change of speed, which is renewed in each frame.</summary>
    private const float SecondsToNextUpdate = 0.1f;

    // Leads that even the best racer only comes near to, and the way that has to be earned for half of them. So no two finishes are alike. A
    // player may soon leave the rival behind, but a rival that leads has left the fight, and so needs more for that.
    private static readonly (float Greatest, float WayForHalf) PlayersLead = (700, 700);
    private static readonly (float Greatest, float WayForHalf) RivalsLead = (800, 2400);

    /// <summary>Where a rival flees to from the beam of a leech. It breaks on the way.</summary>
    private static readonly (float Least, float Most) OutOfBeam = (130, 160);

    /// <summary>
    /// Distance that the rival has won by its change of pace, less what it is due for the hits that it takes in reach. A player who never hits
    /// it is that much farther behind in the end.
    /// </summary>
    private float _wayWon = player.Weapon is WeaponBase armed ? -armed.WayWonByHits : 0;

    /// <summary>How much the better ship counts with the weapon that the player started with.</summary>
    private readonly float _weightOfBetterShip = player.Weapon is WeaponBase weapon ? weapon.WeightOfBetterShip : 1;

    private float _pace = 1;

    /// <summary>Seconds for which the player still leads after its last hit.</summary>
    private float _secondsOfLead;

    /// <summary>Whether the rival has to be ahead of the player to be in reach.</summary>
    private bool IsAhead => player.Weapon is WeaponBase { RivalAheadMin: > 0 };

    private bool IsInBeam => player.Weapon is WeaponLeech { BeamActive: true };

    /// <summary>The leads with which the rival is in reach of the player's weapon; null without one. A cloak is of use where the rival can fire.</summary>
    private (float Least, float Most)? InReach =>
        player.Weapon is not WeaponBase weapon ? null
        : IsInBeam ? OutOfBeam
        : _secondsOfLead > 0 && IsAhead ? (-LeadAfterHit, -LeadAfterHit)
        : weapon is WeaponCloak && rival.Weapon is WeaponBase { FiresAhead: false } ? (-weapon.RivalAheadMax, -weapon.RivalAheadMin)
        : (weapon.RivalAheadMin, weapon.RivalAheadMax);

    /// <summary>The pace at which the rival is as fast as the player.</summary>
    private float PaceOfPlayer => player.ActorDataShip.SpeedMax / rival.ActorDataShip.SpeedMax;

    private float WayLeft => rival.DistTrackSpline * (1 / rival.Fight.Progress - 1);

    public void Update()
    {
        if (
            rival.SpeedData is not { } speed
            || player.SpeedData is not { } playersSpeed
            || player.Fight.Progress >= 1
            || rival.Fight.Progress >= 1
        )
            return;
        if (speed.ShareLeftByWeapons < 1)
            _secondsOfLead = SecondsOfLead;
        else if (playersSpeed.ShareLeftByWeapons < 1)
            _secondsOfLead = 0;
        else if (rival.DistTrackSpline < player.DistTrackSpline)
            _secondsOfLead -= Clock.Delta;
        float wanted = rival.Fight.Progress < FightBegins ? 1 : FindPace(speed, playersSpeed);
        _pace = Scalars.MoveTowards(_pace, wanted, MostChange * Clock.Delta);
        speed.ApplyModifier(new SpeedModifier(SpeedModifierType.RivalPace) { Factor = _pace, Seconds = SecondsToNextUpdate });
        float wayByShip = _weightOfBetterShip * (1 - 1 / paceByStat) - TopSpeedFlown * (1 - 1 / PaceOfPlayer);
        _wayWon += speed.Speed * (1 - 1 / _pace + wayByShip) * Clock.Delta;
        _wayWon += (WeightOfHits - 1) * rival.ActorDataShip.SpeedMax * speed.SecondsLostToWeapons;
    }

    private float FindPace(ActorSpeed speed, ActorSpeed playersSpeed)
    {
        float lead = rival.DistTrackSpline - player.DistTrackSpline;
        float missing = Decide(lead) - lead;
        // While the one to be caught up with still suffers from a hit, its effect is to be seen.
        if (missing > 0 ? speed.ShareLeftByWeapons < 1 && !IsInBeam : playersSpeed.ShareLeftByWeapons < 1)
            return PaceOfPlayer;
        float slowest = Scalars.Lerp(Slowest, SlowestOutOfSight, Scalars.Clamp01(-missing / OutOfSight));
        float fastest = WayLeft < LastStretch ? FastestAtEnd : Fastest;
        return PaceOfPlayer * Scalars.Clamp(1 + missing / Far * (Fastest - 1), slowest, fastest);
    }

    /// <summary>Decides how eagerly the rival fires, and which lead it aims for: one in reach of the player's weapon, or in the end the earned one.</summary>
    private float Decide(float lead)
    {
        // Nobody earns the shorter way on the inner side of the bends, so what counts is how far both have flown.
        float earned = LeadFor(rival.DistTravelled - player.DistTravelled - _wayWon);
        if (InReach is not var (least, most))
            return earned;
        float inReach = Scalars.Clamp(lead, least, most);
        bool staysBehind = WayLeft < LastStretch && earned < 0 && lead < MathF.Min(least, 0);
        float wayToFallBack = IsAhead ? WayLeft - SettledWay : WayLeft;
        bool isBeaten = staysBehind || inReach - earned > wayToFallBack * LossOnWay;
        rival.Fight.PilotPatience = FindPatience(isBeaten);
        return isBeaten ? earned : MathF.Max(inReach, earned - WayLeft * GainOnWay);
    }

    /// <summary>Finds the lead of a rival that has earned so much way; below 0 the player's.</summary>
    private static float LeadFor(float wayEarned)
    {
        var (greatest, wayForHalf) = wayEarned > 0 ? RivalsLead : PlayersLead;
        return greatest * wayEarned / (MathF.Abs(wayEarned) + wayForHalf);
    }

    /// <summary>
    /// Finds the seconds for which the rival holds back each shot. It has to while the player is in reach of its weapon whenever it is in
    /// reach of the player's. A cloak is there for its shots.
    /// </summary>
    private float FindPatience(bool isBeaten) =>
        player.Weapon is not WeaponBase ours || ours is WeaponCloak ? 0
        : isBeaten ? PatienceOfLoser
        : rival.Weapon is WeaponBase theirs && ours.FiresAhead != theirs.FiresAhead ? PatienceOfTarget
        : 0;
}
