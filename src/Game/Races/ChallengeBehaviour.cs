using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Actors.Moves;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Races;

/// <summary>One side of a race: the ship, what it carries and how much its stats are boosted.</summary>
public readonly record struct Racer(ItemId Ship, int ShipLevel, WeaponType Weapon = WeaponType.NONE, int WeaponLevel = 1, float StatBoost = 1);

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

    private const string DebugLogPrefix = "ChallengeBehaviour - ";

    public StartingGrid? StartingGrid;
    public FinishLine? FinishLine;

    private readonly ActorLogicShip?[] _ships = new ActorLogicShip?[2];
    private readonly float?[] _finishTimes = new float?[2];
    private float _timeInState;
    private RaceAim? _aim;

    public event Action<ChallengeBehaviour>? Finished;

    public enum ChallengeState
    {
        Inactive,
        Intro,
        Racing,
        Results,
    }

    public ChallengeState State { get; private set; }

    /// <summary>While the racers are introduced.</summary>
    public bool ShowAvatarsOnShipMarkers { get; private set; }

    /// <summary>Whole seconds until the race begins.</summary>
    public int CountDownInt => State == ChallengeState.Intro ? (int)MathF.Ceiling(MathF.Max(0, CountdownSeconds - _timeInState)) : 0;

    /// <summary>The player's ship leaves the grid when the race begins, unless the player decides when to launch.</summary>
    public bool PlayerLaunched { get; set; } = true;

    public ActorLogicShip? PlayerShip => _ships[0].OrNone();

    public ActorLogicShip? OpponentShip => _ships[1].OrNone();

    /// <summary>Seconds from the start of the race; none for a ship that has not come in.</summary>
    public float? FinishTimePlayer => _finishTimes[0];

    public float? FinishTimeOpponent => _finishTimes[1];

    /// <summary>0 at the start, 1 at the finish line.</summary>
    public float RacePercentagePlayer => ShareOfWay(PlayerShip);

    /// <summary>False, with an error in the log, when no way leads from the grid to the finish line.</summary>
    public bool StartChallenge(Racer player, Racer opponent)
    {
        if (!TryGeneratePath())
        {
            Log.Error(DebugLogPrefix + "Can't start challenge: Failed to generate path", this);
            return false;
        }
        ControllerRace.ChallengeBehaviour = this;
        SendFormerRacersHome();
        SwitchToState(ChallengeState.Intro);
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
        int countBefore = CountDownInt;
        _timeInState += Clock.Delta;
        if (State == ChallengeState.Intro && CountDownInt != countBefore)
            SoundFacade.Instance.OrNone()?.PlayOneShotSFX(CountDownInt > 0 ? "COUNTDOWN_BEEP" : "COUNTDOWN_GO");
        switch (State)
        {
            case ChallengeState.Intro when _timeInState >= CountdownSeconds:
                SwitchToState(ChallengeState.Racing);
                foreach (var ship in _ships)
                    SetEngines(ship, isRacing: true);
                break;
            case ChallengeState.Racing when _timeInState >= LongestRaceSeconds || _finishTimes is [not null, not null]:
                SwitchToState(ChallengeState.Results);
                Finished.Raise(this);
                break;
        }
    }

    protected override void OnDestroyed()
    {
        if (ReferenceEquals(ControllerRace.ChallengeBehaviour, this))
            ControllerRace.ChallengeBehaviour = null;
    }

    private void ShowRace(ActorLogicShip ours, ActorLogicShip theirs)
    {
        if (GameCameraManager.Instance.OrNone() is not { } cameras)
            return;
        _aim = _aim.OrNone() ?? new SceneObject("Camera aim", Transform).Add<RaceAim>();
        _aim.Watch(ours, theirs);
        cameras.Mode = GameCameraManager.CameraMode.Race;
        cameras.Target = ours;
        if (cameras.RaceModeCam.OrNone() is { } camera)
            camera.LookAtTargetOverride = _aim.Transform;
    }

    private static void SetEngines(ActorLogicShip? ship, bool isRacing)
    {
        if (!ship)
            return;
        var data = ship!.ActorDataShip;
        data.SetFlagShip(ShipFlags.HeatHazeOn, !isRacing);
        data.SetFlagShip(ShipFlags.EnginesOn, !isRacing);
        data.SetFlagShip(ShipFlags.ThrustersOn, isRacing);
    }

    private static float ShareOfWay(ActorLogicShip? ship) =>
        TrackManager.ChallengePath is { PathLength: > 0 } path && ship
            ? Scalars.Clamp01(ship!.DistTrackSpline / path.PathLength)
            : 0;

    private void SwitchToState(ChallengeState state)
    {
        State = state;
        ShowAvatarsOnShipMarkers = state == ChallengeState.Intro;
        _timeInState = 0;
    }

    private void SendFormerRacersHome()
    {
        foreach (var ship in _ships)
            ship.OrNone()?.ReturnActor();
    }

    private bool TryGeneratePath()
    {
        if (!StartingGrid || !FinishLine)
            return false;
        Get<TrackPath>().OrNone()?.Destroy();
        var plotter = new RaceRoutePlotter(
            Object,
            StartingGrid!.Path,
            StartingGrid.WaypointIndex,
            FinishLine!.Path,
            FinishLine.WaypointIndex,
            GetAllInChildren<PathExcluder>().Select(excluder => excluder.Path)
        );
        plotter.RunSync(MostPlotterSteps);
        if (!plotter.IsFinished)
        {
            Log.Error($"{DebugLogPrefix}Path generation failed: {plotter.ErrorMessage}", this);
            return false;
        }
        TrackManager.ChallengePath = plotter.Path;
        return true;
    }

    private ActorLogicShip? Spawn(Racer racer, int side)
    {
        var place = StartingGrid!.Places[side];
        var template = GameData.Instance.GetShipData(racer.Ship)?.Prefab;
        if (ActorDataBase.CreateActor(template, place.Position, place.Rotation) is not ActorLogicShip ship)
            return null;
        bool isPlayer = side == 0;
        ship.IsPlayer = isPlayer;
        ship.MergeItemId = racer.Ship;
        ship.ShipLevel = racer.ShipLevel;
        if (ship.BrainShip is { } brain)
        {
            brain.Allegiance = isPlayer ? Allegiance.Player : Allegiance.Enemy;
            brain.DefaultCentreOffset = StartingGrid.Transform.ToLocalPoint(place.Position).X;
        }
        if (racer.Weapon != WeaponType.NONE)
            ship.AttachWeapon(racer.Weapon, racer.WeaponLevel);
        ship.MovementSystem?.PlayMove(MoveShipStartLine.MoveStaticHash, abortCurrentIfPoss: true, queueOtherwise: true);
        SetEngines(ship, isRacing: false);
        ship.AddShipMarker();
        var path = TrackManager.ChallengePath!;
        ship.AddDistancePassedCallback(path, FinishDistance(path), (_, _) => ComeIn(side), ActorLogicSpliner.Frequency.Once);
        return ship;
    }

    private static float FinishDistance(TrackPath path) => path.PathLength - FinishBeforeEnd;

    /// <summary>Times are measured within the frame, so that two ships hardly ever tie.</summary>
    private void ComeIn(int side)
    {
        var ship = _ships[side]!;
        float beyond = ship.DistTrackSpline - FinishDistance(TrackManager.ChallengePath!);
        _finishTimes[side] ??= _timeInState - beyond / MathF.Max(1, ship.Speed);
        ship.IsInFreeFlightMode = true;
    }
}
