using Quennarvolt.EconomyBalance;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Races.Menus;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Championship;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.RaceBalance;

/// <summary>What somebody has to race with at a moment.</summary>
/// <param name="Minutes">Minutes that were played until then.</param>
/// <param name="Entries">Ships for the rounds of each race of the cups, as quick start chooses them, and the levels of weapons without their kinds.</param>
internal sealed record Fleet(int Day, double Minutes, int Rank, IReadOnlyDictionary<(CupId Cup, int Race), Entry[]> Entries)
{
    /// <summary>Follows somebody's days from the rank on that opens the cups, whose lesson leads into the first race at once.</summary>
    public static IReadOnlyList<Fleet> Follow(Habits habits, int seed)
    {
        var fleets = new List<Fleet>();
        // This game ends before the races begin: a process plays one game at a time.
        using var life = new Life(habits, seed);
        PilotProgress.PlayerLevelChanged += rank =>
        {
            if (rank == GameData.Instance.LevelData.GetMinPlayerLevelForFeature(Feature.CHAMPIONSHIP))
                fleets.Add(Look(day: 1, Clock.RealTime / 60));
        };
        foreach (var visit in life.Live())
            if (PilotProgress.IsFeatureUnlocked(Feature.CHAMPIONSHIP))
                fleets.Add(Look(visit.Day, visit.Minutes));
        return fleets;
    }

    public Entry[] ShipsFor(RaceTrial trial) => Entries[(trial.Cup.Id, trial.Race.IndexInCup)];

    private static Fleet Look(int day, double minutes) =>
        new(
            day,
            minutes,
            PilotProgress.PlayerLevel,
            Course.Cups.SelectMany(static cup => cup.Races.Select(race => (cup, race))).ToDictionary(KeyOf, ChooseFor)
        );

    private static (CupId, int) KeyOf((Cup Cup, Race Race) entered) => (entered.Cup.Id, entered.Race.IndexInCup);

    private static Entry[] ChooseFor((Cup Cup, Race Race) entered)
    {
        var loadout = Loadout.For(entered.Race, new RaceCriterion(RaceCriterion.CriterionType.Open, entered.Cup.MaxShipClass));
        loadout.Fill(entered.Race);
        return Array.ConvertAll(loadout.Racers, static racer => Entry.Of(racer) with { Weapon = WeaponType.NONE });
    }
}
