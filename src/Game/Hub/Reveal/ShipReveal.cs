using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.App.Device;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Hub.Moments;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Hub.Reveal;

/// <summary>
/// Shows a new ship on a platform over the track, from where it flies to its tube. The clock of this class moves the platform and the
/// page around it.
/// </summary>
public sealed class ShipReveal : OneOnDemand<ShipReveal>
{
    /// <summary>Seconds until the ship is complete.</summary>
    public const float Finished = 1.1f;

    /// <summary>Seconds until its name and values begin to appear.</summary>
    public const float Named = 1.5f;

    /// <summary>Seconds until the values count up, and the ship can start.</summary>
    public const float Ready = 2;

    /// <summary>Seconds after the launch at which the ship, having turned round on the spot, flies off.</summary>
    public const float TakesOff = 0.28f;

    /// <summary>How long the button says that the ship is on its way.</summary>
    public const float LaunchedSeconds = 1.5f;

    /// <summary>Seconds after the launch at which the ship has left the stage.</summary>
    private const float Gone = 1.65f;
    private const string LogTag = "ControllerShipReveal - ";
    private const float MusicCrossfade = 0.5f;

    private VolumeGroup.VolumeMultiplier? _musicVolumeMultiplier;
    private Stage _stage = Stage.Done;
    private bool _skipsScreen;

    /// <summary>Raised when the ship is up and can start.</summary>
    public event Action? ShipUp;

    /// <summary>Raised when the ship has flown off.</summary>
    public event Action? ShipGone;

    private enum Stage
    {
        SetUp,
        Reveal,
        WaitForPrompt,
        Exit,
        Done,
    }

    /// <summary>Whether the ship can be seen. It stays until its page has gone.</summary>
    public static bool IsOnStage => Exists && (Instance.IsActive || ScreenShipReveal.Instance is { IsShowing: true });

    /// <summary>The player went elsewhere while the hub still made room for the page.</summary>
    private static bool IsPageMissing =>
        ScreenShipReveal.Instance is { IsShowing: false } page && ScreenStack.Instance.MainScreenFlow.Transition.ScreenIn != page;

    public bool IsActive => _stage != Stage.Done;

    public bool IsLaunched => _stage is Stage.Exit or Stage.Done;

    public bool CanLaunch => _stage == Stage.WaitForPrompt;

    /// <summary>The ship that is shown, or was shown last.</summary>
    public Ship? Ship { get; private set; }

    /// <summary>Seconds since the reveal began or, if the ship was sent out, since then.</summary>
    public float Seconds { get; private set; }

    /// <summary>Seconds for which the ship was shown before it was sent out.</summary>
    public float SecondsShown { get; private set; }

    /// <summary>Chooses one of the ship's ways off the stage, from 0 up to 1.</summary>
    public float WayOut { get; private set; }

    /// <param name="skipShipRevealScreen">Whether the ship comes without its page, over any screen, and flies off by itself.</param>
    /// <returns>False while another ship is shown.</returns>
    public bool StartReveal(Ship ship, bool skipShipRevealScreen = false)
    {
        Log.Info($"{LogTag}Request to start reveal sequence for mergable item id: {ship.ItemId}");
        if (IsActive)
        {
            Log.Warning($"{LogTag}Sequence already running, cant start a new one till complete.");
            return false;
        }
        (Ship, Seconds, _skipsScreen) = (ship, 0, skipShipRevealScreen);
        SwitchTo(Stage.SetUp);
        HubMoments.RequestCalm(skipShipRevealScreen, this);
        MergeBoard.RequestPlainMerges(true, this);
        SwitchTo(Stage.Reveal);
        Log.Info($"{LogTag}Taking over camera control");
        _musicVolumeMultiplier = Sounds.AddVolumeMultiplier(SoundSystem.Group.MusicMaster, 0, MusicCrossfade);
        Sounds.Play(SoundGroups.ShipRevealMech);
        Sounds.Play(SoundGroups.ShipRevealUIFx);
        return true;
    }

    /// <summary>Sends the ship out, if it is ready.</summary>
    public void Continue()
    {
        if (!CanLaunch)
            return;
        SwitchTo(Stage.Exit);
        (SecondsShown, Seconds) = (Seconds, 0);
        WayOut = SharedRandom.Value;
    }

    /// <summary>Ends the reveal, also before its time.</summary>
    public void End()
    {
        if (!IsActive)
            return;
        SwitchTo(Stage.Done);
        HubMoments.RequestCalm(false, this);
        MergeBoard.RequestPlainMerges(false, this);
        Sounds.RemoveVolumeMultiplier(SoundSystem.Group.MusicMaster, _musicVolumeMultiplier, MusicCrossfade);
        _musicVolumeMultiplier = null;
    }

    protected override void OnUpdate()
    {
        if (IsActive && !_skipsScreen && IsPageMissing)
            End();
        if (!IsActive)
            return;
        float before = Seconds;
        Seconds += Clock.Delta;
        if (IsLaunched)
            Leave(before);
        else
            Present(before);
    }

    private void SwitchTo(Stage stage)
    {
        _stage = stage;
        Log.Info($"{LogTag}Changed To State: {stage}");
    }

    private bool Passes(float before, float moment) => before < moment && Seconds >= moment;

    private void Present(float before)
    {
        if (Passes(before, Finished))
            Haptics.DoHaptic(HapticType.MediumImpact);
        if (Passes(before, Named))
            Sounds.Play(SoundGroups.VoTeam(Ship!.Team));
        if (!Passes(before, Ready))
            return;
        SwitchTo(Stage.WaitForPrompt);
        if (_skipsScreen)
        {
            Continue();
            return;
        }
        Log.Info($"{LogTag}Waiting for user prompt to continue");
        ShipUp.Raise();
    }

    private void Leave(float before)
    {
        if (Passes(before, TakesOff))
            Sounds.Play(SoundGroups.ShipSpeedAway);
        if (Seconds < Gone)
            return;
        End();
        // A ship without its page doesn't keep the player from going where no track is.
        if (TrackRoads.Road.Exists() && MergeBoard.Instance is { } board)
            Array
                .Find(board.MergeSlots, slot => slot is { IsShown: true, IsAmongBest: true } && slot.MergeableObject == Ship)
                .OrNone()
                ?.LaunchForShow();
        Log.Info($"{LogTag}....Finished....");
        ShipGone.Raise();
    }
}
