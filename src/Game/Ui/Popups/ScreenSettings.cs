/*
 * Shows the current settings when the popup opens and passes each change straight to the system
 * that owns it, such as sound, haptics or consent, without keeping a copy. Vibration and full
 * screen are read again in each frame, so changes made elsewhere appear while the popup is open.
 * Buttons that lead to another popup go through GoTo, which closes the settings first and can
 * bring them back afterwards. Long texts take the same way through Read, once the reader is known
 * to be free.
 */
using Quennarvolt.Game.App;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.App.Device;
using Quennarvolt.Game.App.Online;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Ui.Popups;

/// <summary>Volumes, vibration, statistics, and texts about the game.</summary>
public sealed class ScreenSettings : ScreenClosablePopup<ScreenSettings>
{
    public Label VersionText = null!;
    public Slider MusicSlider = null!;
    public Slider SoundSlider = null!;

    /// <summary>Drawn each time, because texts that arrive later may bring another language.</summary>
    public DrawnElement Languages = null!;

    public Toggle FullScreenToggle = null!;
    public Toggle StatisticsToggle = null!;

    /// <summary>Shown on devices that can vibrate.</summary>
    public SceneObject VibrationRow = null!;
    public SceneObject VibrationOn = null!;
    public SceneObject VibrationOff = null!;

    /// <summary>Shown in builds that have the developers' weapons scene.</summary>
    public SceneObject WeaponRnD = null!;

    /// <summary>Shown only if the publisher has a page on that network.</summary>
    public Button FacebookButton = null!;
    public Button TwitterButton = null!;
    public Button YoutubeButton = null!;

    public enum SocialNetwork
    {
        Facebook,
        Twitter,
        Youtube,
    }

    /// <summary>The player has opened the publisher's page on that social network.</summary>
    public static event Action<SocialNetwork>? NetworkOpened;

    private static PublisherPages Pages => PublisherPages.Instance;

    /// <summary>
    /// Runs in each frame as well as on opening, which is why OnVibrateButton needn't refresh the
    /// two objects itself.
    /// </summary>
    public void UpdateVibrate()
    {
        VibrationOn.SetActiveIfChanged(Haptics.IsActive);
        VibrationOff.SetActiveIfChanged(!Haptics.IsActive);
    }

    public void OnMusicSlider(float value) => SetVolume(SoundSystem.Group.MusicMaster, value);

    public void OnSoundSlider(float value) => SetVolume(SoundSystem.Group.SfxMaster, value);

    public void OnVibrateButton()
    {
        // The toggle comes first, so the vibration that follows is requested under the new
        // setting.
        Haptics.ToggleVibrate();
        Haptics.DoVibrate();
    }

    public void OnStatisticsToggle(bool isOn)
    {
        // Writes to the same consent that the splash screen asks for, so switching this off counts
        // as a refusal there too.
        if (isOn)
            DataConsent.GiveConsent();
        else
            DataConsent.RefuseConsent();
    }

    public void OnWeaponRnDButton()
    {
        // If the scene change is turned down, the settings stay open.
        if (SceneChanges.ShowLoadingScreenAndLoadScene(SceneNames.ShootingRange))
            EndFlow();
    }

    public void OnFacebookButton() => Visit(SocialNetwork.Facebook, Pages.Facebook);

    public void OnTwitterButton() => Visit(SocialNetwork.Twitter, Pages.Twitter);

    /// <summary>
    /// The suffix starts a query, so YoutubeChannel has to be an address without one.
    /// </summary>
    public void OnYoutubeButton() => Visit(SocialNetwork.Youtube, Pages.YoutubeChannel + "?sub_confirmation=1");

    public void OnTermsButton()
    {
        // The text from the game's own table is the fallback for when no page could be opened.
        if (!Pages.OpenTerms())
            Read("BTN_TERMS", "TEXT_TERMS");
    }

    public void OnPrivacyButton()
    {
        if (!Pages.OpenPrivacy())
            Read("BTN_PRIVACY", "TEXT_PRIVACY");
    }

    public void OnCreditsButton() => Read("CREDITS", "CREDITS_TEXT");

    public void OnVersionButton() => GoTo(ScreenUpdateLog.Instance, comesBack: true);

    public void OnKeysButton() => GoTo(ScreenKeys.Instance, comesBack: true);

    /// <summary>A full screen has no cross at its corner.</summary>
    public void OnQuitButton() => ScreenMessagePopup.ShowYesNoPopup(Localise("UI.SETTINGS.MAY_QUIT"), Application.Quit);

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        VersionText.Text = string.Format(Localise("UI.SETTINGS.VERSION"), Application.Version);
        VibrationRow.SetActive(Vibration.IsSupported);
        WeaponRnD.SetActive(Scenes.CanLoad(SceneNames.ShootingRange));
        // An empty address hides its button, so Visit isn't reached from it with an empty page.
        FacebookButton.Object.SetActive(Pages.Facebook.Length > 0);
        TwitterButton.Object.SetActive(Pages.Twitter.Length > 0);
        YoutubeButton.Object.SetActive(Pages.YoutubeChannel.Length > 0);
        Languages.Redraw();
        UpdateVibrate();
        UpdateFullScreen();
        StatisticsToggle.IsOn = DataConsent.HasGivenConsent;
        // Only the sliders depend on the sound system. Anything added below this return is skipped
        // when there is none, so other rows belong above it.
        if (!SoundSystem.Exists)
            return;
        // Set silently, so that showing the stored level isn't taken for a move by the player and
        // written back through OnMusicSlider.
        MusicSlider.SetSilently(SoundSystem.Instance.GetVolumeLevel(SoundSystem.Group.MusicMaster));
        SoundSlider.SetSilently(SoundSystem.Instance.GetVolumeLevel(SoundSystem.Group.SfxMaster));
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        UpdateVibrate();
        UpdateFullScreen();
    }

    /// <summary>Follows the window in each frame, because a key switches the full screen, too.</summary>
    private void UpdateFullScreen() => FullScreenToggle.IsOn = Screen.IsFull;

    private static void Visit(SocialNetwork network, string page)
    {
        // Listeners hear of the visit before the page opens and the player's attention leaves the
        // game.
        NetworkOpened.Raise(network);
        Application.OpenPage(page);
    }

    private void SetVolume(SoundSystem.Group group, float volume)
    {
        if (SoundSystem.Exists)
            SoundSystem.Instance.SetVolumeLevel(group, volume);
    }

    /// <param name="comesBack">Whether the settings are there again afterwards.</param>
    private void GoTo(ScreenBase? popup, bool comesBack = false)
    {
        // The settings end their own flow before the next popup is shown. With comesBack, the end
        // of that popup shows this screen again; otherwise the callback is null and the settings
        // stay closed.
        EndFlow();
        ShowPopupOverlay(popup, onPopupOverlayEnd: comesBack ? () => ShowPopupOverlay(this) : null);
    }

    /// <summary>Closes the settings and shows a text.</summary>
    private void Read(string titleKey, string textKey)
    {
        // Fails for a missing reader as well as for one that is already showing. Nothing has been
        // closed by then, so the settings remain and a text being read isn't replaced.
        if (ScreenWallOfTextPopup.Instance is not { IsShowing: false } reader)
            return;
        // The text has to be in place before GoTo opens the reader, whose OnShowScreen resets only
        // the delay and the scroll position.
        reader.SetLocalisedText(titleKey, textKey);
        GoTo(reader);
    }
}
