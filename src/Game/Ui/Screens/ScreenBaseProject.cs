using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Game.Ui.Comics;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Audio;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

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
public abstract class ScreenBaseProject : ScreenBase, IClipEventListener
{
    private const float VolumeBehindMenus = 0.2f;

    private static readonly string[] GuiSoundNames = Enum.GetNames<GuiSounds>();

    /// <summary>One for all screens, so that two menus in a row don't dip the sound twice.</summary>
    private static SoundFacadeGroupSettings.VolumeMultiplier? _gameSfxVolumeMultiplierForWhenCameraRenderingDisabled;

    public GameCameraRenderingPreference GameCameraRenderingPreference;

    /// <summary>What statistics and developers call it.</summary>
    public string NameForAnalytics = "";

    /// <summary>In a wide window it stands in the column at the right, and the track beside it.</summary>
    public bool StandsAside;

    /// <summary>What the lesson about it will teach, as long as there is none; see <see cref="ScreenTempFtuePopup"/>.</summary>
    public string TempFtueTitle = "";
    public string TempFtueBody = "";

    private bool _hasShownTempFtuePopup;

    static ScreenBaseProject() => StaticState.OnReset(() => _gameSfxVolumeMultiplierForWhenCameraRenderingDisabled = null);

    /// <summary>
    /// The controls and the back button do nothing: on the way out, and from <see cref="BlockInput"/> until the screen is shown
    /// again or unblocked.
    /// </summary>
    public bool IsInputBlocked
    {
        get => !Object.GetOrAdd<FadeGroup>().IsInteractable;
        private set => Object.GetOrAdd<FadeGroup>().IsInteractable = !value;
    }

    /// <summary>Of everything on it that moves by itself; see <see cref="ComicElement"/>.</summary>
    public ComicClock ComicClock { get; } = new();

    /// <summary>It shows something first. What it is there for comes after that.</summary>
    public bool IsIntroSequenceRunning { get; protected set; }

    protected string LogTag => $"[Screen:{Name}] ";

    /// <summary>The clock of its parts goes on.</summary>
    protected virtual bool IsComicRunning => true;

    /// <summary>What the back button of the device does here: the same as the screen's own way out. None leaves it to the layers.</summary>
    protected virtual Action? BackAction => null;

    public static AudioSource? PlayGuiSound(GuiSounds sound, float delay = 0) =>
        Sounds.Play(GuiSoundNames[(int)sound], delay);

    public static void GoToTopLevelMenu() => Facades<ScreenFacade>.Instance.ShowTopLevelMenu();

    /// <summary>Also on the bars that the screen has brought along.</summary>
    public void BlockInput() => SetInputBlocked(true);

    public void UnblockInput() => SetInputBlocked(false);

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        if (GameCameraRenderingPreference != GameCameraRenderingPreference.None)
        {
            ShowTrackBehind(GameCameraRenderingPreference == GameCameraRenderingPreference.Enabled);
            SideColumn.IsUsed = StandsAside;
        }
        ComicClock.Begin(ComicMotionStage.In);
        UnblockInput();
    }

    protected override void OnScreenShowComplete()
    {
        base.OnScreenShowComplete();
        if (!ScreenTempFtuePopup.IsWanted || _hasShownTempFtuePopup || TempFtueTitle.Length == 0)
            return;
        _hasShownTempFtuePopup = true;
        ScreenTempFtuePopup.Show(TempFtueTitle, TempFtueBody);
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (IsComicRunning)
            ComicClock.Advance(Clock.UnscaledDelta);
    }

    /// <summary>A clip on the screen says what its parts do from then on.</summary>
    void IClipEventListener.OnClipEvent(string name)
    {
        if (Enum.TryParse<ComicMotionStage>(name, out var stage))
            ComicClock.Begin(stage);
    }

    /// <summary>Its bars may stay for the next screen.</summary>
    protected override void OnExitScreen()
    {
        base.OnExitScreen();
        ComicClock.Begin(ComicMotionStage.Out);
        IsInputBlocked = true;
        IsIntroSequenceRunning = false;
    }

    protected override void OnDeviceBackButtonPressed(ref bool isHandled)
    {
        if (isHandled || BackAction is not { } goBack)
            return;
        isHandled = true;
        if (IsInputBlocked)
        {
            Log.Info(LogTag + "Back does nothing now, as the input is blocked");
            return;
        }
        PlayGuiSound(GuiSounds.GUI_BACK);
        goBack();
    }

    private void SetInputBlocked(bool isBlocked) =>
        ForEachLayer(
            includeSelf: true,
            screen => ((ScreenBaseProject)screen).IsInputBlocked = isBlocked,
            layer => layer is ScreenBaseProject && ReferenceEquals(layer.ScreenFlow, ScreenFlow)
        );

    private static void ShowTrackBehind(bool isShown)
    {
        if (GameCameraManager.Instance.OrNone() is { } cameras)
            cameras.RenderingEnabled = isShown;
        if (isShown)
        {
            Sounds.RemoveVolumeMultiplier(SoundFacade.Group.SfxGame, _gameSfxVolumeMultiplierForWhenCameraRenderingDisabled);
            _gameSfxVolumeMultiplierForWhenCameraRenderingDisabled = null;
        }
        else
        {
            _gameSfxVolumeMultiplierForWhenCameraRenderingDisabled ??= Sounds.AddVolumeMultiplier(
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
    public static T? Instance => Facades<T>.Instance.OrNone();

    protected override void OnRegisterScreen()
    {
        base.OnRegisterScreen();
        Facades<T>.Register((T)this);
    }
}
