using Quennarvolt.Game.App;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Tutorials.Features;
using Quennarvolt.Game.Tutorials.FirstRun;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Tutorials.Modules;

/// <summary>Gives one lesson after the other, each at the right moment.</summary>
public sealed partial class ControllerModularFTUE : OneInRun<ControllerModularFTUE>
{
    private static readonly SavedList<ModularFtueIds> _finished = new("FINISHED_FTUES", Enum.TryParse);
    private readonly List<ModularFTUEBase> _queue = [.. InstantiateModules()];
    private ModularFTUEBase? _active;

    /// <summary>The lesson that the player has left in the middle. It doesn't begin again before the player returns to the hub.</summary>
    private ModularFTUEBase? _left;
    private bool _wasOnHub;

    public static event Action<ModularFtueIds>? CurrentFtueComplete;

    /// <summary>The lesson that is running, or <see cref="ModularFtueIds.NONE"/>.</summary>
    public static ModularFtueIds CurrentFtue => Instance?._active?.Id ?? ModularFtueIds.NONE;

    public static int FtuesCompleteCount => InstantiateModules().Count(static module => HasCompletedFtue(module.Id));

    public static bool HasCompletedAllFtues => Array.TrueForAll(InstantiateModules(), static module => HasCompletedFtue(module.Id));

    public static bool HasCompletedFtue(ModularFtueIds id) => _finished.Contains(id);

    /// <summary>
    /// Whether the hub shows the way to a feature. For the printers the rank isn't enough: they need keys, which are won in races.
    /// </summary>
    public static bool IsWayShown(Feature feature) =>
        feature != Feature.PRINTER_ROOM || !Guidance.IsOn || HasCompletedFtue(ModularFtueIds.MODFTUE_08);

    /// <summary>Whether a player who went to the second track alone is yet to be shown the map there.</summary>
    public static bool IsMapUnexplained() =>
        Guidance.IsOn && ModFtue20NewTrack.IsThere && !HasCompletedFtue(ModularFtueIds.MODFTUE_20) && CurrentFtue != ModularFtueIds.MODFTUE_20;

    /// <summary>Begins a lesson anew as if all others were completed, for developers.</summary>
    public static void TeachAgain(ModularFtueIds id)
    {
        _finished.Values = EnumUtils.CreateValueArray(id);
        ControllerCoreFTUE.HighestCompletedStage = ControllerCoreFTUE.Stage.Merge;
        Guidance.Begin();
        if (Instance is { } lessons && Array.Find(InstantiateFurtherModules(), module => module.Id == id) is { } further && !lessons._queue.Exists(module => module.Id == id))
            lessons._queue.Add(further);
    }

    /// <summary>Ends the running lesson, which counts as finished.</summary>
    public static void ExitCurrentFtue() => Instance?._active?.ExitFTUE();

    internal static void MarkAsFinished(ModularFtueIds id)
    {
        if (!_finished.Add(id))
            return;
        CurrentFtueComplete.Raise(id);
        SaveDataFacade.Save();
    }

    protected override void OnInitialise()
    {
        LogProgress();
        HubMoments.Add(
            HubMoment.Lesson,
            () => FindNext(onHub: true) is not null,
            () => StartFtue(FindNext(onHub: true)!),
            () => FindNext(onHub: true)?.Breath ?? 0
        );
    }

    protected override void OnUpdate()
    {
        if (!Guidance.IsOn)
            ExitCurrentFtue();
        if (_active is { CurrentState: not Lesson.State.Running } ended)
        {
            _active = null;
            if (ended.CurrentState == Lesson.State.Finished)
                MarkAsFinished(ended.Id);
            else
                _left = ended;
        }
        NoticeReturn();
        if (FindNext(onHub: false) is { } next)
            StartFtue(next);
    }

    private void LogProgress()
    {
        Log.Info("ControllerModularFTUE Loading Modular FTUE...");
        if (_finished.Values.Count == 0)
            return;
        Log.Info("ControllerModularFTUE Finished Modular FTUE...");
        foreach (var id in _finished.Values)
            Log.Info($"ControllerModularFTUE - {id}");
        if (_queue.Find(static module => !module.StandsApart && !HasCompletedFtue(module.Id)) is not { } next)
            return;
        Log.Info("ControllerModularFTUE Queued Modular FTUE...");
        Log.Info($"ControllerModularFTUE - {next.Id}");
    }

    private void NoticeReturn()
    {
        bool isOnHub = ScreenMainUI.Instance is { IsShowing: true };
        // The hub may already be there when a lesson is left. One that begins elsewhere has to come again on the next visit to that place.
        if (isOnHub && (!_wasOnHub || _left is { BeginsOnHub: false }))
            _left = null;
        _wasOnHub = isOnHub;
    }

    private void StartFtue(ModularFTUEBase module)
    {
        _active = module;
        module.StartFTUE(this);
    }

    /// <summary>The next lesson, if its moment has come.</summary>
    private ModularFTUEBase? FindNext(bool onHub)
    {
        if (_active is not null || !Guidance.IsOn)
            return null;
        bool isTurnTaken = false;
        foreach (var module in _queue)
        {
            if (HasCompletedFtue(module.Id) || (isTurnTaken && !module.StandsApart))
                continue;
            bool mayBegin = module != _left || module.ComesInPassing;
            if (mayBegin && module.BeginsOnHub == onHub && module.CheckTrigger())
                return module;
            isTurnTaken |= !module.StandsApart;
        }
        return null;
    }
}
