using Quennarvolt.Game.App;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Hub.Moments;
using Quennarvolt.Game.Tutorials.FirstRun;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Weapons.Laser;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Tutorials.FeatureLessons;

/// <summary>Gives one lesson after the other, each at the right moment.</summary>
public sealed partial class Lessons : OneInRun<Lessons>
{
    /// <summary>Players' files know the lessons as MODFTUE_01 and so on.</summary>
    private const string SavedPrefix = "MODFTUE_";

    private static readonly SavedList<LessonId> _completed = new("FINISHED_FTUES", TryRead, Write);
    private readonly List<FeatureLesson> _queue = [.. CreateAll()];
    private FeatureLesson? _active;

    /// <summary>When the running lesson began.</summary>
    private double _begin;

    /// <summary>The lesson that the player has left in the middle. It doesn't begin again before the player has been on the hub.</summary>
    private FeatureLesson? _left;

    private readonly LessonSign _sign = new();

    public static event Action<LessonId>? Completed;

    /// <summary>The lesson that is running.</summary>
    public static LessonId? Current => Instance?._active?.Id;

    public static int CompletedCount => CreateAll().Count(static lesson => HasCompleted(lesson.Id));

    public static bool HasCompletedAll => Array.TrueForAll(CreateAll(), static lesson => HasCompleted(lesson.Id));

    public static bool HasCompleted(LessonId id) => _completed.Contains(id);

    /// <summary>
    /// Whether the hub shows the way to a feature. For the printers the rank isn't enough: they need keys, which are won in races.
    /// </summary>
    public static bool IsWayShown(Feature feature) => feature != Feature.PRINTER_ROOM || !Guidance.IsOn || HasCompleted(LessonId.FirstRace);

    /// <summary>Whether a player who went to the second track alone is yet to be shown the map there.</summary>
    public static bool IsMapUnexplained() =>
        Guidance.IsOn && NewTrackLesson.IsThere && !HasCompleted(LessonId.NewTrack) && Current != LessonId.NewTrack;

    /// <summary>Begins a lesson anew as if all others were completed, for developers.</summary>
    public static void TeachAgain(LessonId id)
    {
        _completed.Values = EnumValues.CreateValueArray(id);
        Welcome.HighestCompletedStage = Welcome.Stage.Merge;
        Guidance.Begin();
        if (Instance is not { } lessons)
            return;
        lessons._sign.EndPeace();
        if (Array.Find(CreateFurther(), lesson => lesson.Id == id) is { } further && !lessons._queue.Exists(lesson => lesson.Id == id))
            lessons._queue.Add(further);
        // The way to the printers is hidden until the first race.
        ScreenMainUI.Instance?.RefreshLockedButtons();
    }

    /// <summary>Ends the running lesson, which counts as completed.</summary>
    public static void EndCurrent() => Instance?._active?.End();

    internal static void MarkAsCompleted(LessonId id)
    {
        if (!_completed.Add(id))
            return;
        Completed.Raise(id);
        SaveData.Save();
    }

    protected override void OnInitialise()
    {
        WatchRaces();
        LogProgress();
        HubMoments.Add(HubMoment.Lesson, () => FindAnnounced() is { ComesUnnoticed: false }, BeginOnHub);
        HubMoments.Add(HubMoment.UnnoticedLesson, () => FindAnnounced() is { ComesUnnoticed: true }, BeginOnHub);

        void BeginOnHub() => Begin(FindNext(onHub: true)!);
    }

    protected override void OnUpdate()
    {
        if (!Guidance.IsOn)
            EndCurrent();
        if (_active is { CurrentState: not Lesson.State.Running } ended)
        {
            _active = null;
            if (ended.CurrentState == Lesson.State.Finished)
                MarkAsCompleted(ended.Id);
            else
                SetAside(ended);
            bool isNoticed = !ended.ComesUnnoticed && Clock.RealTime - _begin >= ScreenCharacterPopup.SecondsToNotice;
            if (ended.IsLearnt)
                _sign.OnLearnt();
            // One that nobody notices only breaks off because something else has come.
            else if (isNoticed)
                _sign.OnLeft();
        }
        if (ScreenMainUI.Instance is { IsShowing: true })
            _left = null;
        if (FindNext(onHub: false) is { } here)
            Begin(here);
        _sign.Update(FindNext(onHub: true), isLessonOn: _active is not null);
    }

    /// <summary>The lesson on the hub whose sign the player has seen, or whose moment has come without one.</summary>
    private FeatureLesson? FindAnnounced() => _sign.IsOver ? FindNext(onHub: true) : null;

    private void LogProgress()
    {
        Log.Info("ControllerModularFTUE Loading Modular FTUE...");
        if (_completed.Values.Count == 0)
            return;
        Log.Info("ControllerModularFTUE Finished Modular FTUE...");
        foreach (var id in _completed.Values)
            Log.Info($"ControllerModularFTUE - {Write(id)}");
        if (_queue.Find(static lesson => !lesson.StandsApart && !lesson.IsLearnt) is not { } next)
            return;
        Log.Info("ControllerModularFTUE Queued Modular FTUE...");
        Log.Info($"ControllerModularFTUE - {Write(next.Id)}");
    }

    private static string Write(LessonId id) => $"{SavedPrefix}{(int)id:00}";

    private static bool TryRead(string word, out LessonId id) =>
        Enum.TryParse(word.Replace(SavedPrefix, "", StringComparison.Ordinal), out id) && Enum.IsDefined(id);

    /// <summary>Others don't wait for a lesson that stands apart, so they come before it once the player has left it.</summary>
    private void SetAside(FeatureLesson lesson)
    {
        _left = lesson;
        if (lesson.StandsApart && _queue.Remove(lesson))
            _queue.Add(lesson);
    }

    private void Begin(FeatureLesson lesson)
    {
        (_active, _begin) = (lesson, Clock.RealTime);
        _sign.BeginAnew(lesson.BeginsOnHub);
        lesson.StayOn(ScreenStack.Instance.GetScreenInstance(lesson.BeginsOn));
        lesson.Begin(this);
    }

    /// <summary>The next lesson, if its moment has come.</summary>
    private FeatureLesson? FindNext(bool onHub)
    {
        if (_active is not null || !Guidance.IsOn)
            return null;
        bool isTurnTaken = false;
        bool isGoldenShipThere = onHub && GoldenShip.Instance is { IsInPlay: true };
        foreach (var lesson in _queue)
        {
            if (lesson.IsLearnt || (isTurnTaken && !lesson.StandsApart && !lesson.ComesEarly))
                continue;
            // Any other lesson would cover the button that fires at the golden ship.
            bool leavesShot = !isGoldenShipThere || lesson.Id == LessonId.GoldenShip;
            bool mayBegin = leavesShot && (lesson != _left || lesson.ComesInPassing);
            if (mayBegin && lesson.BeginsOnHub == onHub && lesson.CheckTrigger())
                return lesson;
            isTurnTaken |= !lesson.StandsApart;
        }
        return null;
    }
}
