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

/// <summary>The sounds of the interface, with the names of their sound groups.</summary>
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

/// <summary>Says whether the 3D view behind a screen is drawn. Popups leave it as it is.</summary>
public enum GameCameraRenderingPreference
{
    None,
    Enabled,
    Disabled,
}

/// <summary>The base of all screens of this game.</summary>
public abstract class ScreenBaseProject : ScreenBase, IClipEventListener
{
    private const float VolumeBehindMenus = 0.2f;

    private static readonly string[] GuiSoundNames = Enum.GetNames<GuiSounds>();

    /// <summary>Shared by all screens, so that two menus in a row don't dip the sound twice.</summary>
    private static SoundFacadeGroupSettings.VolumeMultiplier? _hushBehindMenus;

    public GameCameraRenderingPreference GameCameraRenderingPreference;

    /// <summary>The screen's name for statistics and developers.</summary>
    public string NameForAnalytics = "";

    /// <summary>In a wide window the screen stands in the column at the right, beside the track.</summary>
    public bool StandsAside;

    /// <summary>
    /// Says what the lesson about this screen will teach, as long as there is none. See <see cref="ScreenTempFtuePopup"/>.
    /// </summary>
    public string TempFtueTitle = "";
    public string TempFtueBody = "";

    private bool _hasShownTempFtuePopup;

    static ScreenBaseProject() => StaticState.OnReset(() => _hushBehindMenus = null);

    /// <summary>
    /// The screen's own controls and the back key do nothing, while the bars around it go on. That is so on the way out, and from
    /// <see cref="BlockInput"/> until the screen is shown again or unblocked.
    /// </summary>
    public bool IsInputBlocked
    {
        get => !Object.GetOrAdd<FadeGroup>().IsInteractable;
        private set => Object.GetOrAdd<FadeGroup>().IsInteractable = !value;
    }

    /// <summary>The clock of everything that moves by itself on the screen. See <see cref="ComicElement"/>.</summary>
    public ComicClock ComicClock { get; } = new();

    /// <summary>The screen plays an introduction before the player can use it.</summary>
    public bool IsIntroSequenceRunning { get; protected set; }

    protected string LogTag => $"[Screen:{Name}] ";

    /// <summary>False stops <see cref="ComicClock"/>.</summary>
    protected virtual bool IsComicRunning => true;

    /// <summary>
    /// What the device's back button does on this screen: the same as the screen's own way out. Null leaves it to the layers.
    /// </summary>
    protected virtual Action? BackAction => null;

    public static AudioSource? PlayGuiSound(GuiSounds sound, float delay = 0) =>
        Sounds.Play(GuiSoundNames[(int)sound], delay);

    public static void GoToTopLevelMenu() => ScreenFacade.Instance.ShowTopLevelMenu();

    public void BlockInput() => IsInputBlocked = true;

    public void UnblockInput() => IsInputBlocked = false;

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
        if (this is IRewardingPopup popup)
            CountersInFront.Request(true, popup);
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

    /// <summary>Lets clips on the screen begin a stage of <see cref="ComicClock"/>.</summary>
    void IClipEventListener.OnClipEvent(string name)
    {
        if (Enum.TryParse<ComicMotionStage>(name, out var stage))
            ComicClock.Begin(stage);
    }

    protected override void OnExitScreen()
    {
        base.OnExitScreen();
        ComicClock.Begin(ComicMotionStage.Out);
        BlockInput();
        IsIntroSequenceRunning = false;
    }

    protected override void OnScreenSoftExitComplete()
    {
        base.OnScreenSoftExitComplete();
        if (this is IRewardingPopup popup)
            CountersInFront.Request(false, popup);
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

    private static void ShowTrackBehind(bool isShown)
    {
        if (GameCameraManager.Instance.OrNone() is { } cameras)
            cameras.RenderingEnabled = isShown;
        if (isShown)
        {
            Sounds.RemoveVolumeMultiplier(SoundFacade.Group.SfxGame, _hushBehindMenus);
            _hushBehindMenus = null;
        }
        else
        {
            _hushBehindMenus ??= Sounds.AddVolumeMultiplier(
                SoundFacade.Group.SfxGame,
                VolumeBehindMenus
            );
        }
    }
}

/// <summary>A screen of this game that can be found through its class.</summary>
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
