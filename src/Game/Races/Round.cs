using Quennarvolt.Game.Actors.Ai;
using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Championship;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Races;

/// <summary>
/// One round of a race: two ships fly from the starting grid to the finish line. After the intro comes the race, and after the race
/// the result.
/// </summary>
public sealed partial class Round : Component
{
    /// <summary>Distance from the finish to the end of the route, beyond which no ship can fly.</summary>
    public const float FinishBeforeEnd = 10;

    private const float LongestRaceSeconds = 240;

    // Speeds of a race whose outcome a developer has chosen.
    private const float WinnersSpeed = 3;
    private const float LosersSpeed = 2;

    /// <summary>Share of its way that the loser has done at most when the winner comes in.</summary>
    private const float LosersShareOfWay = 0.4f;

    private const string LogTag = "ChallengeBehaviour - ";

    public StartingGrid? StartingGrid;
    public FinishLine? FinishLine;

    private readonly RaceMusic _music = new();
    private Contender? _player;
    private Contender? _rival;
    private RivalPace? _pace;
    private bool _isPlayerToWin;
    private StagedAttack? _stagedAttack;
    private RoundReview? _review;
    private PerfectStart? _perfectStart;
    private SlowFinish? _slowFinish;
    private float _timeInState;

    public event Action<Round>? Finished;

    public enum RoundState
    {
        Inactive,
        Intro,
        Racing,
        Results,
    }

    public RoundState State { get; private set; }

    /// <summary>The race to which the round belongs in the scene; null for one that stands alone.</summary>
    public SceneRace? ParentRace => Transform.Parent?.Get<SceneRace>();

    /// <summary>The round from the tables; null for one that stands alone.</summary>
    public Challenge? Challenge => ParentRace.OrNone()?.Race?.Challenges.ElementAtOrDefault(Transform.SiblingIndex);

    /// <summary>The stat that decides whose ship is the better one here.</summary>
    public ShipStat CountingStat { get; set; } = ShipStat.SPEED;

    /// <summary>Seconds from the signal to the player's launch.</summary>
    public float SecondsLate { get; private set; }

    /// <summary>Whether the player's ship may leave the grid when the race begins. Set it to false to let the player launch.</summary>
    public bool PlayerLaunched { get; set; } = true;

    public ActorLogicShip? PlayerShip => _player?.Ship.OrNone();

    public ActorLogicShip? OpponentShip => _rival?.Ship.OrNone();

    /// <summary>Seconds that the player took from the start to the finish; null before that.</summary>
    public float? FinishTimePlayer => _player?.FinishTime;

    public float? FinishTimeOpponent => _rival?.FinishTime;

    public bool HasAnyRacerFinished => FinishTimePlayer is not null || FinishTimeOpponent is not null;

    /// <summary>What has hit the player's ship, or the rival's; null before the round.</summary>
    internal HitCount? HitsOn(bool isPlayer) => isPlayer ? _review?.OnPlayer : _review?.OnRival;

    private bool HaveBothFinished => FinishTimePlayer is not null && FinishTimeOpponent is not null;

    /// <summary>Stages a race for a lesson: both ships are equally good, and the rival gets to fire at the player.</summary>
    public void LetRivalAttack()
    {
        if ((_player, _rival) is not ({ Ship: var ours }, { Ship: var theirs }))
            return;
        ActorDataShip.TuneRacers(ours, theirs, playersProportion: 1);
        _stagedAttack = new StagedAttack(ours, theirs);
    }

    /// <summary>
    /// Ends the race quickly, as developers want it: both ships are equally good and far too fast, and the winner most of all. Once one has
    /// come in, nothing changes that.
    /// </summary>
    public void Decide(bool isWon)
    {
        if (HasAnyRacerFinished || (PlayerShip, OpponentShip) is not ({ } ours, { } theirs))
            return;
        _stagedAttack?.End();
        (_stagedAttack, _pace, _isPlayerToWin) = (null, null, false);
        PlayerLaunched = true;
        theirs.Brain?.PopBehaviour(BehaviourName.MOVE_SHIP_QTE, BehaviourKind.Move);
        ActorDataShip.TuneRacers(ours, theirs, playersProportion: 1);
        var (winner, loser) = isWon ? (ours, theirs) : (theirs, ours);
        winner.ActorDataShip.SpeedFactor = WinnersSpeed;
        loser.ActorDataShip.SpeedFactor = MathF.Min(LosersSpeed, WinnersSpeed * LosersShareOfWay * WayLeft(loser) / WayLeft(winner));
    }

    /// <summary>Ends the round without a result. As long as its scene is still there, nobody starts, comes in or is celebrated.</summary>
    public void BreakOff()
    {
        StopAllRoutines();
        _slowFinish?.End();
        SwitchToState(RoundState.Inactive);
    }

    public static int CalculatePointsForRacer(bool racerWon, float winMarginSeconds)
    {
        var tuning = GameData.Instance;
        return (racerWon ? tuning.RacePointsForWin : 0) + Math.Max(0, (int)(tuning.RacePointsPerWinSeconds * winMarginSeconds));
    }

    protected override void OnUpdate()
    {
        int countBefore = CountDownInt;
        _timeInState += SecondsToStart > 0 ? TrackClock.Delta : Clock.Delta;
        if (CountDownInt != countBefore)
            Count();
        _slowFinish?.Update();
        _perfectStart?.Update(hasRaceBegun: State == RoundState.Racing);
        switch (State)
        {
            case RoundState.Intro:
                GoOnWithIntro();
                break;
            case RoundState.Racing:
                GoOnWithRace();
                break;
        }
    }

    protected override void OnDestroyed()
    {
        _slowFinish?.End();
        Sounds.StopLoops(SoundGroups.RaceIntroPowerUp);
        _music.Stop();
        if (ReferenceEquals(RaceSession.Round, this))
            RaceSession.Round = null;
    }

    private void GoOnWithRace()
    {
        if (!PlayerLaunched)
            SecondsLate = _timeInState;
        TellRacers();
        _stagedAttack?.Update();
        if (_stagedAttack is not { IsOver: false })
            _pace?.Update();
        bool hasLeftGrid = _timeInState >= GameData.Instance.DelayAfterCountdownBeforeSwitchToRaceCam;
        if (hasLeftGrid && !FinishLine!.IsEndSequencePlaying)
        {
            StartingGrid!.DisableIntroCam();
            SceneCameras.Instance?.Object.SetActive(true);
        }
        if (HasAnyRacerFinished)
            CountWinnersPoints();
        _review!.Update();
        if (IsOver())
            EndRace();
    }

    private void EndRace()
    {
        // A ship that is stuck never gets beyond the line, where the slow motion would end.
        if (!HaveBothFinished)
            _slowFinish!.End();
        Result = Judge();
        if (HasAnyRacerFinished)
            ShowWinnersPoints(MathF.Abs(Result.PlayerWinMarginSeconds));
        SwitchToState(RoundState.Results);
        _finish = StartRoutine(ShowFinish());
        Finished.Raise(this);
    }

    private void SwitchToState(RoundState state)
    {
        State = state;
        _timeInState = 0;
        TellRacers();
    }

    /// <summary>Tells both ships whether they may fly and fire, and how they are doing.</summary>
    private void TellRacers()
    {
        if ((_player, _rival) is not ({ Ship.Fight: var ours } player, { Ship.Fight: var theirs } rival))
            return;
        ours.MayFire = State == RoundState.Racing;
        theirs.MayFire = ours.MayFire;
        theirs.MayFly = State >= RoundState.Racing;
        ours.MayFly = theirs.MayFly && PlayerLaunched;
        ours.Progress = player.FinishTime is null ? ShareOfWay(player.Ship) : 1;
        theirs.Progress = rival.FinishTime is null ? ShareOfWay(rival.Ship) : 1;
        bool isPlayerAhead = HaveBothFinished ? player.FinishTime <= rival.FinishTime : ours.Progress >= theirs.Progress;
        (ours.Position, theirs.Position) = isPlayerAhead ? (1, 2) : (2, 1);
    }

    private static float ShareOfWay(ActorLogicShip ship) => Scalars.Clamp01(ship.DistTrackSpline / FinishDistance(TrackRoads.RacePath!));

    private static float FinishDistance(TrackPath path) => path.PathLength - FinishBeforeEnd;
}
