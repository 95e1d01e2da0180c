using Quennarvolt.Game.App;
using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Tracks.Cameras.Directing;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Timing;
using static Quennarvolt.Game.App.GameModes;

namespace Quennarvolt.Game.Tracks.Cameras;

/// <summary>
/// Decides which camera shows a track scene. A race has one camera that films both ships. On the merge track the
/// director picks whom to watch, and the cameras along the track take turns.
/// </summary>
[CreationOrder(-80)]
public sealed class SceneCameras : OneInScene<SceneCameras>
{
    public enum CameraMode
    {
        Cinematic,
        Race,
        TestTrackPreview,
    }

    private const string ResourcePathRaceCam = "RaceCam";
    private const string ResourcePathQteCam = "QTECam";

    /// <summary>Shows stretches of the track that have no camera of their own.</summary>
    public GameCamera? InitialCinematicModeCamera;
    public GameCamera? ShipSpawnCam;
    public GameCamera? TestTrackPreviewCam;

    private readonly Dictionary<int, GameCamera> _lastCamUsedForSectionId = [];
    private GameCamera[] _allGameCameras = [];
    private GameCamera[] _cinematicCameras = [];
    private CameraDirector? _director;
    private GameCamera? _activeCinematicModeCamera;
    private int _lastSection = WayPoint.NoCameraSection;
    private IWatchable? _target;
    private CameraMode _mode;
    private double _timeOfLastCut = double.MinValue;
    private float _vanishingPointViewportY = 0.5f;
    private bool _renderingEnabled = true;
    private bool _hasInitialized;

    /// <summary>The camera that shows the game now, whoever switched it on.</summary>
    public static Camera? ActiveCamera => RenderList.MainCamera;

    public GameCamera? RaceModeCam { get; private set; }

    /// <summary>Flies with the ship at which a duel's shot was fired.</summary>
    public GameCamera? QteVictimCam { get; private set; }

    public bool UseQteVictimCam { get; set; }

    public bool IsShipSpawnCam => ShipSpawnCam && _activeCinematicModeCamera == ShipSpawnCam;

    /// <summary>Seconds since the picture last jumped to another camera or target.</summary>
    public double TimeSinceLastCameraCut => Clock.RealTime - _timeOfLastCut;

    public CameraMode Mode
    {
        get => _mode;
        set => SwitchTo(value);
    }

    /// <summary>The ship or shot that all cameras watch.</summary>
    public IWatchable? Target
    {
        get => _target.OrNone();
        set
        {
            if (_target == value)
                return;
            _target = value;
            _timeOfLastCut = Clock.RealTime;
            foreach (var camera in _allGameCameras)
                HandTargetTo(camera);
            HandTargetTo(RaceModeCam);
            ShowRaceOnlyWithShips();
            HandTargetTo(QteVictimCam);
            ShowTarget();
        }
    }

    public GameCamera? ActiveCinematicModeCamera
    {
        get => _activeCinematicModeCamera.OrNone();
        set
        {
            if (_activeCinematicModeCamera == value)
                return;
            _activeCinematicModeCamera.OrNone()?.Object.SetActive(false);
            _activeCinematicModeCamera = value;
            _timeOfLastCut = Clock.RealTime;
            if (!value)
                return;
            value.Object.SetActive(true);
            _lastCamUsedForSectionId[value.TrackSectionId] = value;
        }
    }

    /// <summary>Height in the view at which targets appear. Screens that cover the lower part raise it.</summary>
    public float VanishingPointViewportY
    {
        get => _vanishingPointViewportY;
        set
        {
            if (_vanishingPointViewportY == value)
                return;
            _vanishingPointViewportY = value;
            if (!_hasInitialized)
            {
                Log.Error($"GameCameraManager is not initialized!", this);
                return;
            }
            foreach (var camera in GetAllInChildren<GameCamera>(includeInactive: true))
                camera.VanishingPointViewportY = value;
        }
    }

    /// <summary>
    /// Whether the track is drawn. A screen that covers all of it turns that off, except in a wide window, which shows the track
    /// beside the screen.
    /// </summary>
    public bool RenderingEnabled
    {
        get => _renderingEnabled || Screen.ViewArea.Width < 1;
        set
        {
            _renderingEnabled = value;
            if (!RenderingEnabled)
                ActiveCinematicModeCamera = null;
        }
    }

    public void SwitchToShipSpawnCam() => ActiveCinematicModeCamera = ShipSpawnCam;

    /// <summary>A camera of the section. If there are several, it isn't the one that was used last time.</summary>
    public GameCamera? GetRandomCinematicCameraForTrackSection(int sectionId)
    {
        _lastCamUsedForSectionId.TryGetValue(sectionId, out var last);
        return _cinematicCameras.GetRandom(camera => camera.TrackSectionId == sectionId && camera != last).OrNone()
            ?? _cinematicCameras.GetRandom(camera => camera.TrackSectionId == sectionId);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _allGameCameras = GetAllInChildren<GameCamera>();
        foreach (var camera in _allGameCameras)
            camera.Object.SetActive(false);
        _cinematicCameras = [.. _allGameCameras.Where(camera => camera != ShipSpawnCam && camera != TestTrackPreviewCam)];
        if (ModeFor(GameModes.Current) is not { } mode)
        {
            Log.Error($"GameCameraManager - unsupported game mode: {GameModes.Current}", this);
            return;
        }
        SwitchTo(mode);
        _hasInitialized = true;
    }

    protected override void OnEnabled() => ShowTarget();

    protected override void OnUpdate()
    {
        ShowTarget();
        if (_mode == CameraMode.Cinematic)
            _director?.Update();
    }

    protected override void OnLateUpdate()
    {
        if (_mode == CameraMode.Cinematic)
            _director?.LateUpdate();
    }

    protected override void OnDestroyed() => _director?.Dispose();

    private static CameraMode? ModeFor(GameMode gameMode) =>
        gameMode switch
        {
            GameMode.FrontEnd or GameMode.Merge => CameraMode.Cinematic,
            GameMode.MergeTrackPreview => CameraMode.TestTrackPreview,
            GameMode.QuickRace or GameMode.Championship or GameMode.Event or GameMode.CoreFtue => CameraMode.Race,
            _ => null,
        };

    private void SwitchTo(CameraMode mode)
    {
        if (mode == CameraMode.Cinematic && PointsOfInterest.Instance == null)
        {
            string registry = $"ControllerPointOfInterest.{nameof(PointsOfInterest.Instance)}";
            Log.Error(
                $"GameCameraManager - can't set mode to {mode} - requires {registry} not to be null. Ensure there is one placed in the current scene.",
                this
            );
            return;
        }
        _mode = mode;
        RaceModeCam.OrNone()?.Object.Destroy();
        QteVictimCam.OrNone()?.Object.Destroy();
        RaceModeCam = QteVictimCam = null;
        ActiveCinematicModeCamera = null;
        TestTrackPreviewCam.OrNone()?.Object.SetActive(mode == CameraMode.TestTrackPreview);

        if (mode == CameraMode.Race)
        {
            RaceModeCam = MakeCamera(ResourcePathRaceCam);
            ShowRaceOnlyWithShips();
        }
        else if (mode == CameraMode.Cinematic)
        {
            QteVictimCam = MakeCamera(ResourcePathQteCam);
            if (QteVictimCam.OrNone() is { } victimCam)
            {
                victimCam.OrientFollowTargetOffsetToTargetsRotation = false;
                victimCam.Object.SetActive(false);
            }
            if (_director is null)
            {
                _director = new CameraDirector(this, PointsOfInterest.Instance!);
                _director.Begin();
            }
            ShowTarget();
        }
        else if (mode != CameraMode.TestTrackPreview)
            Log.Error($"GameCameraManager.{nameof(Mode)} - unsupported case: {mode}", this);
    }

    private GameCamera? MakeCamera(string template)
    {
        if (ObjectExtensions.Instantiate<GameCamera>(template, Transform).OrNone() is not { } camera)
            return null;
        camera.VanishingPointViewportY = _vanishingPointViewportY;
        HandTargetTo(camera);
        return camera;
    }

    /// <summary>Turns the race's camera on when there is a ship to show. Before that it would look at bare ground.</summary>
    private void ShowRaceOnlyWithShips() => RaceModeCam.OrNone()?.Object.SetActive(GameCamera.IsValidTarget(_target));

    private void HandTargetTo(GameCamera? camera)
    {
        if (camera)
            camera.Target = Target?.TargetTrans;
    }

    /// <summary>Cuts to a camera of the section in which the target is.</summary>
    private void ShowTarget()
    {
        if (_mode != CameraMode.Cinematic || _director is null)
            return;
        if (!RenderingEnabled)
        {
            // The window has just become narrow, so the screen covers the track.
            ActiveCinematicModeCamera = null;
            return;
        }
        if (GameCamera.IsValidTarget(_target))
        {
            int section = _target!.TrackData?.WayPointCurrent?.CameraTrackSectionId ?? WayPoint.NoCameraSection;
            if (section != WayPoint.NoCameraSection)
                _lastSection = section;
            if (UseQteVictimCam)
                ActiveCinematicModeCamera = QteVictimCam;
            else
                ShowSection(section);
        }
        ActiveCinematicModeCamera ??= InitialCinematicModeCamera;
    }

    private void ShowSection(int section)
    {
        // Where the road has no section, the camera stays, except that of a duel which is over.
        if (section == WayPoint.NoCameraSection && QteVictimCam && ActiveCinematicModeCamera == QteVictimCam)
            section = _lastSection;
        if (section == WayPoint.NoCameraSection)
            return;
        if (ActiveCinematicModeCamera?.TrackSectionId != section)
            ActiveCinematicModeCamera = GetRandomCinematicCameraForTrackSection(section).OrNone() ?? ActiveCinematicModeCamera;
    }
}
