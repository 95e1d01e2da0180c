/*
 * Builds the settings popup: a panel with two sliders and a toggle, below it three buttons, and a
 * version line at the foot. The controls and the version label go into the screen's fields without
 * a value, while the buttons only need its handlers.
 */
using Quennarvolt.Game.Ui.Shell;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Content.Ui.Shell;

internal static class SettingsLayout
{
    private const float Width = 620;
    private const float RowHeight = 74;

    public static void Build(InterfaceRect page, ScreenSettings screen)
    {
        var popup = page.Popup("UI.SETTINGS.TITLE", Width, 570, screen.OnBtnBack);
        // Three rows of 74 and the line's two paddings of 8 make 238, so another row needs a
        // larger factor here and at the buttons. The panel ends at 56 + 238 = 294, and the buttons
        // start at 318.
        var panel = popup.Panel("Controls", Place.Top(RowHeight * 3 + 16, 56, 30, 30), Styles.Panel);
        panel.Line(Axis.Vertical, 0, new Padding(0, 0, 8, 8));
        screen._sliderVolumeMusic = panel.Row("Music", "music", "UI.SETTINGS.MUSIC", RowHeight).Slider("Slider", ControlPlace(250));
        screen._sliderVolumeSfx = panel.Row("Sound", "volume-high", "UI.SETTINGS.SOUND", RowHeight).Slider("Slider", ControlPlace(250));
        screen._toggleVibrate = panel.Row("Vibration", "vibrate", "UI.SETTINGS.VIBRATION", RowHeight).Toggle("Toggle", ControlPlace(80));

        var buttons = popup.Element("Buttons", Place.Top(240, RowHeight * 3 + 96, 60, 60));
        buttons.TextButton("Terms", Place.At(0, 0, 240, 64), ButtonLook.Secondary, "BTN_TERMS", screen.OnBtnTerms);
        buttons.TextButton("Privacy", Place.TopRight(0, 0, 240, 64), ButtonLook.Secondary, "BTN_PRIVACY", screen.OnBtnPrivacy);
        buttons.TextButton("Credits", Place.TopCentre(86, 300, 64), ButtonLook.Primary, "CREDITS", screen.OnBtnCredits);
        screen._txtVersion = popup.Label("Version", Place.Bottom(26, 26), "", TextStyles.Caption, align: 0.5f);
        screen._txtVersion.Color = Pal.Mute;
    }

    /// <summary>
    /// Centres a control of height 44 in its row: (74 - 44) / 2 leaves 15 above and below.
    /// </summary>
    private static Place ControlPlace(float width) => Place.TopRight(20, (RowHeight - 44) / 2, width, 44);
}
