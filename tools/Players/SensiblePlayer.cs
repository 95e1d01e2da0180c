using Quennarvolt.Game.Hub.Reveal;
using Quennarvolt.Game.Meta.Achievements;
using Quennarvolt.Game.Meta.Goals;
using Quennarvolt.Game.Meta.Pilot;
using Quennarvolt.Game.Store.Offers;
using Quennarvolt.Game.Ui.Comics;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Players;

/// <summary>
/// A player who has understood the game: opens every crate, merges every pair and buys a ship whenever there are coins for it.
/// </summary>
public sealed class SensiblePlayer(HeadlessHost host)
{
    private const double SecondsBetweenActions = 0.6;

    /// <summary>Does one thing after the other, as fast as people do, and waits for what comes when it gets dark.</summary>
    public void Act()
    {
        if (!ScreenStack.IsHubUncovered)
            Answer();
        else if (ScreenLayerDusk.IsSignGiven)
            host.Advance(SecondsBetweenActions);
        else if (HubTurn.Pair is var (one, other))
            host.Drag(other.Name, onto: one.Name, seconds: 0.2);
        else if (HubTurn.Crate is { } crate)
            Tap(crate.Rect);
        else if (HubTurn.BuyButton is { } buy)
            Tap(buy.Rect);
        host.Advance(SecondsBetweenActions);
    }

    /// <summary>Presses at once. If something comes up just then, the press is lost.</summary>
    private void Tap(InterfaceRect element) => host.TapAt(Elements.MiddleOf(element));

    private void Answer()
    {
        if (ScreenLevelUp.Instance is { IsShowing: true, IsIntroSequenceRunning: false })
            host.Tap("Rewards/Buttons/OK");
        else if (ScreenShipReveal.Instance is { IsShowing: true, CanLaunch: true })
            host.Tap("Launch/Button");
        else if (ScreenOfflineEarnings.Instance is { IsShowing: true, IsTweening: false })
            host.Tap("Collect");
        else if (
            ScreenDailyLoginRewards.Instance is { IsShowing: true, IsTweening: false }
            || ScreenAchievementEarned.Instance is { IsShowing: true, IsTweening: false }
        )
            host.Tap("Collect");
        else if (ScreenFreeShipUpgrade.Instance is { IsShowing: true, IsTweening: false })
            host.Tap("Free");
        else if (ScreenComicPopup.Instance is { IsShowing: true, IsTweening: false })
            host.Press(Key.Back);
        else if (ScreenCharacterPopup.Instance is { IsShowing: true, IsTweening: false })
            host.Tap("ScreenCharacterPopup/Ground");
    }
}
