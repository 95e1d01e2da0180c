/*
 * Builds the settings popup from top to bottom: a panel of controls, then rows of buttons for
 * legal texts, credits, purchases, tools and the version. Most controls report to handlers of the
 * screen, which also receives those it must reach later. Full screen and picture quality bypass it
 * and write straight to the device settings. The order of the calls is the order of the rows.
 */
using Quennarvolt.Game.App.Device;
using Quennarvolt.Game.Services.Purchases;
using Quennarvolt.Game.Ui.Popups;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Ui.Popups;

internal static class SettingsLayout
{
    private const float RowHeight = 74;

    public static void Build(InterfaceRect page, ScreenSettings screen)
    {
        var popup = page.FittedPopup("UI.SETTINGS.TITLE", 620, screen.OnBackButton);
        BuildControls(popup.Panel("Controls", Place.Sized(0, 0), Styles.Panel), screen);

        var reading = popup.ButtonRow(64);
        reading.TextButton("Terms", Place.Sized(256, 64), ButtonLook.Secondary, "BTN_TERMS", screen.OnTermsButton);
        reading.TextButton("Privacy", Place.Sized(256, 64), ButtonLook.Secondary, "BTN_PRIVACY", screen.OnPrivacyButton);

        var publisher = popup.ButtonRow(64);
        var credits = publisher.TextButton("Credits", Place.Sized(256, 64), ButtonLook.Light, "CREDITS", screen.OnCreditsButton);
        // The credits can be tapped while the settings close.
        credits.Object.GetOrAdd<FadeGroup>().IgnoresGroupsAround = true;
        screen.FacebookButton = publisher.IconButton(
            "Facebook",
            Place.Sized(72, 64),
            ButtonLook.Light,
            "facebook",
            screen.OnFacebookButton
        );
        screen.TwitterButton = publisher.IconButton("Twitter", Place.Sized(72, 64), ButtonLook.Light, "twitter", screen.OnTwitterButton);
        screen.YoutubeButton = publisher.IconButton("YouTube", Place.Sized(72, 64), ButtonLook.Light, "youtube", screen.OnYoutubeButton);

        // Asked once, while the popup is built: where purchases can't be restored, the row is
        // never made and leaves no empty one behind.
        if (ShopPurchases.CanRestore)
            AddRestore(popup.ButtonRow(64));

        var developers = popup.ButtonRow(64);
        developers.TextButton("Weapons", Place.Sized(320, 64), ButtonLook.Light, "", screen.OnWeaponRnDButton, "flask").Label.Text =
            "SHOOTING RANGE";
        // The screen gets the whole row, not just the button in it, so that switching this object
        // affects both.
        screen.WeaponRnD = developers.Object;

        var program = popup.ButtonRow(64);
        program.TextButton("Keys", Place.Sized(256, 64), ButtonLook.Secondary, "UI.SETTINGS.KEYS", screen.OnKeysButton);
        program.TextButton("Quit", Place.Sized(256, 64), ButtonLook.Light, "UI.SETTINGS.QUIT", screen.OnQuitButton);

        var news = popup
            .ButtonRow(52)
            .TextButton("Version", Place.Sized(320, 52), ButtonLook.Light, "", screen.OnVersionButton, "text-box");
        screen.VersionText = news.Label;
    }

    private static void BuildControls(InterfaceRect panel, ScreenSettings screen)
    {
        panel.Line(Axis.Vertical, 0, new Padding(0, 0, 8, 8)).FillsWidth = true;
        screen.MusicSlider = panel.Row("Music", "music", "UI.SETTINGS.MUSIC", RowHeight).Slider("Slider", ControlPlace(250));
        screen.MusicSlider.Role = FocusRole.Goal;
        // Subscribed only after the slider exists and is stored, so the handler can already find
        // it in the screen.
        screen.MusicSlider.Changed += screen.OnMusicSlider;
        screen.SoundSlider = panel.Row("Sound", "volume-high", "UI.SETTINGS.SOUND", RowHeight).Slider("Slider", ControlPlace(250));
        screen.SoundSlider.Changed += screen.OnSoundSlider;
        screen.Languages = panel
            .Row("Language", "translate", "UI.SETTINGS.LANGUAGE", RowHeight)
            .Element<DrawnElement>("Languages", ControlPlace(250));
        // The element has no content of its own: this callback draws the languages into the full
        // room of the control.
        screen.Languages.Draw = static room => room.Languages(Place.Fill());
        panel.Row("Quality", "image-filter-hdr", "UI.SETTINGS.QUALITY", RowHeight);
        // The four levels are too wide for the control's place in a row, so they get an element of
        // their own below the label. The tabs keep 62 - 12 = 50 of its height.
        AddLevels(panel.Element("Levels", Place.Sized(0, 62)));
        var fullScreen = panel.Row("Full screen", "fullscreen", "UI.SETTINGS.FULL_SCREEN", RowHeight);
        // The key cap stands left of the toggle: the toggle takes 20 + 80 = 100 from the right
        // edge, and 112 leaves a gap of 12. (74 - 32) / 2 = 21 centres it in the row.
        fullScreen.Key(Place.TopRight(112, (RowHeight - 32) / 2, 60, 32), "UI.KEY_FULL_SCREEN");
        screen.FullScreenToggle = fullScreen.Toggle("Toggle", ControlPlace(80));
        screen.FullScreenToggle.Row = fullScreen;
        // Writes the window state directly and needs nothing from the screen, hence the static
        // lambda.
        screen.FullScreenToggle.Changed += static isOn => Screen.IsFull = isOn;
        var vibration = panel.Row("Vibration", "vibrate", "UI.SETTINGS.VIBRATION", RowHeight);
        // The row as a whole goes to the screen, along with the switch's on and off parts.
        screen.VibrationRow = vibration.Object;
        (screen.VibrationOn, screen.VibrationOff) = vibration.SwitchButton("Switch", ControlPlace(80), screen.OnVibrateButton);
        var statistics = panel.Row("Statistics", "chart-bar", "UI.SETTINGS.STATISTICS", RowHeight);
        screen.StatisticsToggle = statistics.Toggle("Toggle", ControlPlace(80));
        screen.StatisticsToggle.Row = statistics;
        screen.StatisticsToggle.Changed += screen.OnStatisticsToggle;
    }

    /// <summary>Adds a button that is off, once pressed, until the shop has answered.</summary>
    private static void AddRestore(InterfaceRect row)
    {
        var restore = row.TextButton("Restore purchases", Place.Sized(528, 64), ButtonLook.Secondary, "UI.SETTINGS.RESTORE");
        restore.Clicked += () =>
        {
            // Switched off before the request starts. If the answer came during the call itself,
            // the reverse order would switch the button off last and leave it so.
            restore.IsInteractable = false;
            ShopPurchases.Restore(onAnswer: () => restore.IsInteractable = true);
        };
    }

    private static void AddLevels(InterfaceRect row)
    {
        // Must keep the order of the tab texts below, as a tab's index picks the level. Null
        // stands for the automatic choice: the first tab stores null, the third, index 2, stores
        // Medium.
        Fidelity?[] levels = [null, Fidelity.Low, Fidelity.Medium, Fidelity.High];
        var tabs = row.Tabs(
            "Tabs",
            Place.Fill(20, 0, 20, 12),
            "UI.SETTINGS.AUTOMATIC",
            "UI.SETTINGS.LOW",
            "UI.SETTINGS.MEDIUM",
            "UI.SETTINGS.HIGH"
        );
        // Set before the handler is attached, so that showing the stored choice doesn't write it
        // back. A null choice is found at index 0.
        tabs.Current = Array.IndexOf(levels, ChosenFidelity.PlayersChoice);
        tabs.Changed += index => ChosenFidelity.PlayersChoice = levels[index];
    }

    /// <summary>
    /// Place at the right end of a row, 20 from its edge. (74 - 54) / 2 = 10 above and below
    /// centres a control 54 high.
    /// </summary>
    private static Place ControlPlace(float width) => Place.TopRight(20, (RowHeight - 54) / 2, width, 54);
}
