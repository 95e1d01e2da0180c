using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Tutorials.FirstRun;
using Quennarvolt.Game.Tutorials.Modules;
using Quennarvolt.Platform.Diagnostics;
using static Quennarvolt.Game.Services.Analytics.ProjectAnalyticsFacade;

namespace Quennarvolt.Game.Statistics;

/// <summary>Reports how far new players come in the tutorials.</summary>
internal static class TutorialStatistics
{
    private static readonly Saved<bool> _hasToldStart = Saved.Bool("PjAnFc_HSTS", ofDevice: true);
    private static readonly Saved<bool> _hasToldEnd = Saved.Bool("PjAnFc_HSTC", ofDevice: true);

    private static readonly Dictionary<ModularFtueIds, string> _lessons = new()
    {
        [ModularFtueIds.MODFTUE_01] = "PRrankFTUE",
        [ModularFtueIds.MODFTUE_02] = "GarageFTUE",
        [ModularFtueIds.MODFTUE_03] = "StoreFTUE",
        [ModularFtueIds.MODFTUE_04] = "TestTrackFTUE",
        [ModularFtueIds.MODFTUE_05] = "RaceHubFTUE",
        [ModularFtueIds.MODFTUE_07] = "ShipSelectFTUE",
        [ModularFtueIds.MODFTUE_08] = "PerfectStartFTUE",
        [ModularFtueIds.MODFTUE_09] = "PrinterFTUE",
        [ModularFtueIds.MODFTUE_10] = "ProfileFTUE",
        [ModularFtueIds.MODFTUE_11] = "ChampionshipFTUE",
        [ModularFtueIds.MODFTUE_12] = "CareerFTUE",
        [ModularFtueIds.MODFTUE_13] = "TrackSelectFTUE",
        [ModularFtueIds.MODFTUE_14] = "WeaponsFTUE",
        [ModularFtueIds.MODFTUE_15] = "SpyShipFTUE",
        [ModularFtueIds.MODFTUE_16] = "GoalsFTUE",
        [ModularFtueIds.MODFTUE_17] = "CardsFTUE",
        [ModularFtueIds.MODFTUE_18] = "UpgradesFTUE",
        [ModularFtueIds.MODFTUE_20] = "NewTrackFTUE",
        [ModularFtueIds.MODFTUE_21] = "AchievementsFTUE",
        [ModularFtueIds.MODFTUE_23] = "RaceWeaponFTUE",
    };

    public static void Listen()
    {
        ControllerCoreFTUE.Begun += OnBegun;
        ControllerCoreFTUE.Ended += OnEnded;
        ControllerModularFTUE.CurrentFtueComplete += OnLessonComplete;
    }

    private static void OnBegun()
    {
        if (_hasToldStart.Value)
            return;
        _hasToldStart.Value = true;
        Record(new TutorialStart());
    }

    private static void OnEnded()
    {
        Record(new FTUECoreComplete("Yes"));
        if (_hasToldEnd.Value)
            return;
        if (!_hasToldStart.Value)
        {
            Log.Warning("[ProjectAnalyticsFacade] SendTutorialComplete: Has not sent OnCoreFTUEStart event yet");
            return;
        }
        _hasToldEnd.Value = true;
        Record(new TutorialComplete());
    }

    private static void OnLessonComplete(ModularFtueIds id)
    {
        if (!_lessons.TryGetValue(id, out string? step))
        {
            Log.Warning($"[ProjectAnalyticsFacade] OnModularFtueComplete: Unexpected module ID: {id}");
            return;
        }
        int count = ControllerModularFTUE.FtuesCompleteCount;
        Record(new FTUEModComplete(count, step));
        Record(new LessonComplete { StepsComplete = count, StepId = step });
    }
}
