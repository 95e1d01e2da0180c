using OrvikEngine;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.App.Device;
using Quennarvolt.Game.Services.Online;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Shell;

/// <summary>Volumes, vibration, and what there is to read about the game.</summary>
public sealed class ScreenSettings : ScreenClosablePopup<ScreenSettings>
{
    private const string WEAPONS_SCENE = "WeaponsRnD";

    public Label _txtVersion = null!;
    public Slider _sliderVolumeMusic = null!;
    public Slider _sliderVolumeSfx = null!;

    /// <summary>Shows only on devices that can vibrate.</summary>
    public SceneObject _gameObjectVibration = null!;
    public SceneObject _gameObjectVibrateOn = null!;
    public SceneObject _gameObjectVibrateOff = null!;

    /// <summary>Shows only in builds that have the developers' weapons scene.</summary>
    public SceneObject _gameObjectWeaponRnD = null!;

    /// <summary>Each shows only if the publisher has such a page.</summary>
    public Button _btnFacebook = null!;
    public Button _btnTwitter = null!;
    public Button _btnYoutube = null!;

    private static PublisherPages Pages => PublisherPages._pInstance;

    public void UpdateVibrate()
    {
        _gameObjectVibrateOn.SetActiveIfChanged(HapticManager.IsActive);
        _gameObjectVibrateOff.SetActiveIfChanged(!HapticManager.IsActive);
    }

    public void OnSliderVolumeMusic(float value) => SetVolume(SoundFacade.eGroup.MUSIC_MASTER, value);

    public void OnSliderVolumeSfx(float value) => SetVolume(SoundFacade.eGroup.SFX_MASTER, value);

    public void OnBtnVibrate()
    {
        if (_pIsLeaving)
            return;
        HapticManager.ToggleVibrate();
        HapticManager.DoVibrate();
    }

    public void OnBtnWeaponRnD()
    {
        if (!_pIsLeaving && ScreenHelper.ShowLoadingScreenAndLoadScene(WEAPONS_SCENE))
            EndFlow();
    }

    public void OnBtnFacebook() => Open(Pages._pFacebook);

    public void OnBtnTwitter() => Open(Pages._pTwitter);

    public void OnBtnYoutube() => Open(Pages._pYoutubeChannel + "?sub_confirmation=1");

    public void OnBtnTerms()
    {
        if (!_pIsLeaving && !Pages.OpenTerms())
            Read("BTN_TERMS", "TEXT_TERMS");
    }

    public void OnBtnPrivacy()
    {
        if (!_pIsLeaving && !Pages.OpenPrivacy())
            Read("BTN_PRIVACY", "TEXT_PRIVACY");
    }

    public void OnBtnCredits() => Read("CREDITS", "CREDITS_TEXT");

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        _txtVersion.Text = string.Format(Localise("UI.SETTINGS.VERSION"), Application.Version);
        _gameObjectVibration.SetActive(Vibration.IsSupported);
        _gameObjectWeaponRnD.SetActive(Scenes.CanLoad(WEAPONS_SCENE));
        _btnFacebook.Object.SetActive(Pages._pFacebook.Length > 0);
        _btnTwitter.Object.SetActive(Pages._pTwitter.Length > 0);
        _btnYoutube.Object.SetActive(Pages._pYoutubeChannel.Length > 0);
        UpdateVibrate();
        if (!SoundFacade._pExists)
            return;
        _sliderVolumeMusic.SetSilently(SoundFacade._pInstance.GetVolumeLevel(SoundFacade.eGroup.MUSIC_MASTER));
        _sliderVolumeSfx.SetSilently(SoundFacade._pInstance.GetVolumeLevel(SoundFacade.eGroup.SFX_MASTER));
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        UpdateVibrate();
    }

    private void SetVolume(SoundFacade.eGroup group, float volume)
    {
        if (!_pIsLeaving && SoundFacade._pExists)
            SoundFacade._pInstance.SetVolumeLevel(group, volume);
    }

    private void Open(string page)
    {
        if (!_pIsLeaving)
            Application.OpenPage(page);
    }

    /// <summary>The text takes the place of the settings.</summary>
    private void Read(string titleKey, string textKey)
    {
        if (ScreenWallOfTextPopup._pInstance.OrNone() is not { _pIsShowing: false } reader)
            return;
        OnBtnBack();
        reader.SetLocalisedText(titleKey, textKey);
        ShowPopupOverlay(reader);
    }
}
