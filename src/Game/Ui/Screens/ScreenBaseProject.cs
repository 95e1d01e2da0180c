using Quennarvolt.Game.App;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Platform.Audio;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Screens;

/// <summary>Sounds of the interface; the names are those of their sound groups.</summary>
public enum GuiSounds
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
public enum GameCameraRenderingPreference
{
    None,
    Enabled,
    Disabled,
}

/// <summary>What all screens of this game have in common.</summary>
public abstract class ScreenBaseProject : ScreenBase
{
    private const float VolumeBehindMenus = 0.2f;

    private static readonly string[] GuiSoundNames = Enum.GetNames<GuiSounds>();

    /// <summary>One for all screens, so that two menus in a row don't dip the sound twice.</summary>
    private static SoundFacadeGroupSettings.VolumeMultiplier? _gameSfxVolumeMultiplierForWhenCameraRenderingDisabled;

    public GameCameraRenderingPreference GameCameraRenderingPreference;

    static ScreenBaseProject() => StaticState.OnReset(() => _gameSfxVolumeMultiplierForWhenCameraRenderingDisabled = null);

    public string NameForAnalytics { get; set; } = "";

    /// <summary>Buttons of the screen do nothing until it is shown again or unblocked.</summary>
    public bool IsInputBlocked { get; private set; }

    protected string LogTag => $"[Screen:{Name}] ";

    /// <summary>What the back button of the device does here: the same as the screen's own way out. None leaves it to the layers.</summary>
    protected virtual Action? BackAction => null;

    public static AudioSource? PlayGuiSound(GuiSounds sound, float delay = 0) =>
        SoundFacade.Exists ? SoundFacade.Instance.PlayOneShotSFX(GuiSoundNames[(int)sound], delay) : null;

    /// <summary>To the hub, or within the printer room to its screen. No way leads back from there.</summary>
    public static void GoToTopLevelMenu()
    {
        bool isInPrinterRoom = ControllerGameMode.Current == ControllerGameMode.GameMode.PrinterRoom;
        Facades<ScreenFacade>.Instance.ShowScreen(isInPrinterRoom ? "ScreenPrinterRoom" : nameof(ScreenMainUI), doClearHistory: true);
    }

    public void BlockInput() => IsInputBlocked = true;

    public void UnblockInput() => IsInputBlocked = false;

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        if (GameCameraRenderingPreference != GameCameraRenderingPreference.None)
            ShowTrackBehind(GameCameraRenderingPreference == GameCameraRenderingPreference.Enabled);
        UnblockInput();
    }

    protected override void OnDeviceBackButtonPressed(ref bool isHandled)
    {
        if (isHandled || BackAction is not { } goBack)
            return;
        isHandled = true;
        if (IsInputBlocked)
            return;
        PlayGuiSound(GuiSounds.GUI_BACK);
        goBack();
    }

    private static void ShowTrackBehind(bool isShown)
    {
        if (GameCameraManager.Instance.OrNone() is { } cameras)
            cameras.RenderingEnabled = isShown;
        if (!SoundFacade.Exists)
            return;
        var sound = SoundFacade.Instance;
        if (isShown)
        {
            sound.RemoveVolumeMultiplier(SoundFacade.Group.SfxGame, _gameSfxVolumeMultiplierForWhenCameraRenderingDisabled);
            _gameSfxVolumeMultiplierForWhenCameraRenderingDisabled = null;
        }
        else
        {
            _gameSfxVolumeMultiplierForWhenCameraRenderingDisabled ??= sound.AddVolumeMultiplier(
                SoundFacade.Group.SfxGame,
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

    public static T? Instance => _instance.OrNone();

    protected override void OnRegisterScreen()
    {
        base.OnRegisterScreen();
        _instance = (T)this;
    }
}
