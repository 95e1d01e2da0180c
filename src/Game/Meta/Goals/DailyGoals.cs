using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Quennarvolt.Game.App.Online;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Meta.Achievements;
using Quennarvolt.Game.Races.Championship;
using Quennarvolt.Game.Services.Ads;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Achievements;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Game.Meta.Goals;

/// <summary>An easy goal, a harder one and a hard one for each day. They are drawn when somebody first asks for them on that day.</summary>
public static class DailyGoals
{
    public const int GoalsPerDay = 3;

    private static readonly SavedList<AchievementProgress> _goals = new("CDG_AG", TryFind);
    private static readonly OnceADay _goalsOfDay = new("CDG_DGST");
    private static readonly VideoOffer _exchange = new(AdMoments.AdPlacementId.RV_REFRESH_DAILY_GOALS, "CDG_EXCHANGED")
    {
        IsUnlimitedForBuyers = true,
    };

    /// <summary>The saved goals have been looked at in this run. A set that lacks one is replaced then.</summary>
    private static bool _areGoalsLoaded;

    static DailyGoals() => StaticState.OnReset(static () => _areGoalsLoaded = false);

    public static event Action? NewGoalsSet;

    /// <summary>The player has done a part of a goal, or the rest of it.</summary>
    public static event Action<Achievement>? GoalProgressed;

    public static event Action<Achievement>? GoalCompleted;

    public static event Action<Achievement>? GoalClaimed;

    /// <summary>Empty until the pilot has the rank for daily goals.</summary>
    public static IReadOnlyList<AchievementProgress> ActiveDailyGoals
    {
        get
        {
            if (!IsUnlocked)
                return [];
            bool isSetDamaged = !_areGoalsLoaded && _goals.Values.Count < GoalsPerDay;
            // A set whose day is lost counts as today's.
            if (!_areGoalsLoaded && !isSetDamaged && !_goalsOfDay.WasEverDone)
                _goalsOfDay.MarkDone(OnceADay.Today);
            _areGoalsLoaded = true;
            if (isSetDamaged || !_goalsOfDay.IsDoneToday)
                SetNewDailyGoals();
            return _goals.Values;
        }
    }

    /// <summary>Counts all goals, not only today's. A goal that is drawn again begins anew.</summary>
    public static int NumCompletedGoals => Data.AllGoals.Count(static goal => new AchievementProgress(goal).IsComplete);

    public static TimeSpan TimeUntilNewDailyGoals => IsUnlocked ? OnceADay.TimeUntilTomorrow : TimeSpan.Zero;

    /// <summary>False once today's free exchange is used, and while all goals only wait to be collected.</summary>
    public static bool CanExchange => IsUnlocked && _exchange.IsOpen && ActiveDailyGoals.Any(static goal => !goal.IsReady);

    private static bool IsUnlocked => PilotProgress.IsFeatureUnlocked(Feature.ACHIEVEMENTS);

    private static DailyGoalData Data => GameData.Instance.DailyGoalData;

    public static void Watch() => PlayerDeeds.Done += Count;

    public static int GetNumUnclaimedActiveGoals() => ActiveDailyGoals.Count(static goal => goal.IsReady);

    public static bool AreAllGoalsCompleteAndClaimed() => ActiveDailyGoals.All(static goal => goal.IsClaimed);

    /// <param name="place">Where the player sees the reward, in window pixels. Null if nobody looks.</param>
    /// <returns>False when there is no reward to take.</returns>
    public static bool Claim(AchievementProgress goal, Vector2? place) =>
        ActiveDailyGoals.Any(active => active.Achievement == goal.Achievement)
        && goal.Claim(place, () => GoalClaimed.Raise(goal.Achievement));

    /// <summary>
    /// Draws other goals for today, for a video, or once a day where there are none. Those that wait to be collected stay.
    /// </summary>
    public static void Exchange()
    {
        if (CanExchange)
            _exchange.Take(static () => SetNewDailyGoals([.. ActiveDailyGoals.Where(static goal => goal.IsReady)]));
    }

    /// <summary>Draws a goal of each difficulty. All three are of different kinds.</summary>
    /// <param name="kept">Goals that stay in their places.</param>
    private static void SetNewDailyGoals(params AchievementProgress[] kept)
    {
        _goalsOfDay.MarkDone(OnceADay.Today);
        var goals = new List<AchievementProgress>();
        foreach (var difficulty in Enum.GetValues<GoalDifficulty>())
        {
            var candidates = Data.GetGoalList(difficulty)!;
            if (Array.Find(kept, goal => candidates.Contains(goal.Achievement)) is { } staying)
            {
                goals.Add(staying);
                continue;
            }
            if (candidates.GetRandom(goal => CanBeDone(goal) && !goals.Concat(kept).Any(other => IsAlike(other, goal))) is not { } drawn)
                continue;
            goals.Add(new AchievementProgress(drawn));
            goals[^1].Reset();
        }
        _goals.Values = goals;
        NewGoalsSet.Raise();
    }

    private static bool IsAlike(AchievementProgress one, Achievement other) => one.Achievement.GetType() == other.GetType();

    private static bool CanBeDone(Achievement goal) =>
        (goal.NeededFeature is not { } feature || PilotProgress.IsFeatureUnlocked(feature))
        && goal switch
        {
            AchievementMergeShips { ShipId: not ItemId.UNDEFINED and var ship } => KnownShips.IsUnlocked(ship),
            AchievementCompleteRaces { WithShipId: not ItemId.UNDEFINED and var ship, OnTrack: var track } => KnownShips.IsUnlocked(ship)
                && MayRace(ship, track),
            _ => true,
        };

    /// <summary>Whether an open cup admits the ship. It has to be on that track, if one is named.</summary>
    private static bool MayRace(ItemId ship, TrackId track) =>
        Array.Exists(
            GameData.Instance.ChampionshipData.Cups,
            cup =>
                CupProgress.GetCupUnlocked(cup.Id)
                && GameData.Instance.GetShipData(ship)!.Class <= cup.MaxShipClass
                && (track == TrackId.NUM_TRACKS || track == cup.TrackId)
        );

    private static void Count(Func<Achievement, int> timesFor)
    {
        foreach (var goal in ActiveDailyGoals)
        {
            int before = goal.Count;
            bool isCompleted = goal.Add(timesFor(goal.Achievement));
            if (goal.Count != before)
                GoalProgressed.Raise(goal.Achievement);
            if (isCompleted)
                GoalCompleted.Raise(goal.Achievement);
        }
    }

    private static bool TryFind(string id, [NotNullWhen(true)] out AchievementProgress? goal)
    {
        goal = Data.AllGoals.FirstOrDefault(goal => goal.Id == id) is { } known ? new AchievementProgress(known) : null;
        return goal is not null;
    }
}
