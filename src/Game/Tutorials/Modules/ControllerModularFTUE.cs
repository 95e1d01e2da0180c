using Quennarvolt.Game.App;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Hub.Garage;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Tutorials.Modules;

/// <summary>Gives one lesson after the other, each when its moment has come.</summary>
public sealed partial class ControllerModularFTUE : OneInScene<ControllerModularFTUE>
{
    /// <summary>After a lesson the player has the hub for as long, or until the next rank, before another one takes it.</summary>
    private const double SecondsOfRest = 45;

    private static readonly SavedList<ModularFtueIds> _finished = new("FINISHED_FTUES", Enum.TryParse);
    private readonly List<ModularFTUEBase> _queue = [.. InstantiateModules()];
    private readonly HashSet<ModularFTUEBase> _left = [];
    private ModularFTUEBase? _active;
    private double _restsUntil;

    static ControllerModularFTUE() => StaticState.OnReset(static () => CurrentFtueComplete = null);

    public static event Action<ModularFtueIds>? CurrentFtueComplete;

    /// <summary>The lesson that the player is in.</summary>
    public static ModularFtueIds CurrentFtue => Instance?._active?.Id ?? ModularFtueIds.NONE;

    public static bool HasCompletedFtue(ModularFtueIds id) => _finished.Contains(id);

    /// <summary>For developers: all else is learnt, and this begins anew.</summary>
    public static void TeachAgain(ModularFtueIds id)
    {
        _finished.Values = EnumUtils.CreateValueArray(id);
        Guidance.Begin();
        if (Instance is { } lessons)
            lessons._restsUntil = 0;
    }

    internal static void MarkAsFinished(ModularFtueIds id)
    {
        if (!_finished.Add(id))
            return;
        SaveDataFacade.Save();
        CurrentFtueComplete.Raise(id);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        ControllerProgression.PlayerLevelChanged += _ => _restsUntil = 0;
        Ui.Screens.Features.Opened += feature => LeaveOut(module => module.WayTo == feature);
        GarageSlot.ShipUpgraded += _ => LeaveOut(static module => module.Id == ModularFtueIds.MODFTUE_18);
        HubMoments.Add(HubMoment.Lesson, () => Clock.RealTime >= _restsUntil && FindNext(onHub: true) is not null, () => StartFtue(FindNext(onHub: true)!));
    }

    protected override void OnUpdate()
    {
        if (_active is { CurrentState: not Lesson.State.Running } ended)
        {
            _active = null;
            _restsUntil = Clock.RealTime + SecondsOfRest;
            if (ended.CurrentState == Lesson.State.Finished)
                MarkAsFinished(ended.Id);
            else
                ReturnToQueue(ended);
        }
        if (FindNext(onHub: false) is { } next)
            StartFtue(next);
    }

    /// <summary>The player has found out alone what it would show.</summary>
    private void LeaveOut(Predicate<ModularFTUEBase> lesson)
    {
        if (Guidance.IsOn && _queue.Find(lesson) is { } module && module != _active)
            MarkAsFinished(module.Id);
    }

    private void StartFtue(ModularFTUEBase module)
    {
        _active = module;
        module.StartFTUE(this);
    }

    /// <summary>Behind all others, which don't wait for it any more.</summary>
    private void ReturnToQueue(ModularFTUEBase module)
    {
        _queue.Remove(module);
        _queue.Add(module);
        _left.Add(module);
    }

    /// <summary>Whose turn it is and whose moment has come.</summary>
    private ModularFTUEBase? FindNext(bool onHub)
    {
        if (_active is not null || !Guidance.IsOn)
            return null;
        bool isTurnTaken = false;
        foreach (var module in _queue)
        {
            bool takesTurn = !module.StandsApart && !_left.Contains(module);
            if (HasCompletedFtue(module.Id) || (isTurnTaken && takesTurn))
                continue;
            if (module.BeginsOnHub == onHub && module.CheckTrigger())
                return module;
            isTurnTaken |= takesTurn;
        }
        return null;
    }
}
