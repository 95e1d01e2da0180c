/*
 * Connects the sliders and the toggle to sound and haptics, and opens long texts in a reader
 * popup. Handlers are attached once at registration, while the current values are read afresh each
 * time the screen is shown. Changes take effect at once, so closing has nothing to apply.
 */
using OrvikEngine;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.App.Device;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Shell;

/// <summary>Volumes, vibration, and what there is to read about the game.</summary>
public sealed class ScreenSettings : ScreenClosablePopup<ScreenSettings>
{
    public Label? _txtVersion;
    public Slider? _sliderVolumeMusic;
    public Slider? _sliderVolumeSfx;
    public Toggle? _toggleVibrate;

    public void OnBtnTerms() => Read("BTN_TERMS", "TEXT_TERMS");

    public void OnBtnPrivacy() => Read("BTN_PRIVACY", "TEXT_PRIVACY");

    public void OnBtnCredits() => Read("CREDITS", "CREDITS_TEXT");

    protected override void OnRegisterScreen()
    {
        base.OnRegisterScreen();
        _sliderVolumeMusic!.Changed += value => SetVolume(SoundFacade.eGroup.MUSIC_MASTER, value);
        _sliderVolumeSfx!.Changed += value => SetVolume(SoundFacade.eGroup.SFX_MASTER, value);
        _toggleVibrate!.Changed += isOn =>
        {
            // The setting comes first, so that the sample vibration already falls under the new
            // choice.
            HapticManager.SetIsActive(isOn);
            HapticManager.DoVibrate();
        };
    }

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        _txtVersion!.Text = string.Format(Localise("UI.SETTINGS.VERSION"), Platform.Hosting.Application.Version);
        // Set silently, because the Changed handler would otherwise vibrate just from opening the
        // screen.
        _toggleVibrate!.SetSilently(HapticManager.IsActive);
        if (!SoundFacade._pExists)
            return;
        _sliderVolumeMusic!.SetSilently(SoundFacade._pInstance.GetVolumeLevel(SoundFacade.eGroup.MUSIC_MASTER));
        _sliderVolumeSfx!.SetSilently(SoundFacade._pInstance.GetVolumeLevel(SoundFacade.eGroup.SFX_MASTER));
    }

    private static void SetVolume(SoundFacade.eGroup group, float volume)
    {
        if (SoundFacade._pExists)
            SoundFacade._pInstance.SetVolumeLevel(group, volume);
    }

    /// <summary>The text takes the place of the settings.</summary>
    private void Read(string titleKey, string textKey)
    {
        // Checked before anything closes: without a reader the settings stay open.
        if (ScreenWallOfTextPopup._pInstance.OrNone() is not { } reader)
            return;
        // Only starts the exit clip; the settings leave later, from OnUpdate, while the reader is
        // already being shown.
        OnBtnBack();
        reader.SetText(Localise(titleKey).ToUpperInvariant(), Localise(textKey));
        Facades<ScreenFacade>.Instance.ShowPopupOverlay(reader);
    }
}
