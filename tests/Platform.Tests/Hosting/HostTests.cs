/*
 * Checks the headless host itself: how it finds and taps elements by name, and how it pauses,
 * resumes and restarts the game. Taps go through the real interface, so a covered element is
 * refused. Economy stores a different number on pausing and on quitting, which shows which of the
 * two messages came last.
 */
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Storage;
using Quennarvolt.Platform.Tests.Interface;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Platform.Tests.Hosting;

public sealed class HostTests : InterfaceTest
{
    [Fact]
    public void Taps_find_an_element_by_name_and_refuse_what_the_player_could_not_touch()
    {
        var taps = new List<string>();
        foreach (string panel in (string[])["Shop", "Garage"])
            Root.Element(panel, Place.At(panel == "Shop" ? 0 : 300, 0, 200, 200))
                .Button("Close", Place.At(10, 10, 50, 50), ShapeStyle.Plain(default), () => taps.Add(panel));
        Host.Tap("Garage/Close");
        // Both panels hold a Close, and the bare name leads to the one in the panel added last.
        Host.Tap("Close");
        Assert.Equal(["Garage", "Garage"], taps);

        // Fills the whole canvas above both panels, so a tap on Close would land here.
        Root.Button("Popup", Place.Fill(), ShapeStyle.Plain(default), () => { });
        var covered = Assert.Throws<InvalidOperationException>(() => Host.Tap("Shop/Close"));
        Assert.Contains("lies under Canvas/Popup", covered.Message);
        Assert.Throws<InvalidOperationException>(() => Host.Tap("Nothing"));
    }

    [Fact]
    public void Put_away_the_game_stands_still_and_has_saved_what_everybody_stored()
    {
        var economy = new SceneObject("economy").Add<Economy>();
        int seen = 0;
        // Reads the coins during the event. Seeing 7 proves that the components were told of the
        // pause, and had stored, before it was raised.
        Application.PauseChanged += isPaused => seen = isPaused ? Preferences.GetInt("coins") : seen;
        Host.SetPaused(true);
        int frame = Clock.Frame;
        // Time passes while paused, but no frame may be counted.
        Host.Advance(1);
        Assert.Equal((7, frame), (seen, Clock.Frame));

        Host.SetPaused(false);
        Host.Frame(60);
        // However long the frame after the pause was, the game sees no more than LongestFrame.
        Assert.Equal(Clock.LongestFrame, Clock.UnscaledDelta);
        Host.Restart();
        // The 8 was stored on quitting, so the restart tells the components first, and what they
        // store outlives it.
        Assert.Equal(8, Preferences.GetInt("coins"));
        Assert.False(economy.IsAlive);
    }

    private sealed class Economy : Component
    {
        protected override void OnApplicationPaused(bool isPaused) => Preferences.SetInt("coins", 7);

        protected override void OnApplicationQuitting() => Preferences.SetInt("coins", 8);
    }
}
