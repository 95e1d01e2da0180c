using System.Runtime.CompilerServices;
using Quennarvolt.Game.Framework.Jobs;
using Quennarvolt.Game.Framework.Timing;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Services.Ads;

/// <summary>
/// Turns everything that a network tells about one placement into one answer. All who ask for an ad that is on its way get the
/// same answer.
/// </summary>
internal sealed class PlacementAnswer(AdPlacement placement, IAdNetworkClient client)
{
    /// <summary>How long the end of a video may take to be reported when the player is back from it.</summary>
    private const float SecondsAfterReturn = 1;

    /// <summary>The same for a player who turns to the game beside the video, perhaps only for a look.</summary>
    private const float SecondsToLook = 5;

    private readonly AutoEvent<AdOutcome> _ended = new();
    private AdState _state;

    private Routine? _timeOut;
    private bool _isShownOnReady;
    private bool _wasClicked;
    private bool _wasCompleted;
    private bool _wasClosed;

    public AdState State
    {
        get
        {
            if (_state is AdState.NotReady or AdState.Ready)
                _state = client.IsLoaded(placement) ? AdState.Ready : AdState.NotReady;
            return _state;
        }
    }

    private AdOutcome CompletedResult => _wasClicked ? AdOutcome.OkClicked : AdOutcome.OkCompleted;

    private bool IsOnItsWay => _state is AdState.ShowRequested or AdState.Showing;

    /// <returns>False when the network has no ad.</returns>
    public bool Prepare()
    {
        if (State == AdState.NotReady)
        {
            _state = AdState.Preparing;
            client.Load(placement);
        }
        return State != AdState.NotReady;
    }

    public void Show(Action<AdOutcome> onResult)
    {
        _ended.AddNext(onResult);
        if (State == AdState.Ready)
            ShowNow();
        else if (!IsOnItsWay)
        {
            _isShownOnReady = true;
            Prepare();
        }
    }

    public void HideBanner()
    {
        if (_state != AdState.Showing)
            return;
        client.HideBanner(placement);
        End(CompletedResult);
    }

    public void OnLoaded()
    {
        if (IsOnItsWay)
            return;
        _state = AdState.Ready;
        if (_isShownOnReady)
            ShowNow();
    }

    public void OnShown()
    {
        if (IsExpected())
            _state = AdState.Showing;
    }

    public void OnClicked() => _wasClicked = IsExpected();

    public void OnCompleted()
    {
        _wasCompleted = IsExpected();
        if (_wasClosed)
            End(AdOutcome.OkCompleted);
    }

    /// <summary>Waits a moment for the answer, because some networks tell only afterwards that a video was seen to its end.</summary>
    public void OnClosed()
    {
        if (!IsExpected())
            return;
        _wasClosed = true;
        if (placement.AdType != AdType.RewardVideo)
            End(CompletedResult);
        else if (_wasCompleted)
            End(AdOutcome.OkCompleted);
        else
            LastingRoutines.Instance.DoOnNextFrame(() =>
            {
                if (_wasClosed)
                    End(AdOutcome.OkSkipped);
            });
    }

    /// <summary>The game was put away, and the player is back.</summary>
    public void OnReturn() => ExpectEnd(SecondsAfterReturn);

    /// <summary>The game goes on beside the video. Whoever only has a look at it goes on watching.</summary>
    public void OnFocusChanged(bool hasFocus)
    {
        if (!hasFocus)
            _timeOut?.Stop();
        else if (_timeOut is not { IsOver: false })
            ExpectEnd(SecondsToLook);
    }

    public void OnFailed(string reason)
    {
        LogError(reason);
        if (_state == AdState.Showing && placement.AdType == AdType.Banner)
            client.HideBanner(placement);
        End(AdOutcome.ErrorUnknown);
    }

    /// <summary>False, with a line in the log, for news of an ad that nobody waits for any more.</summary>
    private bool IsExpected([CallerMemberName] string news = "")
    {
        if (!IsOnItsWay)
            LogError($"{news}: Not supposed to be showing placement");
        return IsOnItsWay;
    }

    private void LogError(string reason) => Log.Warning($"[AdController] OnError: {placement.PlacementId}, error: {reason}");

    /// <summary>Gives up a video whose end isn't reported by then.</summary>
    private void ExpectEnd(float seconds)
    {
        _timeOut?.Stop();
        if (IsOnItsWay && placement.AdType == AdType.RewardVideo)
            _timeOut = LastingRoutines.Instance.DoWithDelay(() => OnFailed("The end of the video wasn't reported"), seconds);
    }

    private void ShowNow()
    {
        _isShownOnReady = false;
        _state = AdState.ShowRequested;
        client.Show(placement);
    }

    private void End(AdOutcome outcome)
    {
        _timeOut?.Stop();
        _state = AdState.NotReady;
        _isShownOnReady = _wasClicked = _wasCompleted = _wasClosed = false;
        _ended.Raise(outcome);
    }
}
