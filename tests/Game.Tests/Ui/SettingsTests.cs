/*
 * Drives the settings screen by taps and keys in a headless host and checks where they lead and
 * what they change. Each test gets its own host, loads the scene and lets time pass before it
 * touches anything, because screens open, close and take focus over time.
 */
using System.Text.Json.Nodes;
using Quennarvolt.Content;
using Quennarvolt.Game.App;
using Quennarvolt.Game.App.Device;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Game.Ui.Popups;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Interface.Focusing;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Tests.Ui;

public sealed class SettingsTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.RegisterWithGalleries);

    public void Dispose() => _host.Dispose();

    [Theory]
    [InlineData("Credits", "")]
    [InlineData("Version", "ScreenSettings")]
    [InlineData("Keys", "ScreenSettings")]
    public void Only_a_page_of_the_settings_leads_back_to_them(string button, string place)
    {
        Scenes.Load("ScreenSettings");
        _host.Advance(2);
        ScreenStack.Instance.ShowPopupOverlay(ScreenSettings.Instance);
        _host.Advance(1);
        _host.Tap(button);
        _host.Advance(1);
        // Each of the three buttons hides the settings, so only the location after "Close" tells a
        // page of the settings from the credits.
        Assert.False(ScreenSettings.Instance!.IsShowing);
        _host.Tap("Close");
        _host.Advance(1);
        Assert.Equal(place, ScreenStack.Instance.CurrentLocation);
    }

    [Theory]
    [InlineData(Key.Confirm)]
    [InlineData(Key.Back)]
    public void Who_has_read_about_the_keys_comes_back_to_their_button(Key wayBack)
    {
        Scenes.Load("ScreenSettings");
        _host.Advance(2);
        ScreenStack.Instance.ShowPopupOverlay(ScreenSettings.Instance);
        _host.Advance(1);
        // Stops as soon as the button has the focus. The limit of 20 presses keeps a lost button
        // from hanging the test; the last assertion fails instead.
        for (int press = 0; press < 20 && Focus.Current.OrNone()?.Name != "Keys"; press++)
            _host.Press(Key.Next);
        // The first key opens the page about the keys, the second leaves it. Confirm has to work
        // for both, so one case presses it twice.
        foreach (var key in new[] { Key.Confirm, wayBack })
        {
            _host.Press(key);
            _host.Advance(2);
        }
        Assert.Equal(("ScreenSettings", "Keys"), (ScreenStack.Instance.CurrentLocation, Focus.Current.OrNone()?.Name));
    }

    [Theory]
    [InlineData("Music/Slider")]
    [InlineData("Tabs/UI.SETTINGS.AUTOMATIC")]
    public void Arrows_go_down_through_all_settings(string from)
    {
        Scenes.Load("ScreenSettings");
        _host.Advance(2);
        Focus.Current = Elements.Find(from)!.Get<Control>();
        // This press leaves the starting control and is not recorded; the eight after it are.
        _host.Press(Key.Down);
        var visited = new List<Control?>();
        for (int i = 0; i < 8; i++)
        {
            _host.Press(Key.Down);
            visited.Add(Focus.Current);
        }
        // Both toggles have to turn up within those eight stops, in whatever order.
        Assert.Contains(ScreenSettings.Instance!.FullScreenToggle, visited);
        Assert.Contains(ScreenSettings.Instance.StatisticsToggle, visited);
    }

    [Fact]
    public void The_credits_open_even_while_the_settings_close()
    {
        Scenes.Load("ScreenSettings");
        _host.Advance(2);
        ScreenStack.Instance.ShowPopupOverlay(ScreenSettings.Instance);
        _host.Advance(1);
        // No time passes between the back button and the tap, so the credits are asked for while
        // the settings are still closing.
        ScreenSettings.Instance!.OnBackButton();
        _host.Tap("Credits");
        _host.Advance(1);
        Assert.Equal((false, true), (ScreenSettings.Instance.IsShowing, ScreenWallOfTextPopup.Instance!.IsShowing));
        _host.Tap("Close");
        _host.Advance(1);
        Assert.Equal("", ScreenStack.Instance.CurrentLocation);
    }

    [Fact]
    public void The_settings_offer_a_language_that_arrived_later()
    {
        Scenes.Load("ScreenSettings");
        _host.Advance(2);
        _host.Tap("Close");
        _host.Advance(1);
        // The patch arrives after the settings have been open once, so the tabs have to follow the
        // new list at the next opening. "IT" gets its tab only through this patch if the list
        // lacked it before.
        LocalisedTexts.Instance.ApplyPatch(JsonNode.Parse("""{"localisation": {"Languages": {"list": "EN|FR|DE|IT"}}}"""));

        ScreenStack.Instance.ShowPopupOverlay(ScreenSettings.Instance);
        _host.Advance(1);
        _host.Tap("Tabs/IT");
        Assert.Equal("IT", LocalisedTexts.Instance.Language);
    }

    [Fact]
    public void The_player_chooses_quality_and_window_and_takes_the_consent_back()
    {
        // Consent comes before the scene, so that the statistics toggle starts switched on and its
        // first tap takes the consent back.
        DataConsent.GiveConsent();
        Scenes.Load("ScreenSettings");
        _host.Advance(2);

        _host.Tap("Levels/Tabs/UI.SETTINGS.MEDIUM");
        Assert.Same(Fidelity.Medium, Fidelity.Current);
        _host.Tap("Levels/Tabs/UI.SETTINGS.AUTOMATIC");
        // Automatic is stored as no choice at all, hence null and not a level.
        Assert.Null(ChosenFidelity.PlayersChoice);

        _host.Tap("Full screen/Toggle");
        Assert.True(Screen.IsFull);
        // The key for the full screen does the same.
        Screen.IsFull = false;
        // Full screen was switched off behind the toggle's back. After a moment the toggle has to
        // know, or this tap would switch off what is already off and the assertion would fail.
        _host.Advance(0.1);
        _host.Tap("Full screen/Toggle");
        Assert.True(Screen.IsFull);

        _host.Tap("Statistics/Toggle");
        Assert.Equal(UserConsentState.ConsentDenied, TrackingPermission.UserConsent);
        // A second tap gives the consent again, so the toggle works both ways.
        _host.Tap("Statistics/Toggle");
        Assert.True(DataConsent.HasGivenConsent);
    }
}
