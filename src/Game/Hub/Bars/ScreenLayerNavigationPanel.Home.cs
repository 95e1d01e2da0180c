using Quennarvolt.Game.App;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Hub.Ways;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Services.Ads;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Hub.Bars;

/// <summary>The button that leads home. After races an ad may come first.</summary>
public sealed partial class ScreenLayerNavigationPanel
{
    /// <summary>Longest time between presses of somebody who presses HOME several times, before they count for what is there by then.</summary>
    private const double LongestPause = 0.45;

    /// <summary>When HOME was last pressed, or its place since then: the button that sells ships comes there.</summary>
    private double _lastPressForHome = double.NegativeInfinity;

    /// <summary>Races since the game last left the merge track.</summary>
    private int _racesSinceTrack;

    /// <summary>Races since the player last left the hub.</summary>
    private int _racesSinceHub;

    private bool IsStillForHome => Clock.RealTime - _lastPressForHome < LongestPause;

    public void OnHomeButton()
    {
        if (IsInputBlocked || ActiveTab == Feature.HOME)
            return;
        _lastPressForHome = Clock.RealTime;
        TabPressed.Raise(Feature.HOME);
        ActiveTab = Feature.HOME;
        if (GameModes.Current == GameModes.GameMode.Merge)
            GoAfterRaces(_racesSinceHub, GoToTopLevelMenu);
        else
            GoAfterRaces(_racesSinceTrack, static () => Travel.ToTrack());
    }

    /// <summary>Who presses anything else has seen the hub, and buys when pressing there again.</summary>
    private void FollowPressesForHome()
    {
        if (!LastInput.IsNew || !IsStillForHome)
            return;
        bool isThere = Pointer.IsPressed ? BuyShipButton.Rect.ContainsScreenPoint(Pointer.Position) : Keys.IsPressed(Key.Confirm);
        _lastPressForHome = isThere ? Clock.RealTime : double.NegativeInfinity;
    }

    private static void GoAfterRaces(int races, Action go)
    {
        if (races > 0)
            AdMoments.CheckShowInterstitial(AdMoments.AdPlacementId.IS_POST_RACE, _ => go());
        else
            go();
    }

    private void CountRaces()
    {
        GameModes.GameModeChanged += (from, _) =>
        {
            if (from == GameModes.GameMode.Merge)
                _racesSinceTrack = 0;
        };
        RaceSession.RoundStarted += () =>
        {
            _racesSinceTrack++;
            _racesSinceHub++;
        };
    }

    /// <summary>Begins the count anew whenever the player leaves the hub. Called after each batch of new screens, one of which brings the hub.</summary>
    private void WatchHub()
    {
        if (ScreenMainUI.Instance is not { } hub)
            return;
        hub.Exiting -= OnHubLeft;
        hub.Exiting += OnHubLeft;
    }

    private void OnHubLeft() => _racesSinceHub = 0;
}
