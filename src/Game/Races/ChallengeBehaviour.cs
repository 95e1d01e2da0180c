/*
 * Runs a race between two ships through intro, race and results. StartChallenge plots the route,
 * spawns both ships and starts the intro; from then on OnUpdate moves things along by
 * _timeInState, which restarts with each state and intro step. Callbacks that Spawn hangs on route
 * distances start the finish camera and slow motion and call ComeIn, which stores the finish
 * times. Race reads those times to decide when the results stand. In the arrays, index 0 is the
 * player and index 1 the opponent.
 */
using System.Collections;
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Actors.Moves;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Races.Filming;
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

    /// <summary>The speaker tells the racers to get ready.</summary>
    private const float PrepareSeconds = 2.6f;

    /// <summary>The launch is seen from the grid for a moment.</summary>
    private const float SecondsBeforeRaceCam = 0.9f;
    private const float SecondEngineDelay = 0.25f;

    /// <summary>So far before the end the camera at the finish takes over.</summary>
    private const float EndSequenceDistance = 400;

    /// <summary>In a close finish time all but stands still, from so far before the line until the last ship is so far beyond.</summary>
    private const float BulletTimeBefore = 8;
    private const float BulletTimeBehind = 10;
    /// <summary>
    /// Largest distance between the ships, along the route, that still counts as close.
    /// </summary>
    private const float BulletTimeGap = 20;
    private const float BulletTimeScale = 0.1f;
    private const float SecondsAtFinish = 2;

    /// <summary>After the finish the loser falls back, so that the winner leads the picture.</summary>
    private const float LoserSpeed = 0.8f;
    /// <summary>
    /// The race ends after this time even if a ship hasn't come in.
    /// </summary>
    private const float LongestRaceSeconds = 240;
    /// <summary>
    /// A route that isn't finished within this many steps counts as failed.
    /// </summary>
    private const int MostPlotterSteps = 10000;

    /// <summary>Nobody passes the very end of the route, so ships come in a little before it.</summary>
    public const float FinishBeforeEnd = 10;

    /// <summary>
    /// FireEngines starts the loop under this name and Launch stops it by the same name, so both
    /// have to use the constant.
    /// </summary>
    private const string PowerUp = "RACE_INTRO_POWER_UP";
    private const string DebugLogPrefix = "ChallengeBehaviour - ";

    public StartingGrid? StartingGrid;
    public FinishLine? FinishLine;

    private readonly ActorLogicShip?[] _ships = new ActorLogicShip?[2];
    /// <summary>
    /// Null until the ship comes in. The list patterns below depend on it: two nulls mean that
    /// nobody is in, two values that the race is decided.
    /// </summary>
    private readonly float?[] _finishTimes = new float?[2];
    /// <summary>
    /// Counts only for a ship that has crossed the line; until then it may hold the value of a
    /// former race.
    /// </summary>
    private readonly float[] _distanceAtFinish = new float[2];
    /// <summary>
    /// During the race this is the race clock from which finish times are taken.
    /// </summary>
    private float _timeInState;
    private Intro _intro;
    private bool _isBulletTime;

    public event Action<ChallengeBehaviour>? Finished;

    public enum ChallengeState
    {
        Inactive,
        Intro,
        Racing,
        Results,
    }

    private enum Intro
    {
        Racers,
        Prepare,
        Countdown,
    }

    public ChallengeState State { get; private set; }

    /// <summary>While the racers are introduced.</summary>
    public bool ShowAvatarsOnShipMarkers { get; private set; }

    /// <summary>Whole seconds until the race begins.</summary>
    public int CountDownInt =>
        State == ChallengeState.Intro && _intro == Intro.Countdown ? (int)MathF.Ceiling(MathF.Max(0, CountdownSeconds - _timeInState)) : 0;

    /// <summary>The player's ship leaves the grid when the race begins, unless the player decides when to launch.</summary>
    public bool PlayerLaunched { get; set; } = true;

    /// <summary>The player launched at the very end of the countdown.</summary>
    public bool PerfectPlayer { get; set; }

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
        // The route has to exist before Spawn, which attaches its callbacks to it and measures the
        // finish from it.
        if (!TryGeneratePath())
        {
            Log.Error(DebugLogPrefix + "Can't start challenge: Failed to generate path", this);
            return false;
        }
        ControllerRace.ChallengeBehaviour = this;
        // Has to happen before the slots are filled again, or the former ships could no longer be
        // reached from here.
        SendFormerRacersHome();
        // The former race may have been broken off in slow motion.
        EndBulletTime();
        SwitchToState(ChallengeState.Intro);
        _intro = Intro.Racers;
        ShowAvatarsOnShipMarkers = false;
        FinishLine!.Prepare();
        // ComeIn keeps a time that is already there, so old times would otherwise stand as the new
        // result.
        _finishTimes[0] = _finishTimes[1] = null;
        _ships[0] = Spawn(player, 0);
        _ships[1] = Spawn(opponent, 1);
        if (_ships[0] is not { } ours || _ships[1] is not { } theirs)
            return false;
        ours.ApplyShieldMultiplier(player.StatBoost);
        theirs.ApplyShieldMultiplier(opponent.StatBoost);
        ActorDataShip.DistributeProportionalShipStatsToTwoRacers(ours, theirs, null, player.StatBoost, opponent.StatBoost);
        ShowRace(ours, theirs);
        if (StartingGrid!.RaceIntroAnimationEvents.OrNone() is { } events)
        {
            events.Reset();
            // Removing the handler first leaves it attached once when the same grid is used again.
            // Otherwise one event would fire the engines twice.
            events.Happened -= HandleIntroEvent;
            events.Happened += HandleIntroEvent;
        }
        StartingGrid.ShowCount("");
        StartingGrid.Play(StartingGrid.Intro);
        ControllerRace.OnChallengeStarted();
        return true;
    }

    public static int CalculatePointsForRacer(bool racerWon, float winMarginSeconds)
    {
        var tuning = GameData.Instance;
        // The margin counts in fractions and the product is cut to a whole number: at 10 points a
        // second, 1.26 seconds give 12. A negative margin adds 0, so a loser gets nothing.
        return (racerWon ? tuning.RacePointsForWin : 0) + Math.Max(0, (int)(tuning.RacePointsPerWinSeconds * winMarginSeconds));
    }

    protected override void OnUpdate()
    {
        // Read before and after the clock moves, so that a step of the count is noticed: from 2.1
        // to 1.9 seconds left, it goes from 3 to 2.
        int countBefore = CountDownInt;
        _timeInState += Clock.Delta;
        if (CountDownInt != countBefore)
            Count();
        switch (State)
        {
            case ChallengeState.Intro:
                GoOnWithIntro();
                break;
            case ChallengeState.Racing:
                Race();
                break;
            // No other state follows by itself; the next StartChallenge leads out of the results.
            case ChallengeState.Results when _timeInState >= SecondsAtFinish:
                FinishLine!.StopEndSequence();
                break;
        }
    }

    protected override void OnDestroyed()
    {
        // The time scale was requested in the name of this object, so it is released before the
        // object is gone.
        EndBulletTime();
        // Another race may have registered itself since, and its entry has to stay.
        if (ReferenceEquals(ControllerRace.ChallengeBehaviour, this))
            ControllerRace.ChallengeBehaviour = null;
    }

    private void Count()
    {
        Play(CountDownInt > 0 ? "COUNTDOWN_BEEP" : "COUNTDOWN_GO");
        StartingGrid!.ShowCount(CountDownInt > 0 ? $"{CountDownInt}" : "GO");
    }

    private void GoOnWithIntro()
    {
        switch (_intro)
        {
            // This step lasts as long as the grid's animation, while the next two go by the clock.
            case Intro.Racers when !StartingGrid!.IsIntroRunning:
                // If the grid can't play this animation, the spoken step is left out and the
                // countdown starts at once.
                if (StartingGrid.Play(StartingGrid.Prepare))
                {
                    Play("VO_PREPARE_TO_RACE");
                    SwitchToIntro(Intro.Prepare);
                }
                else
                {
                    StartCountdown();
                }
                break;
            case Intro.Prepare when _timeInState >= PrepareSeconds:
                StartCountdown();
                break;
            case Intro.Countdown when _timeInState >= CountdownSeconds:
                Launch();
                break;
        }
    }

    private void StartCountdown()
    {
        ShowAvatarsOnShipMarkers = false;
        StartingGrid!.Play(StartingGrid.Countdown);
        SwitchToIntro(Intro.Countdown);
        // OnUpdate only reports changes, so the first number has to be shown here. It comes after
        // the switch because CountDownInt is 0 outside the countdown step.
        Count();
    }

    private void SwitchToIntro(Intro intro)
    {
        _intro = intro;
        // PrepareSeconds and CountdownSeconds are measured from the start of their own step.
        _timeInState = 0;
    }

    private void Launch()
    {
        // Comes before Count, which then finds CountDownInt at 0 and shows GO.
        SwitchToState(ChallengeState.Racing);
        Count();
        Play("ENGINE_IGNITE_EXPLOSION");
        SoundFacade.Instance.OrNone()?.StopAllLoopingAudioByGroupName(PowerUp);
        StartingGrid!.ShakeCamera();
        foreach (var ship in _ships)
            SetEngines(ship, isRacing: true);
        if (!PerfectPlayer || _ships[0] is not { } player)
            return;
        player.SpeedData?.ApplyModifier(SpeedModifierType.PerfectStart);
        player.ActorVisualShip.OrNone()?.ShowPerfectStart();
        SoundFacade.Instance.OrNone()?.PlayOneShotSFX("PERFECT_START", player.TargetTrans);
    }

    private void Race()
    {
        bool hasLeftGrid = _timeInState >= SecondsBeforeRaceCam;
        // Once the finish camera is on, the grid and game cameras are left alone.
        if (hasLeftGrid && !FinishLine!.IsCameraOn)
        {
            StartingGrid!.DisableIntroCam();
            GameCameraManager.Instance.OrNone()?.Object.SetActive(true);
        }
        if (_finishTimes is not [null, null])
            ShowWinnersPoints();
        // A ship that is gone counts as through, so slow motion doesn't wait for it. Free flight
        // is checked first because the distance at the finish is valid only after ComeIn.
        if (_isBulletTime && _ships.All(ship => !ship || ship!.IsInFreeFlightMode && WayBeyondFinish(ship) > BulletTimeBehind))
            EndBulletTime();
        // Goes on only when both are in or the time is up.
        if (_timeInState < LongestRaceSeconds && _finishTimes is not [not null, not null])
            return;
        // With both ships in, the results still wait until slow motion has ended; the time limit
        // overrides this.
        if (_isBulletTime && _timeInState < LongestRaceSeconds)
            return;
        // The time limit can be reached in the middle of slow motion.
        EndBulletTime();
        SwitchToState(ChallengeState.Results);
        ShowAvatarsOnShipMarkers = true;
        // Raised after the switch, so listeners find the state at Results and the finish times
        // settled.
        Finished.Raise(this);
    }

    /// <summary>They grow until the other ship comes in.</summary>
    private void ShowWinnersPoints()
    {
        // A comparison with null is false, so the player leads as long as the opponent isn't in,
        // and also in a tie. With 61.2 against 60.9 the inner comparison is true and the player
        // hasn't won.
        bool hasPlayerWon = _finishTimes[0] is { } ours && !(_finishTimes[1] < ours);
        float first = MathF.Min(_finishTimes[0] ?? float.MaxValue, _finishTimes[1] ?? float.MaxValue);
        // Until the second ship is in, the running clock takes its place: first at 60, clock at
        // 62.5, margin 2.5. Its own finish time then fixes the margin.
        float second = _finishTimes is [{ } a, { } b] ? MathF.Max(a, b) : _timeInState;
        FinishLine!.ShowPoints($"+{CalculatePointsForRacer(racerWon: true, second - first)}", GlobalDefines.GetColorForAllegiance(hasPlayerWon));
    }

    private float WayBeyondFinish(ActorLogicShip ship) => ship.DistTravelled - _distanceAtFinish[ship == _ships[0] ? 0 : 1];

    /// <summary>
    /// Each ship calls this as it nears the line. If the gap was too wide for the first, the second
    /// can still start slow motion, but only while nobody has finished.
    /// </summary>
    private void EnterBulletTime()
    {
        if (_isBulletTime || _ships is not [{ } ours, { } theirs])
            return;
        // Unsigned, because it doesn't matter here who leads.
        float gap = TrackManager.ChallengePath.GetShortestDistanceBetween(ours.DistTrackSpline, theirs.DistTrackSpline, signed: false);
        if (gap >= BulletTimeGap || _finishTimes is not [null, null])
            return;
        _isBulletTime = true;
        Clock.RequestTimeScale(this, BulletTimeScale);
    }

    private void EndBulletTime()
    {
        _isBulletTime = false;
        Clock.ReleaseTimeScale(this);
    }

    /// <summary>
    /// Each ship triggers this at its own distance; the one behind finds the sequence already
    /// playing.
    /// </summary>
    private void PlayEndSequence()
    {
        if (FinishLine!.IsEndSequencePlaying || _ships is not [{ } ours, { } theirs])
            return;
        StartingGrid!.DisableIntroCam();
        FinishLine.PlayEndSequence(ours, theirs);
    }

    private static void Play(string sound) => SoundFacade.Instance.OrNone()?.PlayOneShotSFX(sound);

    private void HandleIntroEvent(RaceIntroAnimationEvents.IntroEvent happened)
    {
        if (happened == RaceIntroAnimationEvents.IntroEvent.ShowIcons)
            ShowAvatarsOnShipMarkers = true;
        else
            StartRoutine(FireEngines());
    }

    private IEnumerator FireEngines()
    {
        // The player's ship is first in the array, so its engines fire first and the opponent's
        // follow after the delay.
        foreach (var ship in _ships)
        {
            // A missing ship is skipped without its delay.
            if (!ship)
                continue;
            if (ship == _ships[0])
                SoundFacade.Instance.OrNone()?.PlayLoopingSFX(PowerUp, ship!.TargetTrans);
            ship!.ActorDataShip.SetFlagShip(ShipFlags.EnginesOn, true);
            SoundFacade.Instance.OrNone()?.PlayOneShotSFX("ENGINE_IGNITE_LONG", ship.Position);
            yield return Wait.Seconds(SecondEngineDelay);
        }
    }

    private void ShowRace(ActorLogicShip ours, ActorLogicShip theirs)
    {
        if (GameCameraManager.Instance.OrNone() is not { } cameras)
            return;
        cameras.Mode = GameCameraManager.CameraMode.Race;
        cameras.Target = ours;
        cameras.RaceModeCam.OrNone()?.Get<RaceDirector>().OrNone()?.Film(ours, theirs, FinishLine!.TrackDistance - FinishBeforeEnd);
    }

    /// <summary>
    /// Heat haze and engine flames belong to the wait on the grid and thrusters to the race, so the
    /// flags are switched as opposites.
    /// </summary>
    private static void SetEngines(ActorLogicShip? ship, bool isRacing)
    {
        if (!ship)
            return;
        var data = ship!.ActorDataShip;
        data.SetFlagShip(ShipFlags.HeatHazeOn, !isRacing);
        data.SetFlagShip(ShipFlags.EnginesOn, !isRacing);
        data.SetFlagShip(ShipFlags.ThrustersOn, isRacing);
    }

    /// <summary>
    /// Measured against the whole length of the route, so 500 of 1000 gives 0.5. Without a ship, or
    /// with no route or an empty one, it is 0.
    /// </summary>
    private static float ShareOfWay(ActorLogicShip? ship) =>
        TrackManager.ChallengePath is { PathLength: > 0 } path && ship
            ? Scalars.Clamp01(ship!.DistTrackSpline / path.PathLength)
            : 0;

    private void SwitchToState(ChallengeState state)
    {
        State = state;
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
        // Removes the route of the former race from this object before a new one is plotted.
        Get<TrackPath>().OrNone()?.Destroy();
        var plotter = new RaceRoutePlotter(
            Object,
            StartingGrid!.Path,
            StartingGrid.WaypointIndex,
            FinishLine!.Path,
            FinishLine.WaypointIndex,
            GetAllInChildren<PathExcluder>().Select(excluder => excluder.Path)
        );
        // Runs to its end within this call, so StartChallenge can use the route straight away.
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
        // Null goes back to StartChallenge, which then returns false.
        if (ActorDataBase.CreateActor(template, place.Position, place.Rotation) is not ActorLogicShip ship)
            return null;
        bool isPlayer = side == 0;
        ship.IsPlayer = isPlayer;
        ship.MergeItemId = racer.Ship;
        ship.ShipLevel = racer.ShipLevel;
        if (ship.BrainShip is { } brain)
        {
            brain.Allegiance = isPlayer ? Allegiance.Player : Allegiance.Enemy;
            // The sideways position of the starting place, seen from the grid.
            brain.DefaultCentreOffset = StartingGrid.Transform.ToLocalPoint(place.Position).X;
        }
        if (racer.Weapon != WeaponType.NONE)
            ship.AttachWeapon(racer.Weapon, racer.WeaponLevel);
        ship.MovementSystem?.PlayMove(MoveShipStartLine.MoveStaticHash, abortCurrentIfPoss: true, queueOtherwise: true);
        ship.ActorDataShip.SetFlagShip(ShipFlags.HeatHazeOn, true);
        ship.ActorVisualShip.OrNone()?.SetEngineColour(GlobalDefines.GetColorForAllegiance(isPlayer));
        ship.AddShipMarker();
        var path = TrackManager.ChallengePath!;
        // On a route of 1000 the finish lies at 990, the end sequence starts at 590 and the check
        // for slow motion comes at 982.
        float finish = FinishDistance(path);
        ship.AddDistancePassedCallback(path, finish - EndSequenceDistance, (_, _) => PlayEndSequence(), ActorLogicSpliner.Frequency.Once);
        ship.AddDistancePassedCallback(path, finish - BulletTimeBefore, (_, _) => EnterBulletTime(), ActorLogicSpliner.Frequency.Once);
        // The callback captures the side, which is how ComeIn knows whose time to store.
        ship.AddDistancePassedCallback(path, FinishDistance(path), (_, _) => ComeIn(side), ActorLogicSpliner.Frequency.Once);
        return ship;
    }

    private static float FinishDistance(TrackPath path) => path.PathLength - FinishBeforeEnd;

    /// <summary>Times are measured within the frame, so that two ships hardly ever tie.</summary>
    private void ComeIn(int side)
    {
        var ship = _ships[side]!;
        float beyond = ship.DistTrackSpline - FinishDistance(TrackManager.ChallengePath!);
        // Has to be asked before the time is stored below, or the first ship would be treated as
        // the loser.
        if (_finishTimes is [null, null])
        {
            FinishLine!.Celebrate(isPlayer: side == 0);
            ship.ShowSpeechBubble(positive: true);
        }
        else
        {
            ship.ActorDataShip.ShipSpeedOverride = LoserSpeed;
        }
        // Takes off the time the ship needed for the way beyond the line: at 60 seconds, 2 units
        // beyond and a speed of 40, it finished at 59.95. The minimum of 1 avoids a division by 0
        // and keeps a very slow ship from getting a far too early time.
        _finishTimes[side] ??= _timeInState - beyond / MathF.Max(1, ship.Speed);
        _distanceAtFinish[side] = ship.DistTravelled;
        // From now on Race measures how far the ship has gone beyond the line, using the distance
        // stored just before.
        ship.IsInFreeFlightMode = true;
    }
}
