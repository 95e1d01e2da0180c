/*
 * Switches camera objects on and off so that a track scene is shown by the right one. OnCreated
 * collects the cameras and derives a mode from the game mode; SwitchTo removes what the last mode
 * made and builds what the new one needs. In cinematic mode the director sets _pTarget, and
 * ShowTarget, run on each update and each new target, turns the target's way point into a track
 * section and cuts to a camera of it. Those cuts go through _pActiveCinematicModeCamera, which
 * switches the old camera off and remembers the new one for its section.
 */
using OrvikEngine;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Tracks.Cameras.Directing;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Timing;
using static Quennarvolt.Game.Races.ControllerGameMode;

namespace Quennarvolt.Game.Tracks.Cameras;

/// <summary>
/// Decides which camera shows a track scene. A race has one camera behind the player's ship. On the merge track the
/// director picks whom to watch, and the cameras along the track take turns.
/// </summary>
[CreationOrder(-80)]
public sealed class GameCameraManager : Component
{
    public enum EMode
    {
        /// <summary>
        /// Being first, this is also the value of _mode until SwitchTo succeeds.
        /// </summary>
        Cinematic,
        Race,
        TestTrackPreview,
    }

    private const string RESOURCE_PATH__RACE_CAM = "RaceCam";
    private const string RESOURCE_PATH__QTE_CAM = "QTECam";

    private static GameCameraManager? _instance;

    /// <summary>Shows stretches that have no camera.</summary>
    public GameCamera? _initialCinematicModeCamera;
    public GameCamera? _shipSpawnCam;
    public GameCamera? _testTrackPreviewCam;

    /// <summary>
    /// Written at each cut and read by GetRandomCinematicCameraForTrackSection, to avoid showing a
    /// section twice in a row through the same camera.
    /// </summary>
    private readonly Dictionary<int, GameCamera> _lastCamUsedForSectionId = [];
    private GameCamera[] _allGameCameras = [];
    private GameCamera[] _cinematicCameras = [];
    private GameCameraManager_PoIController? _poiController;
    private GameCamera? _activeCinematicModeCamera;
    private IWatchable? _target;
    private EMode _mode;
    /// <summary>
    /// Before the first cut this makes _pTimeSinceLastCameraCut enormous, so the last cut seems
    /// long ago.
    /// </summary>
    private double _timeOfLastCut = double.MinValue;
    private float _vanishingPointViewportY = 0.5f;
    private bool _renderingEnabled = true;

    static GameCameraManager() => StaticState.OnReset(() => _instance = null);

    public static GameCameraManager? _pInstance => _instance.OrNone();

    /// <summary>The camera that shows the game now, whoever switched it on.</summary>
    public static Camera? _pActiveCamera => RenderList.MainCamera;

    public GameCamera? _pRaceModeCam { get; private set; }

    /// <summary>Shows the ship that a duel's shot flies to.</summary>
    public GameCamera? _pQteVictimCam { get; private set; }

    /// <summary>
    /// Setting this cuts nothing by itself; the next ShowTarget reads it. Code that changes both
    /// flag and target must therefore set the flag first, because the target's setter calls
    /// ShowTarget at once.
    /// </summary>
    public bool _pUseQTEVictimCam { get; set; }

    /// <summary>
    /// Without the first test, an unassigned spawn camera would equal an absent active one and the
    /// answer would be true.
    /// </summary>
    public bool _pIsShipSpawnCam => _shipSpawnCam && _activeCinematicModeCamera == _shipSpawnCam;

    /// <summary>Seconds since the picture last jumped to another camera or target.</summary>
    public double _pTimeSinceLastCameraCut => Clock.RealTime - _timeOfLastCut;

    public EMode _pMode
    {
        get => _mode;
        set => SwitchTo(value);
    }

    /// <summary>Whom all cameras watch.</summary>
    public IWatchable? _pTarget
    {
        get => _target.OrNone();
        set
        {
            if (_target == value)
                return;
            _target = value;
            _timeOfLastCut = Clock.RealTime;
            // The cameras get the target before ShowTarget may activate one of them, since a
            // GameCamera places itself as soon as it is enabled. The race and duel cameras are
            // made after _allGameCameras is filled, so they are served separately.
            foreach (var camera in _allGameCameras)
                HandTargetTo(camera);
            HandTargetTo(_pRaceModeCam);
            HandTargetTo(_pQteVictimCam);
            ShowTarget();
        }
    }

    public GameCamera? _pActiveCinematicModeCamera
    {
        get => _activeCinematicModeCamera.OrNone();
        set
        {
            if (_activeCinematicModeCamera == value)
                return;
            _activeCinematicModeCamera.OrNone()?.Object.SetActive(false);
            _activeCinematicModeCamera = value;
            _timeOfLastCut = Clock.RealTime;
            // Null leaves no cinematic camera on; ShowTarget fills the gap on its next run if mode
            // and rendering allow it.
            if (!value)
                return;
            value.Object.SetActive(true);
            _lastCamUsedForSectionId[value._trackSectionId] = value;
        }
    }

    /// <summary>Where in the view the targets appear; screens that cover the lower part set it higher.</summary>
    public float _pVanishingPointViewportY
    {
        get => _vanishingPointViewportY;
        set
        {
            _vanishingPointViewportY = value;
            // Includes inactive cameras, or one that is cut to later would still use the old
            // height.
            foreach (var camera in GetAllInChildren<GameCamera>(includeInactive: true))
                camera._pVanishingPointViewportY = value;
        }
    }

    /// <summary>Off while a screen covers the whole track.</summary>
    public bool _pRenderingEnabled
    {
        get => _renderingEnabled;
        set
        {
            _renderingEnabled = value;
            // ShowTarget does nothing while rendering is off, so the camera stays off until the
            // first update after it is turned on again.
            if (!value)
                _pActiveCinematicModeCamera = null;
        }
    }

    public void SwitchToShipSpawnCam() => _pActiveCinematicModeCamera = _shipSpawnCam;

    /// <summary>Not the one that showed this stretch last time, if there is another.</summary>
    public GameCamera? GetRandomCinematicCameraForTrackSection(int sectionId)
    {
        // With cameras A and B on a section and A shown last, the first search can only give B.
        // With A alone it finds nothing and the second search gives A again. A section without
        // cameras gives null.
        _lastCamUsedForSectionId.TryGetValue(sectionId, out var last);
        return _cinematicCameras.GetRandom(camera => camera._trackSectionId == sectionId && camera != last).OrNone()
            ?? _cinematicCameras.GetRandom(camera => camera._trackSectionId == sectionId);
    }

    protected override void OnCreated()
    {
        _instance = this;
        _allGameCameras = GetAllInChildren<GameCamera>();
        foreach (var camera in _allGameCameras)
            camera.Object.SetActive(false);
        _cinematicCameras = [.. _allGameCameras.Where(camera => camera != _shipSpawnCam && camera != _testTrackPreviewCam)];
        if (ModeFor(ControllerGameMode._pGameMode) is { } mode)
            SwitchTo(mode);
        else
            Log.Error($"{nameof(GameCameraManager)} - unsupported game mode: {ControllerGameMode._pGameMode}", this);
    }

    protected override void OnUpdate()
    {
        // Runs before the director, to catch a target that has flown into another section. If the
        // director then picks a new target, its setter runs ShowTarget again in the same frame.
        ShowTarget();
        _poiController?.Update();
    }

    protected override void OnLateUpdate() => _poiController?.LateUpdate();

    protected override void OnDestroyed()
    {
        _poiController?.Dispose();
        // Another manager may have put itself here in the meantime, and its reference must
        // survive.
        if (_instance == this)
            _instance = null;
    }

    private static EMode? ModeFor(eGameMode gameMode) =>
        gameMode switch
        {
            eGameMode.FRONT_END or eGameMode.MERGE => EMode.Cinematic,
            eGameMode.MERGE_TRACK_PREVIEW => EMode.TestTrackPreview,
            eGameMode.QUICK_RACE or eGameMode.CHAMPIONSHIP or eGameMode.EVENT or eGameMode.CORE_FTUE => EMode.Race,
            _ => null,
        };

    private void SwitchTo(EMode mode)
    {
        // Checked before anything is torn down, so a refused switch leaves the current mode
        // working. The director made below relies on this instance.
        if (mode == EMode.Cinematic && ControllerPointOfInterest._pInstance == null)
        {
            Log.Error(
                $"{nameof(GameCameraManager)} - can't set mode to {mode} - requires {nameof(ControllerPointOfInterest)}._pInstance not to be null. Ensure there is one placed in the current scene.",
                this
            );
            return;
        }
        _mode = mode;
        // Ends the old director's event subscriptions; otherwise it would go on steering the
        // cameras beside its successor. Setting the same mode again also passes through here and
        // rebuilds everything.
        _poiController?.Dispose();
        _poiController = null;
        _pRaceModeCam.OrNone()?.Object.Destroy();
        _pQteVictimCam.OrNone()?.Object.Destroy();
        _pRaceModeCam = _pQteVictimCam = null;
        _pActiveCinematicModeCamera = null;
        _testTrackPreviewCam.OrNone()?.Object.SetActive(mode == EMode.TestTrackPreview);

        if (mode == EMode.Race)
        {
            _pRaceModeCam = MakeCamera(RESOURCE_PATH__RACE_CAM);
        }
        else if (mode == EMode.Cinematic)
        {
            _pQteVictimCam = MakeCamera(RESOURCE_PATH__QTE_CAM);
            // Waits switched off until ShowTarget picks it for a duel.
            _pQteVictimCam.OrNone()?.Object.SetActive(false);
            _poiController = new GameCameraManager_PoIController(this, ControllerPointOfInterest._pInstance!);
            _poiController.Begin();
        }
    }

    private GameCamera? MakeCamera(string template)
    {
        var camera = AssetLibrary.Find<SceneObject>(template)?.Copy(Transform).Get<GameCamera>();
        if (camera is null)
            return null;
        // The setters for height and target reach only cameras that exist when they run, so a new
        // copy has to be given the current values.
        camera._pVanishingPointViewportY = _vanishingPointViewportY;
        HandTargetTo(camera);
        return camera;
    }

    private void HandTargetTo(GameCamera? camera)
    {
        if (camera)
            camera._pTarget = _pTarget.OrNone()?._pTargetTrans;
    }

    /// <summary>Cuts to a camera of the stretch that the target is on.</summary>
    private void ShowTarget()
    {
        // Comes before the mode check, so it is kept up to date in races and previews too.
        GameCamera._pForceDoLookAtTarget = IsStaged();
        if (_mode != EMode.Cinematic || !_renderingEnabled)
            return;
        if (GameCamera.IsValidTarget(_target))
        {
            // A target without track data or way point counts as being on no section, which keeps
            // the present camera.
            int section = _target!._pTrackData?._pWayPointCurrent?._cameraTrackSectionId ?? WayPoint.NoCameraSection;
            if (_pUseQTEVictimCam)
                _pActiveCinematicModeCamera = _pQteVictimCam;
            else if (section != WayPoint.NoCameraSection && _pActiveCinematicModeCamera.OrNone()?._trackSectionId != section)
                _pActiveCinematicModeCamera = GetRandomCinematicCameraForTrackSection(section).OrNone() ?? _pActiveCinematicModeCamera;
        }
        // Falls back to the initial camera when none is active or the active one has been
        // destroyed; otherwise it assigns the same camera, which the setter ignores.
        _pActiveCinematicModeCamera = _pActiveCinematicModeCamera.OrNone() ?? _initialCinematicModeCamera;
    }

    /// <summary>The golden ship and duels must not leave the picture.</summary>
    private bool IsStaged() =>
        Facades<IDuel>.Instance.OrNone()?.IsStaged == true
        || (
            _pTarget.OrNone() is { } target
            && ControllerPointOfInterest._pInstance.OrNone()?.IsPoIRegistered(target, ePointOfInterestType.GOLDEN_SHIP) == true
        );
}
