using Quennarvolt.Platform.Developer;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Screens;

/// <summary>Where the way back leads from a screen that takes the place of another one.</summary>
public enum WayBack
{
    /// <summary>To the screen that was left.</summary>
    LeadsHere,

    /// <summary>To the screen before that.</summary>
    Skips,

    /// <summary>Nowhere.</summary>
    Ends,
}

/// <summary>
/// A stack of navigation: the current screen and those to go back to. The main flow has the ordinary screens, and each popup has
/// a flow of its own.
/// </summary>
public sealed class ScreenFlow
{
    private const string LogTag = "[ScreenFlow] ";

    private static readonly Color DebugBox = Color.Black.WithAlpha(0.7f);

    private readonly List<ScreenBase> _screenHistory = [];
    private readonly ScreenTransition _screenTransition;
    private ScreenBase? _currentScreen;

    public ScreenFlow() => _screenTransition = new ScreenTransition(this);

    /// <summary>The current screen begins to make room for another.</summary>
    public event Action? ScreenChanging;

    /// <summary>A transition has completed.</summary>
    public event Action? ScreenChanged;

    public event Action? Ended;

    /// <summary>The screen that is shown or, during a transition, the one that is moving.</summary>
    public ScreenBase? CurrentScreen => _currentScreen.OrNone() ?? _screenTransition.CurrentScreen;

    /// <summary>The screen that the way back leads to.</summary>
    public ScreenBase? PreviousScreen => _screenHistory.FindLast(screen => !IsInOtherFlow(screen)).OrNone();

    /// <summary>Counts the uses of a flow, so that a screen of an earlier one can't navigate in it.</summary>
    public int Use { get; private set; }

    public bool IsTransitioning => _screenTransition.CurrentStage != ScreenTransition.Stage.Null;

    public bool IsTransitioningIn => _screenTransition.CurrentStage == ScreenTransition.Stage.In;

    public bool IsTransitioningOut => _screenTransition.CurrentStage == ScreenTransition.Stage.Out;

    /// <summary>
    /// One screen is taking the place of another. It doesn't count if the old one is only a passage, which uncovers the next one
    /// by itself.
    /// </summary>
    public bool IsReplacingScreen => _screenTransition.ScreenOut.OrNone() is { IsPassage: false } && _screenTransition.ScreenIn;

    /// <summary>The screens that change play over the same 3D view.</summary>
    public bool IsContinuingView =>
        _screenTransition.ScreenOut.OrNone() is { ContinuesView: true } || _screenTransition.ScreenIn.OrNone() is { ContinuesView: true };

    public ScreenTransition Transition => _screenTransition;

    /// <summary>False when the screen can't be shown here. The flow stays as it was.</summary>
    public bool ShowScreen(ScreenBase? nextScreen, WayBack wayBack = WayBack.LeadsHere, Action? onComplete = null)
    {
        if (!nextScreen)
        {
            Log.Error(LogTag + "Null nextScreen. Only screens that are registered in a list such as HubScreens have an instance.");
            return false;
        }
        if (!nextScreen.TryFreeFor(this))
            return false;
        DoScreenTransition(wayBack, nextScreen, onComplete);
        return true;
    }

    /// <summary>If there is no screen to go back to, or screens are just changing, only the callback runs.</summary>
    public void ShowPreviousScreen(Action? onComplete = null)
    {
        if (!_currentScreen || !TryGoBack(onComplete))
            onComplete.Raise();
    }

    public void ShowNoScreen(WayBack wayBack = WayBack.LeadsHere, Action? onComplete = null) =>
        DoScreenTransition(wayBack, null, onComplete);

    public void End(Action? onComplete = null) =>
        DoScreenTransition(
            WayBack.LeadsHere,
            null,
            () =>
            {
                Ended.Raise();
                onComplete.Raise();
            }
        );

    /// <summary>Prepares the flow for its next use.</summary>
    public void Reset()
    {
        Use++;
        Ended = null;
        _currentScreen = null;
        _screenHistory.Clear();
        _screenTransition.Reset();
    }

    /// <summary>Draws the current screen or transition, and below it the screens to go back to.</summary>
    public void DebugRender(Page page, float leftX, float topY, float columnWidth, float lineHeight)
    {
        if (IsTransitioning)
        {
            Write(_screenTransition.ScreenIn, 0.5f);
            Write(_screenTransition.ScreenOut, 1.5f);
        }
        else
        {
            Write(_currentScreen, 1);
        }
        for (int i = 0; i < _screenHistory.Count; i++)
            Write(_screenHistory[^(i + 1)], 3 + i, "null");

        void Write(ScreenBase? screen, float line, string none = "")
        {
            var area = new Rect(leftX, topY + line * lineHeight, columnWidth, lineHeight);
            page.Box(area, DebugBox);
            page.Label(area, screen.OrNone()?.ScreenName ?? none, PageText.Plain with { Size = lineHeight * 0.6f, IsCentred = true });
        }
    }

    /// <summary>A screen that another flow shows can't be shown here.</summary>
    private bool IsInOtherFlow(ScreenBase screen) =>
        screen && !screen.IsLeaving && screen.ScreenFlow is { } flow && !ReferenceEquals(flow, this);

    /// <summary>False when there is no screen to go back to.</summary>
    private bool TryGoBack(Action? onComplete)
    {
        int index = _screenHistory.FindLastIndex(screen => !IsInOtherFlow(screen));
        if (index < 0)
            return false;
        var previous = _screenHistory[index];
        _screenHistory.RemoveRange(index, _screenHistory.Count - index);
        if (previous)
            DoScreenTransition(WayBack.Skips, previous, onComplete);
        else
            Log.Error(LogTag + "Null prevScreen");
        return true;
    }

    /// <summary>Called when the next screen was shown elsewhere while the old one went out.</summary>
    private void LeaveToOtherFlow()
    {
        _currentScreen = null;
        if (!TryGoBack(onComplete: null))
            End();
    }

    /// <summary>
    /// While a screen goes out, a request changes which one follows it. While a screen comes in, a request takes it away at once.
    /// </summary>
    private void DoScreenTransition(WayBack wayBack, ScreenBase? nextScreen, Action? onComplete)
    {
        if (wayBack == WayBack.Ends)
            _screenHistory.Clear();
        if (IsTransitioningOut)
        {
            _screenTransition.Modify(nextScreen, Complete);
            return;
        }
        if (IsTransitioningIn)
        {
            // A quick player may use a screen that is still coming in, and finds it again on the way back.
            if (wayBack == WayBack.LeadsHere && CurrentScreen.OrNone() is { IsOnWayBack: true } coming && coming != nextScreen)
                _screenHistory.Add(coming);
            _screenTransition.Cancel();
        }
        if (!_currentScreen)
        {
            _screenTransition.Init(nextScreen, Complete);
            return;
        }
        var left = _currentScreen;
        if (wayBack == WayBack.LeadsHere && left.IsOnWayBack)
            _screenHistory.Add(left);
        _currentScreen = null;
        ScreenChanging.Raise();
        _screenTransition.Init(left, nextScreen, Complete);

        void Complete()
        {
            if (nextScreen && IsInOtherFlow(nextScreen))
            {
                LeaveToOtherFlow();
                return;
            }
            _currentScreen = nextScreen;
            ScreenChanged.Raise();
            onComplete.Raise();
        }
    }
}
