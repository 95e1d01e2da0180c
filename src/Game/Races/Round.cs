using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Races.Gates;
using Quennarvolt.Game.Races.Review;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Championship;
using Quennarvolt.Game.Tracks;
using Quennarvolt.Game.Tracks.Cameras;
using Quennarvolt.Platform.Diagnostics;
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

    private const string LogTag = "ChallengeBehaviour - ";

    public StartingGrid? StartingGrid;
    public FinishLine? FinishLine;

    private readonly RaceMusic _music = new();

    /// <summary>The ships of the round, from the grid on; null before that.</summary>
    private Contest? _contest;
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

    /// <inheritdoc cref="Contest.SecondsLate"/>
    public float SecondsLate => _contest?.SecondsLate ?? 0;

    /// <summary>Whether the player's ship may leave the grid when the race begins. Set it to false to let the player launch.</summary>
    public bool PlayerLaunched { get; set; } = true;

    public ActorLogicShip? PlayerShip => _contest?.Player.Ship.OrNone();

    public ActorLogicShip? OpponentShip => _contest?.Rival.Ship.OrNone();

    /// <summary>Seconds that the player took from the start to the finish; null before that.</summary>
    public float? FinishTimePlayer => _contest?.Player.FinishTime;

    public float? FinishTimeOpponent => _contest?.Rival.FinishTime;

    public bool HasAnyRacerFinished => _contest is { HasAnyFinished: true };

    /// <summary>What has hit the player's ship, or the rival's; null before the round.</summary>
    internal HitCount? HitsOn(bool isPlayer) => isPlayer ? _contest?.Review.OnPlayer : _contest?.Review.OnRival;

    /// <summary>Stages a race for a lesson: both ships are equally good, and the rival gets to fire at the player.</summary>
    public void LetRivalAttack() => _contest?.LetRivalAttack();

    /// <summary>
    /// Ends the race quickly, as developers want it: both ships are equally good and far too fast, and the winner most of all. Once one has
    /// come in, nothing changes that.
    /// </summary>
    public void Decide(bool isWon)
    {
        if (_contest is not { HasAnyFinished: false } contest)
            return;
        PlayerLaunched = true;
        contest.Decide(isWon);
    }

    /// <summary>Ends the round without a result. As long as its scene is still there, nobody starts, comes in or is celebrated.</summary>
    public void BreakOff()
    {
        StopAllRoutines();
        _contest?.SlowFinish.End();
        SwitchToState(RoundState.Inactive);
    }

    public static int CalculatePointsForRacer(bool racerWon, float winMarginSeconds)
    {
        var tuning = GameData.Instance;
        return (racerWon ? tuning.RacePointsForWin : 0) + Math.Max(0, (int)(tuning.RacePointsPerWinSeconds * winMarginSeconds));
    }

    /// <summary>How far along the way of the race its finish line is.</summary>
    internal static float FinishDistance(TrackPath path) => path.PathLength - FinishBeforeEnd;

    protected override void OnUpdate()
    {
        int countBefore = CountDownInt;
        _timeInState += SecondsToStart > 0 ? TrackClock.Delta : Clock.Delta;
        if (CountDownInt != countBefore)
            Count();
        _contest?.SlowFinish.Update();
        _contest?.Start.Update(hasRaceBegun: State == RoundState.Racing);
        switch (State)
        {
            case RoundState.Intro:
                GoOnWithIntro();
                break;
            case RoundState.Racing:
                GoOnWithRace(_contest!);
                break;
        }
    }

    protected override void OnDestroyed()
    {
        _contest?.SlowFinish.End();
        Sounds.StopLoops(SoundGroups.RaceIntroPowerUp);
        _music.Stop();
        if (ReferenceEquals(RaceSession.Round, this))
            RaceSession.Round = null;
    }

    private void GoOnWithRace(Contest contest)
    {
        contest.Update(PlayerLaunched);
        bool hasLeftGrid = _timeInState >= GameData.Instance.DelayAfterCountdownBeforeSwitchToRaceCam;
        if (hasLeftGrid && !FinishLine!.IsEndSequencePlaying)
        {
            StartingGrid!.DisableIntroCam();
            SceneCameras.Instance?.Object.SetActive(true);
        }
        if (HasAnyRacerFinished)
            ShowWinnersPoints(contest.WinnersMargin);
        if (contest.IsOver())
            EndRace(contest);
    }

    private void EndRace(Contest contest)
    {
        // A ship that is stuck never gets beyond the line, where the slow motion would end.
        if (!contest.HaveBothFinished)
            contest.SlowFinish.End();
        Result = contest.Judge();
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
        _contest?.Enter(state, PlayerLaunched);
    }
}
