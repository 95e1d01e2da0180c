/*
 * Checks who may block input and what a simulated tap can reach, with a fresh SmallGame for every
 * test. Blocking is tied to the object that asked for it, and taps are counted by the button's own
 * callback.
 */
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Game.Ui.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Game.Tests.Ui.Screens;

public sealed class InputTests : IDisposable
{
    private readonly SmallGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Input_stays_blocked_until_the_last_one_gives_it_back()
    {
        // Two separate objects stand for two askers. Giving back the first request must leave the
        // second in force.
        var (one, other) = (new object(), new object());
        UIInputBlocker.RequestInputBlocked(true, one);
        UIInputBlocker.RequestInputBlocked(true, other);
        UIInputBlocker.RequestInputBlocked(false, one);
        Assert.True(UIInputBlocker.IsInputBlocked);
        UIInputBlocker.RequestInputBlocked(false, other);
        Assert.False(UIInputBlocker.IsInputBlocked);
    }

    [Fact]
    public void A_simulated_tap_reaches_only_what_the_player_could_tap()
    {
        int taps = 0;
        var page = Building.NewCanvas("page", order: 900).Rect;
        var button = page.Button("button", Place.Centre(100, 100), ShapeStyle.Plain(Color.White), () => taps++);
        SimulateButtonPress.SimulateButtonPressAttempt(button);
        _game.Host.Advance(0.2);
        Assert.Equal(1, taps);
        // The cover fills the page and comes after the button, so it takes the next attempt and
        // the count stays at 1.
        page.TouchArea("cover", Place.Fill());
        SimulateButtonPress.SimulateButtonPressAttempt(button);
        _game.Host.Advance(0.2);
        Assert.Equal(1, taps);
        // Success skips the question of what lies on top and presses at once, so no time has to
        // pass before the count is read.
        SimulateButtonPress.SimulateButtonPressSuccess(button);
        Assert.Equal(2, taps);
    }
}
