/*
 * Reports the start and end of the first tutorial and each feature lesson completed later. Listen
 * connects the handlers to Welcome and Lessons. Two saved flags keep the start and the end from
 * being sent twice, also after the game is restarted, and the end is held back until the start has
 * been told.
 */
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Tutorials.FeatureLessons;
using Quennarvolt.Game.Tutorials.FirstRun;
using Quennarvolt.Platform.Diagnostics;
using static Quennarvolt.Game.Services.Analytics.GameEvents;

namespace Quennarvolt.Game.Statistics;

/// <summary>Reports how far new players come in the tutorials.</summary>
internal static class TutorialStatistics
{
    private static readonly Saved<bool> _hasToldStart = Saved.Bool("PjAnFc_HSTS", ofDevice: true);
    private static readonly Saved<bool> _hasToldEnd = Saved.Bool("PjAnFc_HSTC", ofDevice: true);

    /// <summary>
    /// The names that the statistics know, which can differ from the ids: Duel is "TestTrackFTUE".
    /// A lesson without an entry here is only logged, so a new LessonId needs one to be reported.
    /// </summary>
    private static readonly Dictionary<LessonId, string> _lessons = new()
    {
        [LessonId.PilotRank] = "PRrankFTUE",
        [LessonId.Garage] = "GarageFTUE",
        [LessonId.Store] = "StoreFTUE",
        [LessonId.Duel] = "TestTrackFTUE",
        [LessonId.RaceMenu] = "RaceHubFTUE",
        [LessonId.ShipSelection] = "ShipSelectFTUE",
        [LessonId.FirstRace] = "PerfectStartFTUE",
        [LessonId.Printer] = "PrinterFTUE",
        [LessonId.PilotProfile] = "ProfileFTUE",
        [LessonId.Championship] = "ChampionshipFTUE",
        [LessonId.Career] = "CareerFTUE",
        [LessonId.TrackSelection] = "TrackSelectFTUE",
        [LessonId.WeaponLab] = "WeaponsFTUE",
        [LessonId.GoldenShip] = "SpyShipFTUE",
        [LessonId.DailyGoals] = "GoalsFTUE",
        [LessonId.CardCollection] = "CardsFTUE",
        [LessonId.ShipUpgrades] = "UpgradesFTUE",
        [LessonId.NewTrack] = "NewTrackFTUE",
        [LessonId.Achievements] = "AchievementsFTUE",
        [LessonId.FirstWeapon] = "RaceWeaponFTUE",
    };

    public static void Listen()
    {
        Welcome.Begun += OnBegun;
        Welcome.Ended += OnEnded;
        Lessons.Completed += OnLessonComplete;
    }

    /// <summary>The lesson's name in the statistics. Null if it has none, and isn't reported.</summary>
    internal static string? NameOf(LessonId id) => _lessons.GetValueOrDefault(id);

    private static void OnBegun()
    {
        if (_hasToldStart.Value)
            return;
        _hasToldStart.Value = true;
        Record(new TutorialStart());
    }

    private static void OnEnded()
    {
        // Stands before the checks, so it is sent each time Welcome ends, while TutorialComplete
        // is sent once.
        Record(new FTUECoreComplete("Yes"));
        if (_hasToldEnd.Value)
            return;
        // Returns without setting _hasToldEnd, so a later end can still be reported once the start
        // has been.
        if (!_hasToldStart.Value)
        {
            Log.Warning("[ProjectAnalyticsFacade] SendTutorialComplete: Has not sent OnCoreFTUEStart event yet");
            return;
        }
        _hasToldEnd.Value = true;
        Record(new TutorialComplete());
    }

    private static void OnLessonComplete(LessonId id)
    {
        if (NameOf(id) is not { } step)
        {
            Log.Warning($"[ProjectAnalyticsFacade] OnModularFtueComplete: Unexpected module ID: {id}");
            return;
        }
        // Read once, so that both events carry the same number. With 2 and the store they are 2
        // with "StoreFTUE", and "FTUEModComplete2_StoreFTUE".
        int count = Lessons.CompletedCount;
        Record(new FTUEModComplete(count, step));
        Record(new LessonComplete { StepsComplete = count, StepId = step });
    }
}
