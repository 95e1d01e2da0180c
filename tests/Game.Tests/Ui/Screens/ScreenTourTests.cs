/*
 * Checks that the start of a ScreenTour outlasts an asset that takes seconds to make on another
 * thread. The asset's maker sleeps while the host's frames run on, and the hub has to be reached
 * all the same.
 */
using Quennarvolt.Content;
using Quennarvolt.Content.Actors;
using Quennarvolt.Content.Art.Ships;
using Quennarvolt.Content.Ui.Screens;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tests.Ui.Screens;

public sealed class ScreenTourTests
{
    [Fact]
    public void On_a_busy_machine_the_tour_waits_for_models_that_other_threads_make()
    {
        using var host = new HeadlessHost(() =>
        {
            GameContent.Register();
            AssetLibrary.Register(
                "FREIGHT_1",
                static () => ShipTemplates.Build("FREIGHT_1", ShipModels.Of(TeamShips.Freight[0]), "SHIP_FREIGHT"),
                MakeSlowly
            );
        });
        // The flag is static, so the finally block clears it even if the start throws; otherwise
        // it would stay on for later tests.
        World.IsWatched = true;
        try
        {
            new ScreenTour(host).Start(SamplePlayer.Racer);
        }
        finally
        {
            World.IsWatched = false;
        }
        // An uncovered hub shows that the start has run through to its end.
        Assert.True(ScreenStack.IsHubUncovered);
    }

    /// <summary>
    /// Takes so long that thousands of frames pass. Nobody watches afterwards, so that nothing else is made in the background.
    /// </summary>
    private static object MakeSlowly()
    {
        Thread.Sleep(4000);
        World.IsWatched = false;
        return "";
    }
}
