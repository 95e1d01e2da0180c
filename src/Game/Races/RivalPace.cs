using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Races;

/// <summary>
/// Makes a fight of the race. A rival flies to where the player's weapon reaches it, even if it could lead, and returns there after
/// each hit. It leaves in time to finish where it would have without that, so the better racer still wins by as much, and a close
/// race stays close to the end.
/// </summary>
internal sealed class RivalPace(ActorLogicShip player, ActorLogicShip rival)
{
    /// <summary>Share of the way after which the rival joins the fight. The start is left to the racers.</summary>
    private const float FightBegins = 0.06f;

    /// <summary>
    /// Distance by which the rival may finish ahead of its earned place, to make up for the hits that it takes while it flies in reach. A
    /// player who never hits it is that much farther behind in the end.
    /// </summary>
    private const float WayKept = 177;

    /// <summary>The greatest lead of a rival, so that a player who led for most of the way can still see it.</summary>
    private const float FarthestAhead = 240;

    /// <summary>
    /// Seconds for which a rival holds back each shot if the player is always in reach of its weapon, such as right before its
    /// mines.
    /// </summary>
    private const float PatienceOfTarget = 3;

    private const float Slowest = 0.8f;

    /// <summary>Lowest pace of a rival that is far ahead and out of sight, so that a player who was late isn't left alone.</summary>
    private const float SlowestOutOfSight = 0.67f;
    private const float OutOfSight = 250;
    private const float Fastest = 1.28f;

    /// <summary>Distance that the rival can gain or lose for each unit of the remaining way.</summary>
    private const float GainOnWay = 0.17f;

    /// <summary>Largest change of pace in a second. Players would notice faster ones.</summary>
    private const float MostChange = 0.5f;

    /// <summary>Distance from its place at which the rival flies as fast or slowly as it can.</summary>
    private const float Far = 30;

    /// <summary>Lifetime of the change of speed, which is renewed in each frame.</summary>
    private const float SecondsToNextUpdate = 0.1f;

    // Where the rival is in reach, as its lead over the player: for weapons that fire ahead, and for those that are dropped.
    private static readonly (float Least, float Most) BeforePlayer = (30, 70);
    private static readonly (float Least, float Most) BehindPlayer = (-70, -25);

    /// <summary>
    /// Distance that the rival has won by its change of pace, less what it is due for hits. A player with a cloak can't hit it, so nothing is
    /// due.
    /// </summary>
    private float _wayWon = player.Weapon is WeaponCloak ? 0 : -WayKept;

    private float _pace = 1;

    /// <summary>
    /// Seconds for which the rival holds back each shot. It does so if the player is in reach of its weapon whenever it is in reach
    /// of the player's.
    /// </summary>
    public float PatienceOfRival =>
        player.Weapon is WeaponBase ours and not WeaponCloak && rival.Weapon is WeaponBase theirs && ours.FiresAhead != theirs.FiresAhead
            ? PatienceOfTarget
            : 0;

    public void Update()
    {
        if (rival.SpeedData is not { } speed || player.SpeedData is not { } playersSpeed || player.Fight.Progress >= 1 || rival.Fight.Progress >= 1)
            return;
        _pace = Scalars.MoveTowards(_pace, WantedPace(speed, playersSpeed), MostChange * Clock.Delta);
        speed.ApplyModifier(new SpeedModifier(SpeedModifierType.SpeedBoost) { Factor = _pace, Seconds = SecondsToNextUpdate });
        _wayWon += speed.Speed * (1 - 1 / _pace) * Clock.Delta;
    }

    private float WantedPace(SpeedManager speed, SpeedManager playersSpeed)
    {
        if (rival.Fight.Progress < FightBegins)
            return 1;
        float lead = rival.DistTrackSpline - player.DistTrackSpline;
        float missing = PlaceFor(lead) - lead;
        // While the one to be caught up with still suffers from a hit, its effect is to be seen.
        if (missing > 0 ? speed.ShareLeftByWeapons < 1 : playersSpeed.ShareLeftByWeapons < 1)
            return 1;
        float slowest = Scalars.Lerp(Slowest, SlowestOutOfSight, Scalars.Clamp01(-missing / OutOfSight));
        return Scalars.Clamp(1 + missing / Far * (Fastest - 1), slowest, Fastest);
    }

    /// <summary>
    /// The lead that the rival aims for. It is in reach of the player's weapon, but close enough to the earned lead to return to
    /// that before the finish.
    /// </summary>
    private float PlaceFor(float lead)
    {
        float earned = MathF.Min(lead - _wayWon, FarthestAhead);
        if (player.Weapon is not WeaponBase weapon)
            return earned;
        var (least, most) = weapon.FiresAhead ? BeforePlayer : BehindPlayer;
        float wayLeft = rival.DistTrackSpline * (1 / rival.Fight.Progress - 1);
        float gain = wayLeft * GainOnWay;
        return Scalars.Clamp(Scalars.Clamp(lead, least, most), earned - gain, earned + gain);
    }
}
