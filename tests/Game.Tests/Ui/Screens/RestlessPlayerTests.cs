/*
 * Plays random requests against the small game and checks after each series that the screens have
 * settled. Ask sends one request and keeps _openPopups in step, while the test compares this count
 * and the active screens with what is really showing.
 */
using Quennarvolt.Game.Ui.Screens;
using static Quennarvolt.Game.Tests.Ui.Screens.SmallGame;

namespace Quennarvolt.Game.Tests.Ui.Screens;

public sealed class RestlessPlayerTests : IDisposable
{
    private readonly SmallGame _game = new();
    private readonly ScreenBase[] _menus = [Menu.Instance!, Shop.Instance!];
    private readonly ScreenBase[] _popups = [Popup.Instance!, Question.Instance!];
    /// <summary>
    /// Goes up when a request is accepted and down when its flow ends, so a lost or doubled end
    /// callback shows as a wrong count.
    /// </summary>
    private int _openPopups;

    public void Dispose() => _game.Dispose();

    /// <summary>Whatever is asked for at whatever moment, in the end everything has arrived and nothing is left over.</summary>
    [Fact]
    public void All_screens_come_to_rest()
    {
        // Without the bar on the menu, a change between menu and shop makes the bar come and go
        // too.
        Menu.Instance!.RemoveLayer(Bar.Instance);
        ScreenBase[] all = [.. _menus, .. _popups, Bar.Instance!];
        // The game is not reset between seeds: each series starts from where the last one stopped.
        for (int seed = 0; seed < 300; seed++)
        {
            var random = new Random(seed);
            for (int i = 0; i < 12; i++)
            {
                Ask(random.Next(5), _menus[random.Next(2)], _popups[random.Next(2)]);
                // Waits 0 to 11 frames of a sixtieth of a second, so some requests meet in the
                // same moment and others interrupt an animation.
                _game.Host.Advance(random.Next(12) / 60.0);
            }
            _game.Host.Advance(1);

            var expected = new List<ScreenBase>();
            SmallGame.Screens.ForEachActiveScreen(expected.Add);
            string state = $"Seed {seed}: {SmallGame.Screens.CurrentLocation}";
            Assert.False(SmallGame.Screens.IsAnyScreenTweening, state);
            Assert.True(all.Where(screen => screen.IsShowing).ToHashSet().SetEquals(expected), state);
            Assert.True(_openPopups == _popups.Count(popup => popup.IsShowing), state);
            Assert.True(SmallGame.Screens.MoreThanOneFlowActive == _openPopups > 0, state);
        }
    }

    private void Ask(int wish, ScreenBase menu, ScreenBase popup)
    {
        switch (wish)
        {
            case 0:
                SmallGame.Screens.ShowScreen(menu);
                break;
            case 1:
                SmallGame.Screens.ShowPreviousScreen();
                break;
            case 2:
                if (SmallGame.Screens.ShowPopupOverlay(popup, onFlowEnd: () => _openPopups--))
                    _openPopups++;
                break;
            // Wishes 3 and 4 both close, so popups are closed in two of five cases on average.
            default:
                if (popup.IsShowing)
                    popup.EndFlow();
                break;
        }
    }
}
