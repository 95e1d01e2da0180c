/*
 * Runs a race without a window and records its sound, with the same ship and weapon on both sides.
 * Record sets up the race, lets the countdown run to its last second and hands Recording.Take a
 * callback to Fire, which then acts for the player before each frame. The caller's list gathers
 * both the sounds that begin and the hits on either ship.
 */
using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Game.App;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Timing;
using Quennarvolt.Sound.Kit;

namespace Quennarvolt.SoundStudio;

/// <summary>Listens to a race in which both ships carry the same weapon, with its music and speaker.</summary>
internal static class RaceRecording
{
    private const float Seconds = 23;
    private const int WeaponLevel = 3;
    private const float ClearGap = 25;

    public static SoundBuffer Record(WeaponType weapon, List<SoundStart> started)
    {
        using var host = new HeadlessHost(GameContent.Register);
        host.StartOnHub();
        var cup = GameData.Instance.GetCup(CupId.VEXHOLT_1)!;
        var race = cup.Races[0];
        var opponent = race.Opponent with
        {
            ShipIdsForChallenges = [ItemId.SHIP_30],
            ShipLevelsForChallenges = [1],
            WeaponsForChallenges = [weapon],
            WeaponLevelsForChallenges = [WeaponLevel],
        };
        RaceSession.Choose(cup, race with { Opponent = opponent, Challenges = race.Challenges[..1] }, GameModes.GameMode.Championship);
        RaceSession.Begin([new Racer(ItemId.SHIP_30, 1, weapon, WeaponLevel)]);
        host.AdvanceUntil(static () => RaceSession.Round is { SecondsToStart: < 1 });
        var round = RaceSession.Round!;
        round.PlayerLaunched = true;
        // Read only after the countdown has run down, so that hits are timed from the start of the
        // recording.
        double begin = Clock.Time;
        round.PlayerShip!.Damaged += _ => started.Add(new SoundStart("(player is hit)", (float)(Clock.Time - begin)));
        round.OpponentShip!.Damaged += _ => started.Add(new SoundStart("(rival is hit)", (float)(Clock.Time - begin)));
        return Recording.Take(host, Seconds, started, () => Fire(round));
    }

    /// <summary>Fires as soon as the weapon reaches the rival.</summary>
    private static void Fire(Round round)
    {
        if (round is not { PlayerShip: { Weapon: WeaponBase weapon } player, OpponentShip: { } rival })
            return;
        float lead = player.DistTrackSpline - rival.DistTrackSpline;
        // With a positive FireRangeMax the player must be at least 25 behind the rival, otherwise
        // at least 25 ahead: a lead of -30 lets the first kind fire, -10 doesn't.
        if (weapon.FireRangeMax > 0 ? lead > -ClearGap : lead < ClearGap)
            return;
        if (weapon.IsHeldToFire || weapon.TimeCharge > 0)
            weapon.FireHold();
        else if (weapon.CanAttack)
            weapon.FireTap(null);
    }
}
