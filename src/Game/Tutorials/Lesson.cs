using System.Collections;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Services.Ads;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Tutorials;

/// <summary>
/// <see cref="Teach"/> is what happens in it, from top to bottom; each step that it yields is over when the player has done what
/// it shows. Once the player has left all of the lesson's screens, it breaks off and lets go of everything.
/// </summary>
public abstract partial class Lesson
{
    /// <summary>From one screen to the next there may be none for a moment.</summary>
    private const float SecondsWithoutScreen = 1;

    public enum State
    {
        NotRun,
        Running,
        Finished,
    }

    public State CurrentState { get; private set; }

    /// <summary>Gift crates would get in its way.</summary>
    protected virtual bool KeepsCratesAway => false;

    /// <summary>All on which the player may be meanwhile, loading screens among them.</summary>
    protected abstract ScreenBase?[] RequiredScreens { get; }

    internal void StartFTUE(Component host) => host.StartRoutine(Run(host));

    /// <summary>What happens, step by step. Its <c>finally</c> blocks run also when it is broken off.</summary>
    protected abstract IEnumerator Teach();

    private IEnumerator Run(Component host)
    {
        CurrentState = State.Running;
        SetHolds(true);
        var steps = host.StartRoutine(TeachStepByStep());
        try
        {
            float secondsAway = 0;
            while (!steps.IsOver && secondsAway < SecondsWithoutScreen)
            {
                yield return null;
                secondsAway = IsOnRequiredScreen() ? 0 : secondsAway + (IsElsewhere() ? SecondsWithoutScreen : Clock.UnscaledDelta);
            }
            if (!steps.IsOver)
                Log.Warning($"No FTUE screens showing, this should not happen... {Facades<ScreenFacade>.Instance.CurrentLocation}");
        }
        finally
        {
            CurrentState = steps.IsOver ? State.Finished : State.NotRun;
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

    private bool IsOnRequiredScreen() => Array.Exists(RequiredScreens, static screen => screen.OrNone() is { IsShowing: true });

    /// <summary>But for whoever has just spoken.</summary>
    private bool IsRequiredScreenInFront() =>
        Array.Exists(RequiredScreens, static screen => screen.OrNone() is { IsShowing: true } shown && Facades<ScreenFacade>.Instance.IsInFront(shown, besides: ScreenCharacterPopup.Instance));

    /// <summary>The player has arrived on another screen.</summary>
    private static bool IsElsewhere() => Facades<ScreenFacade>.Instance.MainScreenFlow.CurrentScreen.OrNone() is { IsShowing: true, IsTweening: false, IsPassage: false };

    private void SetHolds(bool isRunning)
    {
        HubMoments.RequestCalm(isRunning, this);
        MergeManager.RequestHoldOffers(isRunning, this);
        if (isRunning)
            AdFacade.OnBeginFtue(this);
        else
            AdFacade.OnEndFtue(this);
        if (KeepsCratesAway)
            MergeManager.RequestDisableCrateGifts(isRunning, this);
    }
}
