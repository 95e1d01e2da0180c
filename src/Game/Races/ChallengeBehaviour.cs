using GameDefines;
using OrvikActor;
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Actors.Moves;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Races;

/// <summary>One side of a race: the ship, what it carries and how much its stats are boosted.</summary>
public readonly record struct Racer(eItemID Ship, int ShipLevel, eWeaponType Weapon = eWeaponType.NONE, int WeaponLevel = 1, float StatBoost = 1);

/// <summary>
/// Two ships race from the starting grid to the finish line. The intro counts down, the race runs, and the results stand
/// when both have come in or nobody is expected any more.
/// </summary>
public sealed class ChallengeBehaviour : Component
{
    private const float CountdownSeconds = 3;
    private const float LongestRaceSeconds = 240;
    private const int MostPlotterSteps = 10000;

    /// <summary>Nobody passes the very end of the route, so ships come in a little before it.</summary>
    private const float FinishBeforeEnd = 10;

    private const string DEBUG_LOG_PREFIX = "ChallengeBehaviour - ";

    public StartingGrid? _startingGrid;
    public FinishLine? _finishLine;

    private readonly ActorLogicShip?[] _ships = new ActorLogicShip?[2];
    private readonly float?[] _finishTimes = new float?[2];
    private float _timeInState;
    private RaceAim? _aim;

    public event Action<ChallengeBehaviour>? _OnFinished;

    public enum eState
    {
        INACTIVE,
        INTRO,
        RACING,
        RESULTS,
    }

    public eState _pState { get; private set; }

    /// <summary>While the racers are introduced.</summary>
    public bool _pShowAvatarsOnShipMarkers { get; private set; }

    /// <summary>Whole seconds until the race begins.</summary>
    public int _pCountDownInt => _pState == eState.INTRO ? (int)MathF.Ceiling(MathF.Max(0, CountdownSeconds - _timeInState)) : 0;

    /// <summary>The player's ship leaves the grid when the race begins, unless the player decides when to launch.</summary>
    public bool _pPlayerLaunched { get; set; } = true;

    public ActorLogicShip? _pPlayerShip => _ships[0].OrNone();

    public ActorLogicShip? _pOpponentShip => _ships[1].OrNone();

    /// <summary>Seconds from the start of the race; none for a ship that has not come in.</summary>
    public float? _pFinishTimePlayer => _finishTimes[0];

    public float? _pFinishTimeOpponent => _finishTimes[1];

    /// <summary>0 at the start, 1 at the finish line.</summary>
    public float _pRacePercentagePlayer => ShareOfWay(_pPlayerShip);

    /// <summary>False, with an error in the log, when no way leads from the grid to the finish line.</summary>
    public bool StartChallenge(Racer player, Racer opponent)
    {
        if (!TryGeneratePath())
        {
            Log.Error(DEBUG_LOG_PREFIX + "Can't start challenge: Failed to generate path", this);
            return false;
        }
        ControllerRace._pChallengeBehaviour = this;
        SendFormerRacersHome();
        SwitchToState(eState.INTRO);
        _finishTimes[0] = _finishTimes[1] = null;
        _ships[0] = Spawn(player, 0);
        _ships[1] = Spawn(opponent, 1);
        if (_ships[0] is not { } ours || _ships[1] is not { } theirs)
            return false;
        ours.ApplyShieldMultiplier(player.StatBoost);
        theirs.ApplyShieldMultiplier(opponent.StatBoost);
        ActorDataShip.DistributeProportionalShipStatsToTwoRacers(ours, theirs, null, player.StatBoost, opponent.StatBoost);
        ShowRace(ours, theirs);
        ControllerRace.OnChallengeStarted();
        return true;
    }

    protected override void OnUpdate()
    {
        int countBefore = _pCountDownInt;
        _timeInState += Clock.Delta;
        if (_pState == eState.INTRO && _pCountDownInt != countBefore)
            SoundFacade._pInstance.OrNone()?.PlayOneShotSFX(_pCountDownInt > 0 ? "COUNTDOWN_BEEP" : "COUNTDOWN_GO");
        switch (_pState)
        {
            case eState.INTRO when _timeInState >= CountdownSeconds:
                SwitchToState(eState.RACING);
                foreach (var ship in _ships)
                    SetEngines(ship, isRacing: true);
                break;
            case eState.RACING when _timeInState >= LongestRaceSeconds || _finishTimes is [not null, not null]:
                SwitchToState(eState.RESULTS);
                _OnFinished.Raise(this);
                break;
        }
    }

    protected override void OnDestroyed()
    {
        if (ReferenceEquals(ControllerRace._pChallengeBehaviour, this))
            ControllerRace._pChallengeBehaviour = null;
    }

    private void ShowRace(ActorLogicShip ours, ActorLogicShip theirs)
    {
        if (GameCameraManager._pInstance.OrNone() is not { } cameras)
            return;
        _aim = _aim.OrNone() ?? new SceneObject("Camera aim", Transform).Add<RaceAim>();
        _aim.Watch(ours, theirs);
        cameras._pMode = GameCameraManager.EMode.Race;
        cameras._pTarget = ours;
        if (cameras._pRaceModeCam.OrNone() is { } camera)
            camera._pLookAtTargetOverride = _aim.Transform;
    }

    private static void SetEngines(ActorLogicShip? ship, bool isRacing)
    {
        if (!ship)
            return;
        var data = ship!._pActorDataShip;
        data.SetFlagShip(eShipFlags.HEAT_HAZE_ON, !isRacing);
        data.SetFlagShip(eShipFlags.ENGINES_ON, !isRacing);
        data.SetFlagShip(eShipFlags.THRUSTERS_ON, isRacing);
    }

    private static float ShareOfWay(ActorLogicShip? ship) =>
        TrackManager._pChallengePath is { _pPathLength: > 0 } path && ship
            ? Scalars.Clamp01(ship!._pDistTrackSpline / path._pPathLength)
            : 0;

    private void SwitchToState(eState state)
    {
        _pState = state;
        _pShowAvatarsOnShipMarkers = state == eState.INTRO;
        _timeInState = 0;
    }

    private void SendFormerRacersHome()
    {
        foreach (var ship in _ships)
            ship.OrNone()?.ReturnActor();
    }

    private bool TryGeneratePath()
    {
        if (!_startingGrid || !_finishLine)
            return false;
        Get<TrackPath>().OrNone()?.Destroy();
        var plotter = new RaceRoutePlotter(
            Object,
            _startingGrid!._pPath,
            _startingGrid._pWaypointIndex,
            _finishLine!._pPath,
            _finishLine._pWaypointIndex,
            GetAllInChildren<PathExcluder>().Select(excluder => excluder._pPath)
        );
        plotter.RunSync(MostPlotterSteps);
        if (!plotter._pIsFinished)
        {
            Log.Error($"{DEBUG_LOG_PREFIX}Path generation failed: {plotter._pErrorMessage}", this);
            return false;
        }
        TrackManager._pChallengePath = plotter._pPath;
        return true;
    }

    private ActorLogicShip? Spawn(Racer racer, int side)
    {
        var place = _startingGrid!._places[side];
        var template = GameData._pInstance.GetShipData(racer.Ship)?._pPrefab;
        if (ActorDataBase.CreateActor(template, place.Position, place.Rotation) is not ActorLogicShip ship)
            return null;
        bool isPlayer = side == 0;
        ship._pIsPlayer = isPlayer;
        ship._pMergeItemId = racer.Ship;
        ship._pShipLevel = racer.ShipLevel;
        if (ship._pBrainShip is { } brain)
        {
            brain._pAllegiance = isPlayer ? eAllegiance.PLAYER : eAllegiance.ENEMY;
            brain._pDefaultCentreOffset = _startingGrid.Transform.ToLocalPoint(place.Position).X;
        }
        if (racer.Weapon != eWeaponType.NONE)
            ship.AttachWeapon(racer.Weapon, racer.WeaponLevel);
        ship._pMovementSystem?.PlayMove(MoveShipStartLine.MOVE_STATIC_HASH, abortCurrentIfPoss: true, queueOtherwise: true);
        SetEngines(ship, isRacing: false);
        ship.AddShipMarker();
        var path = TrackManager._pChallengePath!;
        ship.AddDistancePassedCallback(path, FinishDistance(path), (_, _) => ComeIn(side), ActorLogicSpliner.eFrequency.ONCE);
        return ship;
    }

    private static float FinishDistance(TrackPath path) => path._pPathLength - FinishBeforeEnd;

    /// <summary>Times are measured within the frame, so that two ships hardly ever tie.</summary>
    private void ComeIn(int side)
    {
        var ship = _ships[side]!;
        float beyond = ship._pDistTrackSpline - FinishDistance(TrackManager._pChallengePath!);
        _finishTimes[side] ??= _timeInState - beyond / MathF.Max(1, ship._pSpeed);
        ship._pIsInFreeFlightMode = true;
    }
}
