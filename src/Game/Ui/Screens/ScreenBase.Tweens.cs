/*
 * Starts a screen's tweeners and finds out by polling when they have finished. The Begin methods
 * start those that can move, and CheckTweens then counts the ones still moving in the direction
 * that CurrentTweenType gives. When none is left, it ends the tween, which sets the type back to
 * Idle and raises the matching event. Tweeners report nothing themselves, so forcing them to stop
 * takes effect at the next check.
 */
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Screens;

public enum ScreenTweenType
{
    Idle,
    TweenIn,
    TweenOut,
}

/// <summary>Moves a screen in and out with the tweeners below it, which are asked in each frame whether they are done.</summary>
public abstract partial class ScreenBase
{
    private IScreenTweener[] _tweeners = [];

    public ScreenTweenType CurrentTweenType { get; private set; }

    public bool IsTweening => CurrentTweenType != ScreenTweenType.Idle;

    /// <summary>The screen is on its way out, but can still be seen.</summary>
    public bool IsLeaving => CurrentTweenType == ScreenTweenType.TweenOut;

    /// <summary>
    /// Raises the event only if the screen was on its way in. Otherwise the call is logged as an
    /// error and changes nothing.
    /// </summary>
    public void EndTweenIn()
    {
        if (TryEndTween(ScreenTweenType.TweenIn, nameof(EndTweenIn)))
            Events.Raise(OnScreenShowComplete);
    }

    public void EndTweenOut()
    {
        if (TryEndTween(ScreenTweenType.TweenOut, nameof(EndTweenOut)))
            Events.Raise(OnScreenExitComplete);
    }

    /// <summary>Counts the tweeners that still move in the screen's direction.</summary>
    public int CountActiveTweeners(out int autoTweenInCount, out int autoTweenOutCount, out int autoTweenOutBlockingCount)
    {
        // Only the counts for the current direction can rise, and when Idle all stay 0. Two
        // tweeners moving out, one of them blocking, give 0, 2 and 1, and the method returns 2, as
        // blocking ones are already among those moving out.
        autoTweenInCount = autoTweenOutCount = autoTweenOutBlockingCount = 0;
        foreach (var tweener in _tweeners)
            if (CurrentTweenType == ScreenTweenType.TweenIn && IsMovingIn(tweener))
            {
                autoTweenInCount++;
            }
            else if (CurrentTweenType == ScreenTweenType.TweenOut && IsMovingOut(tweener))
            {
                autoTweenOutCount++;
                if (tweener.IsAutoTweenOutBlocking)
                    autoTweenOutBlockingCount++;
            }
        return autoTweenInCount + autoTweenOutCount;
    }

    /// <summary>
    /// Leaves CurrentTweenType as it is, so the screen's own tween ends only when CheckTweens next
    /// finds nothing moving.
    /// </summary>
    public void ForceEndTransitionWidgetsAutoTweenIn()
    {
        foreach (var tweener in _tweeners)
            if (IsMovingIn(tweener))
                tweener.ForceEndTween();
    }

    public void ForceEndTransitionWidgetsAutoTweenOut()
    {
        foreach (var tweener in _tweeners)
            if (IsMovingOut(tweener))
                tweener.ForceEndTween();
    }

    /// <summary>A tweener that is switched off would never arrive.</summary>
    private static bool CanMove(IScreenTweener tweener) => tweener is Component { IsActiveAndEnabled: true };

    /// <summary>
    /// A tweener without the automatic flag is not counted even while it moves, so it can't hold up
    /// the screen.
    /// </summary>
    private static bool IsMovingIn(IScreenTweener tweener) => CanMove(tweener) && tweener is { IsAutoTweenIn: true, IsTweeningIn: true };

    private static bool IsMovingOut(IScreenTweener tweener) => CanMove(tweener) && tweener is { IsAutoTweenOut: true, IsTweeningOut: true };

    private bool TryEndTween(ScreenTweenType type, string operation)
    {
        if (CurrentTweenType != type)
        {
            Log.Error($"[ScreenBase] {operation} - Tween state = {CurrentTweenType}", this);
            return false;
        }
        // Idle is set before the caller raises its event, so handlers see a finished tween and a
        // second end is refused.
        CurrentTweenType = ScreenTweenType.Idle;
        return true;
    }

    /// <summary>True when at least one tweener began.</summary>
    private bool BeginAutoTweenIn()
    {
        // The tweeners are picked before any begins, so starting one can't change which others
        // take part.
        var tweeners = Array.FindAll(_tweeners, static tweener => CanMove(tweener) && tweener.IsAutoTweenIn);
        Array.ForEach(tweeners, static tweener => tweener.BeginAutoTweenIn());
        return tweeners.Length > 0;
    }

    /// <summary>True when at least one tweener began.</summary>
    private bool BeginAutoTweenOut()
    {
        var tweeners = Array.FindAll(_tweeners, static tweener => CanMove(tweener) && tweener.IsAutoTweenOut);
        Array.ForEach(tweeners, static tweener => tweener.BeginAutoTweenOut());
        return tweeners.Length > 0;
    }

    private void CheckTweens()
    {
        if (!IsTweening)
            return;
        int moving = CountActiveTweeners(out _, out _, out int blocking);
        if (CurrentTweenType == ScreenTweenType.TweenIn)
        {
            if (moving == 0)
                EndTweenIn();
        }
        else if (moving == 0)
        {
            EndTweenOut();
        }
        else if (blocking == 0)
        {
            // Only tweeners that nobody has to wait for still move. This branch can run in several
            // checks in a row, until the last one stops and EndTweenOut follows.
            CheckScreenSoftExitComplete();
        }
    }
}
