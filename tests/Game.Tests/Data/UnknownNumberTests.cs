/*
 * Starts a champion's game with saved numbers outside the known range and opens the screens that
 * may use them. Each case writes its numbers over the sample player, restarts so that they are
 * loaded, goes to the hub and shows five screens in turn. Nothing is checked but that no error was
 * reported on the way.
 */
using Quennarvolt.Content;
using Quennarvolt.Content.App;
using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Hub.Garage;
using Quennarvolt.Game.Hub.Lab;
using Quennarvolt.Game.Meta.Career;
using Quennarvolt.Game.Races.Menus;
using Quennarvolt.Game.Store.Page;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Hosting;

namespace Quennarvolt.Game.Tests.Data;

/// <summary>Saved numbers that this version of the game doesn't know, as after an update that has changed its tables.</summary>
public sealed class UnknownNumberTests
{
    /// <summary>
    /// A row with a key alone takes the default 99999. The two REWARD_PICKS rows also need a second
    /// number, set with the first.
    /// </summary>
    [Theory]
    [InlineData("PS_DAILY_BUNDLE_TIER")]
    [InlineData("GOLDEN_CRATES", -7)]
    [InlineData("REWARD_PICKS_CUP", 99999, "REWARD_PICKS", 2)]
    [InlineData("REWARD_PICKS_RACE", 99999, "REWARD_PICKS", 2)]
    [InlineData("CMP_WAITING")]
    [InlineData("CP_ML_S")]
    [InlineData("CC_LSSI")]
    public void Game_goes_on_with_a_saved_number_that_it_doesnt_know(
        string key,
        int number = 99999,
        string? otherKey = null,
        int otherNumber = 0
    )
    {
        using var host = new HeadlessHost(GameContent.Register);
        // The player has to be created first, or its own values could replace the number under
        // test.
        SamplePlayer.Champion.Create();
        SaveData.Set(key, ValueKind.Int, number);
        if (otherKey is not null)
            SaveData.Set(otherKey, ValueKind.Int, otherNumber);
        // Restarting makes the game meet the numbers as it does at a real start, not as changes
        // while it runs.
        host.Restart();

        host.StartOnHub();
        host.Advance(8);
        // The cast gives the five different screen classes a common element type.
        foreach (
            var screen in (ScreenBase?[])
                [
                    ScreenWeaponLab.Instance,
                    ScreenPremiumStore.Instance,
                    ScreenCareer.Instance,
                    ScreenRaceMenu.Instance,
                    ScreenGarage.Instance,
                ]
        )
        {
            ScreenStack.Instance.ShowScreen(screen!);
            // Time has to pass while the screen is open, so that errors that come after showing it
            // are caught too.
            host.Advance(2);
        }

        Assert.Empty(host.Errors);
    }
}
