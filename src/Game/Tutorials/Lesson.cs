using System.Collections;
using Quennarvolt.Game.Hub.Moments;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Services.Ads;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tutorials;

/// <summary>
/// A lesson. <see cref="Teach"/> tells from top to bottom what happens in it; each step that it yields ends when the player has
/// done what it shows. If the player leaves the screens of the lesson, it breaks off and cleans up.
/// </summary>
public abstract partial class Lesson
{
    public enum State
    {
        NotRun,
        Running,
        Finished,
    }

    private Routine? _steps;

    /// <summary>How often a fault has ended the lesson.</summary>
    private int _failures;

    public State CurrentState { get; private set; }

    /// <summary>Faults have ended the lesson again and again. It counts as finished, so that the player isn't kept from all that comes after it.</summary>
    public bool IsGivenUp => _failures > 1;

    /// <summary>Whether free crates stay away during the lesson, because they would get in its way.</summary>
    protected virtual bool KeepsCratesAway => false;

    /// <summary>The screens on which the lesson goes on, loading screens included.</summary>
    protected abstract ScreenBase?[] RequiredScreens { get; }

    /// <summary>The player has only gone back to an earlier screen of the lesson, which is no fault.</summary>
    protected virtual bool HasGoneBack => false;

    internal void Begin(Component host) => host.StartRoutine(Run(host));

    /// <summary>Ends the lesson early. It counts as finished.</summary>
    internal void End() => _steps?.Stop();

    /// <summary>Teaches step by step. The <c>finally</c> blocks also run if the lesson breaks off.</summary>
    protected abstract IEnumerator Teach();

    private IEnumerator Run(Component host)
    {
        CurrentState = State.Running;
        SetHolds(true);
        var steps = _steps = host.StartRoutine(TeachStepByStep());
        try
        {
            while (!steps.IsOver && !IsElsewhere())
                yield return null;
            if (!steps.IsOver && !HasGoneBack)
                Log.Error($"No FTUE screens showing, this should not happen... {ScreenStack.Instance.CurrentLocation}");
        }
        finally
        {
            if (steps.HasFailed)
                _failures++;
            CurrentState = steps.IsOver && (!steps.HasFailed || IsGivenUp) ? State.Finished : State.NotRun;
            steps.Stop();
            CloseAll();
            SetHolds(false);
        }
        Log.Info($"{GetType().Name}: {CurrentState}");
    }

    private IEnumerator TeachStepByStep()
    {
        var steps = Teach();
        try
        {
            for (int step = 1; steps.MoveNext(); step++)
            {
                yield return steps.Current;
                Log.Info($"{GetType().Name} Next step: {step}");
            }
        }
        finally
        {
            (steps as IDisposable)?.Dispose();
        }
    }

    /// <summary>Whether one of the lesson's screens is in front. A speaker may stand before it.</summary>
    private bool IsRequiredScreenInFront() =>
        Array.Exists(
            RequiredScreens,
            static screen =>
                screen.OrNone() is { IsShowing: true } shown
                && ScreenStack.Instance.IsInFront(shown, besides: ScreenCharacterPopup.Instance)
        );

    /// <summary>Whether the player has arrived on a screen that isn't part of the lesson. Between two screens there may be none.</summary>
    private bool IsElsewhere() =>
        !Array.Exists(RequiredScreens, static screen => screen.OrNone() is { IsShowing: true })
        && ScreenStack.Instance.MainScreenFlow.CurrentScreen.OrNone() is { IsShowing: true, IsTweening: false };

    private void SetHolds(bool isRunning)
    {
        HubMoments.RequestCalm(isRunning, this);
        if (isRunning)
            AdSystems.OnBeginFtue(this);
        else
            AdSystems.OnEndFtue(this);
        if (KeepsCratesAway)
            MergeBoard.RequestDisableCrateGifts(isRunning, this);
    }
}
