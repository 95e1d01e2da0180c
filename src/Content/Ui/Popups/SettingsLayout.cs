using Quennarvolt.Game.Ui.Shell;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Content.Ui.Shell;

internal static class SettingsLayout
{
    private const float RowHeight = 74;

    public static void Build(InterfaceRect page, ScreenSettings screen)
    {
        var popup = page.FittedPopup("UI.SETTINGS.TITLE", 620, screen.OnBtnBack);
        BuildControls(popup.Panel("Controls", Place.Sized(0, 0), Styles.Panel), screen);

        var reading = popup.ButtonRow(64);
        reading.TextButton("Terms", Place.Sized(256, 64), ButtonLook.Secondary, "BTN_TERMS", screen.OnBtnTerms);
        reading.TextButton("Privacy", Place.Sized(256, 64), ButtonLook.Secondary, "BTN_PRIVACY", screen.OnBtnPrivacy);

        var publisher = popup.ButtonRow(64);
        publisher.TextButton("Credits", Place.Sized(256, 64), ButtonLook.Light, "CREDITS", screen.OnBtnCredits);
        screen._btnFacebook = publisher.IconButton("Facebook", Place.Sized(72, 64), ButtonLook.Light, "facebook", screen.OnBtnFacebook);
        screen._btnTwitter = publisher.IconButton("Twitter", Place.Sized(72, 64), ButtonLook.Light, "twitter", screen.OnBtnTwitter);
        screen._btnYoutube = publisher.IconButton("YouTube", Place.Sized(72, 64), ButtonLook.Light, "youtube", screen.OnBtnYoutube);

        var developers = popup.ButtonRow(64);
        developers.IconButton("Weapons", Place.Sized(72, 64), ButtonLook.Light, "flask", screen.OnBtnWeaponRnD);
        screen._gameObjectWeaponRnD = developers.Object;

        screen._txtVersion = popup.Label("Version", Place.Sized(0, 20), "", TextStyles.Caption, align: 0.5f);
        screen._txtVersion.Color = Pal.Mute;
    }

    private static void BuildControls(InterfaceRect panel, ScreenSettings screen)
    {
        panel.Line(Axis.Vertical, 0, new Padding(0, 0, 8, 8)).FillsWidth = true;
        screen._sliderVolumeMusic = panel.Row("Music", "music", "UI.SETTINGS.MUSIC", RowHeight).Slider("Slider", ControlPlace(250));
        screen._sliderVolumeMusic.Changed += screen.OnSliderVolumeMusic;
        screen._sliderVolumeSfx = panel.Row("Sound", "volume-high", "UI.SETTINGS.SOUND", RowHeight).Slider("Slider", ControlPlace(250));
        screen._sliderVolumeSfx.Changed += screen.OnSliderVolumeSfx;
        var vibration = panel.Row("Vibration", "vibrate", "UI.SETTINGS.VIBRATION", RowHeight);
        screen._gameObjectVibration = vibration.Object;
        (screen._gameObjectVibrateOn, screen._gameObjectVibrateOff) = vibration.SwitchButton("Switch", ControlPlace(80), screen.OnBtnVibrate);
    }

    private static Place ControlPlace(float width) => Place.TopRight(20, (RowHeight - 54) / 2, width, 54);
}
