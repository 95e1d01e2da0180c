using Quennarvolt.Game.App;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Merge.Printers;
using Quennarvolt.Game.Meta.Cards;
using Quennarvolt.Game.Meta.Profile;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Tables.Achievements;
using Quennarvolt.Game.Weapons.Duels;
using Quennarvolt.Game.Weapons.Laser;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Meta.Achievements;

/// <summary>Translates what the player does into progress for achievements and daily goals.</summary>
public static class PlayerDeeds
{
    /// <summary>Gets how often the deed counts for an achievement.</summary>
    public static event Action<Func<Achievement, int>>? Done;

    /// <summary>Begins to count. What happens on screens is counted by the screens themselves.</summary>
    public static void Watch()
    {
        MergeSlot.Merged += OnMerged;
        OwnedWeapons.WeaponsFused += static (_, _, _) => Count<AchievementFuseWeapons>();
        PrinterData.Claimed += static _ => Count<AchievementPrintCrates>();
        Duel.Fired += static () => Count<AchievementQTE>();
        GoldenShip.Destroyed += static () => Count<AchievementGoldenShip>();
        CollectedCards.CardViewed += static () => Count<AchievementViewCards>();
        WatchRaces();
    }

    /// <param name="isMeant">Null: the deed counts for all achievements of that kind.</param>
    public static void Count<T>(int times = 1, Func<T, bool>? isMeant = null)
        where T : Achievement => Done.Raise(achievement => achievement is T one && isMeant?.Invoke(one) != false ? times : 0);

    private static void WatchRaces()
    {
        RaceSession.RaceCompleted += OnRaceCompleted;
        RaceSession.CupRaceFinished.Add(
            static (cup, race, isWon, _) =>
            {
                if (isWon && race.IsBoss)
                    Count<AchievementDefeatBoss>(isMeant: boss => boss.Cup == cup.Id);
            }
        );
        PlayerRecord.FirstShotInRound += static () => Count<AchievementFireWeaponsInRace>();
    }

    private static void OnMerged(MergeSlot slot)
    {
        // The slot has the new ship by now. Those that were merged come right before it.
        var merged = slot.MergeableObject!.ItemId - 1;
        Count<AchievementMergeShips>(isMeant: goal => goal.ShipId.IsAnyOr(merged) && goal.OnTrack.IsAnyOr(slot.Track));
    }

    private static void OnRaceCompleted(int rounds)
    {
        var flown = RaceSession.Current!;
        if (flown.Mode == GameModes.GameMode.QuickRace)
            Count<AchievementCompleteQuickRaces>(rounds);
        else if (flown.Mode == GameModes.GameMode.Championship)
            Count<AchievementCompleteChampionshipRaces>(rounds);
        Count<AchievementCompleteRaces>(
            rounds,
            goal => (goal.WithShipId == ItemId.UNDEFINED || flown.DoesPlayerFly(goal.WithShipId)) && goal.OnTrack.IsAnyOr(flown.Cup.TrackId)
        );
    }

    private static bool IsAnyOr(this ItemId wanted, ItemId ship) => wanted == ItemId.UNDEFINED || wanted == ship;

    private static bool IsAnyOr(this TrackId wanted, TrackId track) => wanted == TrackId.NUM_TRACKS || wanted == track;
}
