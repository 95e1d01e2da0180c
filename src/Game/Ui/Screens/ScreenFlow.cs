using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Screens;

/// <summary>
/// One stack of navigation: the screen that it shows and those to go back to. The main flow carries the ordinary screens;
/// each popup has a flow of its own.
/// </summary>
public sealed class ScreenFlow
{
    private const string LOG_TAG = "[ScreenFlow] ";

    private readonly List<ScreenBase> _screenHistory = [];
    private readonly ScreenTransition _screenTransition;
    private ScreenBase? _currentScreen;

    public ScreenFlow() => _screenTransition = new ScreenTransition(this);

    /// <summary>A transition has completed.</summary>
    public event Action? _pOnScreenChanged;

    public event Action? _pOnEnd;

    /// <summary>During a transition the screen that is moving.</summary>
    public ScreenBase? _pCurrentScreen => _currentScreen.OrNone() ?? _screenTransition._pCurrentScreen;

    /// <summary>Counts the uses of a flow, so that a screen of an earlier one can't navigate in it.</summary>
    public int _pUse { get; private set; }

    public bool _pIsTransitioning => _screenTransition._pCurrentStage != ScreenTransition.EStage.NULL;

    public IScreenTransitionManager _pTransitionManager => _screenTransition;

    /// <summary>False when the screen can't be shown here; the flow stays as it was.</summary>
    public bool ShowScreen(
        ScreenBase? nextScreen,
        bool doClearHistory = false,
        bool doAddCurrentScreenToHistory = true,
        Action? onComplete = null
    )
    {
        if (!nextScreen)
        {
            Log.Error(LOG_TAG + "Null nextScreen");
            return false;
        }
        if (nextScreen!._pScreenFlow is { } other && !ReferenceEquals(other, this))
        {
            Log.Error($"{LOG_TAG}{nextScreen.Name} is shown by another flow");
            return false;
        }
        DoScreenTransition(doClearHistory, doAddCurrentScreenToHistory && !doClearHistory, nextScreen, onComplete);
        return true;
    }

    /// <summary>Without a screen to go back to only the callback runs.</summary>
    public void ShowPreviousScreen(Action? onComplete = null)
    {
        _screenHistory.RemoveAll(screen => !screen);
        if (!_pCurrentScreen.OrNone().Exists() || _screenHistory.Count == 0)
        {
            onComplete?.Invoke();
            return;
        }
        var previous = _screenHistory[^1];
        _screenHistory.RemoveAt(_screenHistory.Count - 1);
        DoScreenTransition(false, false, previous, onComplete);
    }

    public void ShowNoScreen(bool doClearHistory = false, bool doAddCurrentScreenToHistory = true, Action? onComplete = null) =>
        DoScreenTransition(doClearHistory, doAddCurrentScreenToHistory && !doClearHistory, null, onComplete);

    public void End(Action? onComplete = null) =>
        DoScreenTransition(
            false,
            true,
            null,
            () =>
            {
                _pOnEnd.Raise();
                onComplete?.Invoke();
            }
        );

    /// <summary>Ready for its next use.</summary>
    public void Reset()
    {
        _pUse++;
        _pOnEnd = null;
        _currentScreen = null;
        _screenHistory.Clear();
        _screenTransition.Reset();
    }

    /// <summary>
    /// A request during the exit of a screen only changes what follows it; one while a screen comes in takes that screen
    /// away at once.
    /// </summary>
    private void DoScreenTransition(bool doClearHistory, bool doAddCurrentScreenToHistory, ScreenBase? nextScreen, Action? onComplete)
    {
        if (doClearHistory)
            _screenHistory.Clear();
        switch (_screenTransition._pCurrentStage)
        {
            case ScreenTransition.EStage.OUT:
                _screenTransition.Modify(nextScreen, Complete);
                return;
            case ScreenTransition.EStage.IN:
                _screenTransition.Cancel();
                break;
        }
        if (!_currentScreen)
        {
            _screenTransition.Begin(null, nextScreen, Complete);
            return;
        }
        var left = _currentScreen!;
        if (doAddCurrentScreenToHistory)
            _screenHistory.Add(left);
        _currentScreen = null;
        _screenTransition.Begin(left, nextScreen, Complete);

        void Complete()
        {
            _currentScreen = nextScreen;
            _pOnScreenChanged.Raise();
            onComplete?.Invoke();
        }
    }
}
