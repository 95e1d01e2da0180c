using OrvikEngine;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Platform.Audio;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Screens;

/// <summary>Sounds of the interface; the names are those of their sound groups.</summary>
public enum eGuiSounds
{
    GUI_FORWARD,
    GUI_BACK,
    GUI_CONFIRM,
    GUI_DECLINE,
    GUI_COLLECTLOOT,
    GUI_EARNCOIN,
    GUI_EARNPART,
    GUI_EARNGEM,
}

/// <summary>Whether the 3D view behind a screen is drawn. Popups leave it as it is.</summary>
public enum eGameCameraRenderingPreference
{
    NONE,
    ENABLED,
    DISABLED,
}

/// <summary>What all screens of this game have in common.</summary>
public abstract class ScreenBaseProject : ScreenBase
{
    private const float VolumeBehindMenus = 0.2f;

    private static readonly string[] GuiSoundNames = Enum.GetNames<eGuiSounds>();

    /// <summary>One for all screens, so that two menus in a row don't dip the sound twice.</summary>
    private static SoundFacadeGroupSettings.VolumeMultiplier? _gameSfxVolumeMultiplierForWhenCameraRenderingDisabled;

    public eGameCameraRenderingPreference _gameCameraRenderingPreference;

    static ScreenBaseProject() => StaticState.OnReset(() => _gameSfxVolumeMultiplierForWhenCameraRenderingDisabled = null);

    public string _pNameForAnalytics { get; set; } = "";

    /// <summary>Buttons of the screen do nothing until it is shown again or unblocked.</summary>
    public bool _pIsInputBlocked { get; private set; }

    protected string _pLogTag => $"[Screen:{Name}] ";

    /// <summary>What the back button of the device does here: the same as the screen's own way out. None leaves it to the layers.</summary>
    protected virtual Action? BackAction => null;

    public static AudioSource? PlayGuiSound(eGuiSounds sound, float delay = 0) =>
        SoundFacade._pExists ? SoundFacade._pInstance.PlayOneShotSFX(GuiSoundNames[(int)sound], delay) : null;

    /// <summary>To the hub, or within the printer room to its screen. No way leads back from there.</summary>
    public static void GoToTopLevelMenu()
    {
        bool isInPrinterRoom = ControllerGameMode._pGameMode == ControllerGameMode.eGameMode.PRINTER_ROOM;
        if (!isInPrinterRoom)
            ScreenLayerNavigationPanel._pInstance.OrNone()?.SetActiveTab(ScreenLayerNavigationPanel.eActiveTab.HOME);
        Facades<ScreenFacade>.Instance.ShowScreen(isInPrinterRoom ? "ScreenPrinterRoom" : nameof(ScreenMainUI), doClearHistory: true);
    }

    public void BlockInput() => _pIsInputBlocked = true;

    public void UnblockInput() => _pIsInputBlocked = false;

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        if (_gameCameraRenderingPreference != eGameCameraRenderingPreference.NONE)
            ShowTrackBehind(_gameCameraRenderingPreference == eGameCameraRenderingPreference.ENABLED);
        UnblockInput();
    }

    protected override void OnDeviceBackButtonPressed(ref bool isHandled)
    {
        if (isHandled || BackAction is not { } goBack)
            return;
        isHandled = true;
        if (_pIsInputBlocked)
            return;
        PlayGuiSound(eGuiSounds.GUI_BACK);
        goBack();
    }

    private static void ShowTrackBehind(bool isShown)
    {
        if (GameCameraManager._pInstance.OrNone() is { } cameras)
            cameras._pRenderingEnabled = isShown;
        if (!SoundFacade._pExists)
            return;
        var sound = SoundFacade._pInstance;
        if (isShown)
        {
            sound.RemoveVolumeMultiplier(SoundFacade.eGroup.SFX_GAME, _gameSfxVolumeMultiplierForWhenCameraRenderingDisabled);
            _gameSfxVolumeMultiplierForWhenCameraRenderingDisabled = null;
        }
        else
        {
            _gameSfxVolumeMultiplierForWhenCameraRenderingDisabled ??= sound.AddVolumeMultiplier(
                SoundFacade.eGroup.SFX_GAME,
                VolumeBehindMenus
            );
        }
    }
}

/// <summary>A screen of this game that everybody finds through its class.</summary>
public abstract class ScreenBaseProject<T> : ScreenBaseProject
    where T : ScreenBaseProject<T>
{
    private static T? _instance;

    static ScreenBaseProject() => StaticState.OnReset(() => _instance = null);

    public static T? _pInstance => _instance.OrNone();

    protected override void OnRegisterScreen()
    {
        base.OnRegisterScreen();
        _instance = (T)this;
    }
}
